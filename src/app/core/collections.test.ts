/*
 * Sorts one list twice in place, by number and then by name; the equal ids keep 'a' before 'B'.
 */
import { orderBy } from './collections';

it('sorts in place, numbers by value and strings by code unit, and is stable', () => {
  const list = [
    { name: 'b', id: 10 },
    { name: 'a', id: 2 },
    { name: 'B', id: 2 },
  ];
  const names = () => list.map(({ name }) => name).join('');
  expect(orderBy(list, 'id')).toBe(list);
  expect(names()).toBe('aBb');
  orderBy(list, 'name');
  expect(names()).toBe('Bab');
});
