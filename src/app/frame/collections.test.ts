/*
 * Tests the list helpers for grouping, sorting and finding a partner, including calls without a
 * list.
 */
import { groupBy, intersection, orderBy } from './collections';

const names = (list: { name: string }[] | null | undefined) => list?.map(({ name }) => name).join('');

it('groups by the text of a field, in order of appearance', () => {
  const games = [
    { name: 'a', sport: 'tennis' },
    { name: 'b', sport: 'golf' },
    { name: 'c', sport: 'tennis' },
  ];
  const groups = groupBy(games, 'sport');
  expect(Object.keys(groups)).toEqual(['tennis', 'golf']);
  expect(names(groups['tennis'])).toBe('ac');
  expect(Object.keys(groupBy(undefined, 'sport'))).toEqual([]);
});

it('sorts in place, numbers by value and texts by code unit, and keeps ties', () => {
  const list = [
    { name: 'b', id: 10 },
    { name: 'a', id: 2 },
    { name: 'B', id: 2 },
  ];
  // toBe compares identity: the given array itself is sorted, so the next line can read list. As
  // numbers 2 comes before 10, as texts it wouldn't; a stays before B because both have the id 2.
  expect(orderBy(list, 'id')).toBe(list);
  expect(names(list)).toBe('aBb');
  // The code units are 66 for B, 97 for a and 98 for b.
  expect(names(orderBy(list, 'name'))).toBe('Bab');
  expect(orderBy(undefined, 'name')).toBeUndefined();
});

it('finds the partner whose key has the same value and type', () => {
  // The text '7' stands first, so a loose comparison would pick the wrong record.
  const earlier: { NodeId: unknown; odd: number }[] = [
    { NodeId: '7', odd: 1 },
    { NodeId: 7, odd: 2 },
  ];
  const item = { NodeId: 7, odd: 3 };
  expect(intersection(earlier, item, 'NodeId')).toEqual([earlier[1], item, 'NodeId']);
  expect(intersection(null, item, 'NodeId')[0]).toBeUndefined();
});
