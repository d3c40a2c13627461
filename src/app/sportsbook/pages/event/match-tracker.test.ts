import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { testServer } from '../../../core/http/testing';
import { ScriptService, StyleService } from '../../../core/external-scripts';
import { readEvent } from '../../data/read-event';
import { MatchTracker } from './match-tracker';

const event = readEvent({ NodeId: '1', SportHandle: 'soccer', StatisticsId: '77' });

/** Opens the tracker, whose files come when the test says so. */
function open() {
  testServer();
  const files = Promise.withResolvers<void>();
  for (const kit of [ScriptService, StyleService])
    vi.spyOn(TestBed.inject<ScriptService | StyleService>(kit), 'load').mockReturnValue(files.promise);
  const tracker = TestBed.createComponent(MatchTracker, { bindings: [inputBinding('event', () => event)] });
  tracker.detectChanges();
  const SIR = vi.fn();
  const arrive = async () => {
    Object.assign(globalThis, { SIR });
    files.resolve();
    await files.promise;
    await Promise.resolve();
    await tracker.whenStable();
  };
  return { tracker, SIR, arrive };
}

afterEach(() => Reflect.deleteProperty(globalThis, 'SIR'));

it('has the statistics drawn while the page is open', async () => {
  const { tracker, SIR, arrive } = open();
  await arrive();
  expect(SIR.mock.calls.map(([command, slot, , { matchId }]) => [command, slot, matchId])).toEqual([
    ['addWidget', '.sr-widget-1', '77'],
    ['addWidget', '.sr-widget-2', '77'],
  ]);
  SIR.mockClear();
  tracker.destroy();
  expect(SIR.mock.calls.map(([command, slot]) => [command, slot instanceof Element])).toEqual([
    ['removeWidget', true],
    ['removeWidget', true],
  ]);
});

it('can be left before its files have come, which then draw nothing', async () => {
  const { tracker, SIR, arrive } = open();
  tracker.destroy();
  await arrive();
  expect(SIR).not.toHaveBeenCalled();
});
