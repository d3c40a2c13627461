/*
 * Renders the row of an event against a test server and checks what a refresh does to its DOM. The
 * helper show() puts the event in a signal bound to the component, and refresh() merges the next
 * reply into it as the data layer does. A MutationObserver then tells which odds buttons were
 * touched.
 */
import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { testServer } from '../../core/http/testing';
import type { C_Evento, C_Game } from '../data/event';
import { mergeReply } from '../data/merge-reply';
import { readEvent } from '../data/read-event';
import { SbEvent } from './sb-event';

const market = (NodeId: string, ...odds: number[]): C_Game => ({
  NodeId,
  GameType: 1,
  DisplayTypeName: '3way',
  Results: odds.map((Odd, index) => ({ NodeId: `${NodeId}-${index}`, Name: `Resultado ${index}`, Odd })),
});

const sent = (...odds: number[]) => ({
  NodeId: '1',
  SportHandle: 'soccer',
  Name: 'Real Oro - Norte',
  isLive: true,
  liveData: { ResultHome: 1, ResultAway: 0, PeriodName: '1ª parte', MatchTime: 12 },
  Games: [market('a', ...odds), market('b', 2, 3)],
});

/** Shows the row of an event. `refresh` returns the odds of the buttons whose DOM the next reply has changed. */
async function show(first: object) {
  testServer();
  const event = signal<C_Evento>(readEvent(first));
  const fixture = TestBed.createComponent(SbEvent, { bindings: [inputBinding('event', event)] });
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  const changedNodes: Node[] = [];
  const observer = new MutationObserver((records) =>
    changedNodes.push(...records.map(({ target }) => target)),
  );
  // Observing starts after the first rendering has settled, so the nodes created by it do not
  // count as changes.
  observer.observe(element, { subtree: true, childList: true, attributes: true, characterData: true });
  const refresh = async (next: object) => {
    event.update((before) => mergeReply(before, readEvent(next)));
    await fixture.whenStable();
    // Emptying the array with splice(0) limits each refresh to its own changes. The search starts
    // at the parent because a text node has no closest(). A change outside the buttons yields
    // undefined, which makes the comparison with a list of odds fail.
    const buttons = changedNodes.splice(0).map((node) => node.parentElement?.closest('sb-button'));
    return [...new Set(buttons)].map((button) => button?.querySelector('.odd')?.textContent.trim());
  };
  return { element, refresh };
}

it('a refresh updates the odds that have changed, and nothing else', async () => {
  const { refresh } = await show(sent(1.5, 4, 6));
  expect(await refresh(sent(1.5, 4, 6))).toEqual([]);
  // Only 4 and 6 change, to 4.2 and 5, so the button for 1.5 and the second market must stay
  // untouched.
  expect(await refresh(sent(1.5, 4.2, 5))).toEqual(['4,20', '5']);
  // The next reply removes the marks of the last change.
  expect(await refresh(sent(1.5, 4.2, 5))).toEqual(['4,20', '5']);
  expect(await refresh(sent(1.5, 4.2, 5))).toEqual([]);
});

it('an event without odds shows a button that opens its page', async () => {
  const { element } = await show({ ...sent(), Games: [] });
  expect(element.querySelector('sb-odds')).toBeNull();
  expect(element.textContent).toContain('Apuesta ya');
});
