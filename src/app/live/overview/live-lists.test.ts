/*
 * Checks the functions that order, group and merge lists of live events. The merge takes the shown
 * list, the new one and a function for events that are missing from the new one, here ended.
 */
import type { C_SportsLive } from '../../sportsbook/data/catalogue';
import { readEvent } from '../../sportsbook/data/read-event';
import { byLeague, ended, inPlace, leaguesOf, withVideoLive } from './live-lists';

const event = (NodeId: string, LeagueName: string, Priority = 0, more = {}) =>
  readEvent({ NodeId, LeagueName, Priority, isLive: true, ...more });
const ids = (rows: readonly { NodeId: string }[]) => rows.map(({ NodeId }) => NodeId).join();

it('puts the leagues with the weightiest events first', () => {
  const events = [event('a', 'L1', 10), event('b', 'L2', 2), event('c', 'L3', 5), event('d', 'L2')];
  // Event d has priority 0 but follows b directly, because events of one league stay together.
  expect(ids(byLeague(events))).toBe('a,c,b,d');
});

it('keeps leagues of one name apart', () => {
  const events = ['ES', 'AR'].map((country) =>
    event(country, 'Primera División', 1, { CountryCode: country, ParentNodeId: country }),
  );
  expect(leaguesOf(events).map(({ country }) => country)).toEqual(['ES', 'AR']);
});

it('moves nothing that is shown when events begin, end and change places', () => {
  // Given to b alone, the event that drops out, to show that its results get locked.
  const Games = [{ NodeId: '1', Results: [{ NodeId: '2', Odd: 2 }] }];
  const shown = [event('a', 'L1'), event('b', 'L1', 0, { Games }), event('c', 'L1')];
  // Events a and c have swapped in the reply but keep their shown places, b stays between them
  // marked as over, and the new event goes last although the reply lists it first.
  const later = inPlace(shown, [event('new', 'L1'), event('c', 'L1'), event('a', 'L1')], ended);
  expect(ids(later)).toBe('a,b,c,new');
  expect(later[1]).toMatchObject({ isOver: true, Games: [{ Results: [{ Locked: true }] }] });
  // Nothing is left to touch at the next poll.
  expect(inPlace(later, [], ended)[1]).toBe(later[1]);
});

it('gathers what can be watched from all sports', () => {
  const sport = (SportHandle: string, ...Events: C_SportsLive['Events']): C_SportsLive => ({
    NodeId: SportHandle,
    Name: SportHandle,
    SportHandle,
    Events,
  });
  const watched = event('a', 'L1', 0, { StreamingEnabled: 'img' });
  const [video, ...others] = withVideoLive([sport('golf', event('b', 'L1')), sport('tennis', watched)]);
  expect(video.Events).toEqual([watched]);
  expect(others).toHaveLength(2);
  // The remaining sport has no event with video, so the list gets no extra entry.
  expect(withVideoLive(others.slice(0, 1))).toHaveLength(1);
});
