/*
 * Checks when MatchTracker calls the global SIR function of the statistics script. The helper
 * replaces the loading of both files by a promise that the test resolves, so a test can close the
 * page before or after the files arrive.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { testServer } from '../../../core/http/testing';
import { ScriptService, StyleService } from '../../../core/external-scripts';
import { readEvent } from '../../data/read-event';
import { MatchTracker } from './match-tracker';

const event = readEvent({ NodeId: '1', SportHandle: 'soccer', StatisticsId: '77' });

/** Opens the tracker. `finishLoading` lets the provider's script and style arrive. */
function open() {
  testServer();
  const files = Promise.withResolvers<void>();
  // The mocks must be in place before the component is created, since its constructor starts
  // loading.
  for (const service of [ScriptService, StyleService])
    vi.spyOn(TestBed.inject<ScriptService | StyleService>(service), 'load').mockReturnValue(files.promise);
  const tracker = TestBed.createComponent(MatchTracker, { bindings: [inputBinding('event', () => event)] });
  tracker.detectChanges();
  const SIR = vi.fn();
  const finishLoading = async () => {
    // SIR has to exist before #addWidgets runs, which silently skips a missing function.
    Object.assign(globalThis, { SIR });
    files.resolve();
    await files.promise;
    // Promise.all in the component settles later than the files themselves, so a further turn is
    // awaited.
    await Promise.resolve();
    await tracker.whenStable();
  };
  return { tracker, SIR, finishLoading };
}

// The global object outlives a test, and a leftover SIR would be found by the next one.
afterEach(() => Reflect.deleteProperty(globalThis, 'SIR'));

it('adds the widgets of the provider, and removes them when the page is closed', async () => {
  const { tracker, SIR, finishLoading } = open();
  await finishLoading();
  expect(SIR.mock.calls.map(([command, slot, , { matchId }]) => [command, slot, matchId])).toEqual([
    ['addWidget', '.sr-widget-1', '77'],
    ['addWidget', '.sr-widget-2', '77'],
  ]);
  // Forgets the added widgets, so that only the removals are compared below.
  SIR.mockClear();
  tracker.destroy();
  expect(SIR.mock.calls.map(([command, slot]) => [command, slot instanceof Element])).toEqual([
    ['removeWidget', true],
    ['removeWidget', true],
  ]);
});

it('adds no widgets if the page is closed before the files are loaded', async () => {
  const { tracker, SIR, finishLoading } = open();
  // SIR is still undefined here, so closing the page calls nothing, and #addWidgets must then stop
  // by itself.
  tracker.destroy();
  await finishLoading();
  expect(SIR).not.toHaveBeenCalled();
});
