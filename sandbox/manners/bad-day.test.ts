/*
 * Holds the replies of worlds with different `manners` seeds against those of seed 0. The odds on
 * offer must be the same under each seed, though their wording and order may change, and a seed
 * must be repeatable. Failing statuses are allowed for side services only.
 */
import { expect, it } from 'vitest';
import { Visitor } from '../testing.ts';
import { World } from '../world.ts';

const now = '2027-03-10T18:00:00Z';
const visitor = (manners: number) => new Visitor(new World({ now, manners, elapsed: () => 0 }));
/**
 * Runs from 1 to 12; 0 is left out because it is the reference.
 */
const seeds = Array.from({ length: 12 }, (_, seed) => seed + 1);
const list = 'home/GetLiveEventsBySportHandle?gametypes=1;10';

interface Node {
  NodeId: string;
  Events?: Node[];
  Games?: Node[];
  Results?: Node[];
}

/** Everything that can be bet on, whatever the order. */
const ids = (nodes: Node[]): string[] =>
  nodes
    .flatMap(({ NodeId, Events, Games, Results }) => [NodeId, ...ids(Events ?? Games ?? Results ?? [])])
    .sort();

it('a bad day tells of the same odds as a good one, in other words', () => {
  const good = visitor(0).get<Node[]>(list);
  const days = seeds.map((seed) => visitor(seed).get<Node[]>(list));
  // Both id lists are sorted, so a new order passes, but a lost or added bet fails.
  for (const day of days) expect(ids(day)).toEqual(ids(good));
  expect(new Set(days.map((day) => JSON.stringify(day))).size).toBe(seeds.length);
});

it('a bad day goes on as it began', () => {
  const [first, second] = [visitor(5), visitor(5)];
  expect(first.get(list)).toEqual(second.get(list));
  // Asking again checks that the two worlds stay in step beyond their first answer.
  expect(first.get(list)).toEqual(second.get(list));
});

it('every side service is down on some days, and nothing else is', () => {
  const states = (path: string) => new Set(seeds.map((seed) => visitor(seed).send('GET', path)!.status));
  // This address ends like an entry of `sideServices`, while `home/GetSports` below matches none.
  expect(states('/CheckReceiveMailMvc/version/minimumRequiredVersion')).toEqual(new Set([200, 410, 500]));
  expect(states('/tvexonline/home/GetSports')).toEqual(new Set([200]));
});
