/*
 * Pins down which market types `gameTypes` chooses for an event, a sport or all sports, and which
 * events show six odds. The expected lists depend on order as well as content, so moving entries
 * in the tables of game-types.ts can fail a test.
 */
import { EventKind, gameTypes, showsSixPack } from './game-types';

const kind = (
  SportHandle: string,
  CountryCode?: string,
  isLive = false,
  ParentNodeId?: string,
): EventKind => ({
  SportHandle,
  CountryCode,
  isLive,
  ParentNodeId,
});

// A special league comes before the country, and the country before the sport. A running US hockey
// match gets [158, 18], the entry for live hockey with a country, not the US columns.
it.each<[EventKind, number[] | undefined]>([
  [kind('soccer', 'ES'), [1, 18]],
  [kind('ice_hockey', 'US'), [97, 259, 18]],
  [kind('ice_hockey', 'US', true), [158, 18]],
  [kind('ice_hockey', undefined, true), [184, 18]],
  [kind('basketball', 'US'), [97, 259, 393]],
  [kind('basketball', 'ES', false, '2706784563'), [159, 2083]],
  [kind('baseball', 'JP'), [158, 259, 317]],
  [kind('golf', 'ES'), undefined],
])('the columns of %j are %j', (event, types) => {
  expect(gameTypes.getOne(event)).toEqual(types);
});

it('uses the market types of a basketball event itself if there are three', () => {
  expect(gameTypes.getOne(kind('basketball', 'ES'), [5, 6, 7])).toEqual([5, 6, 7]);
  // Without a country, the columns of the sport are returned before the event's own types are
  // considered.
  expect(gameTypes.getOne(kind('basketball'), [5, 6, 7])).toEqual([184, 259, 393]);
  expect(gameTypes.getOne(kind('basketball', 'ES'), [5, 6, 7, 8])).toEqual([184, 259, 393]);
});

it('returns every type that a sport may show', () => {
  expect(gameTypes.getSport('basketball')).toEqual([184, 259, 393, 97, 159, 2083]);
  expect(gameTypes.getSport('golf')).toEqual([]);
  expect(gameTypes.getAll().join(';')).toBe(
    '97;1;18;184;874;959;158;259;317;393;195;459;159;911;303;313;2083',
  );
});

// Ice hockey needs the US; basketball accepts every country, but one must be given.
it.each([
  ['ice_hockey', 'US', true],
  ['ice_hockey', 'CA', false],
  ['basketball', 'ES', true],
  ['basketball', undefined, false],
  ['soccer', 'ES', false],
])('shows six odds for %s in %s: %s', (sport, country, shown) => {
  expect(showsSixPack(kind(sport, country))).toBe(shown);
});
