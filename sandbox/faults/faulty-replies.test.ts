/*
 * Compares what a simulated server replies under different fault seeds, with seed 0 as the
 * reference. Each check builds its visitors afresh and asks them for the same path, so only the
 * seed can make replies differ. Bet ids must survive all seeds, while form and status may vary.
 */
import { expect, it } from 'vitest';
import { Visitor } from '../testing.ts';
import { World } from '../world.ts';

const now = '2027-03-10T18:00:00Z';
/**
 * Each call makes a new world with a fixed clock, so no request made under one seed can influence
 * another.
 */
const visitor = (seed: number) => new Visitor(new World({ now, faults: seed, elapsed: () => 0 }));
const seeds = Array.from({ length: 12 }, (_, seed) => seed + 1);
const list = 'home/GetLiveEventsBySportHandle?gametypes=1;10';

interface Node {
  NodeId: string;
  Events?: Node[];
  Games?: Node[];
  Results?: Node[];
}

/** The ids of everything that can be bet on, in any order. */
const ids = (nodes: Node[]): string[] =>
  nodes
    .flatMap(({ NodeId, Events, Games, Results }) => [NodeId, ...ids(Events ?? Games ?? Results ?? [])])
    .sort();

it('unreliable replies contain the same odds, in another form', () => {
  const correct = visitor(0).get<Node[]>(list);
  const replies = seeds.map((seed) => visitor(seed).get<Node[]>(list));
  for (const reply of replies) expect(ids(reply)).toEqual(ids(correct));
  // Serialised text is sensitive to order and form, so this fails as soon as two of the twelve
  // seeds give identical replies.
  expect(new Set(replies.map((reply) => JSON.stringify(reply))).size).toBe(seeds.length);
});

it('the same seed gives the same replies', () => {
  const [first, second] = [visitor(5), visitor(5)];
  expect(first.get(list)).toEqual(second.get(list));
  // The second request shows that both visitors still agree after having answered once.
  expect(first.get(list)).toEqual(second.get(list));
});

it('every optional service fails with some seeds, and no other service does', () => {
  const states = (path: string) => new Set(seeds.map((seed) => visitor(seed).send('GET', path)!.status));
  // Sets must match exactly, so each of the three statuses has to occur for at least one seed.
  expect(states('/CheckReceiveMailMvc/version/minimumRequiredVersion')).toEqual(new Set([200, 410, 500]));
  expect(states('/tvexonline/home/GetSports')).toEqual(new Set([200]));
});
