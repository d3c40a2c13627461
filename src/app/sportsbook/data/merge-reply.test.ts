/*
 * Checks which objects survive a merge: `toBe` proves that an object is reused, `toEqual` compares
 * only its content.
 */
import { mergeReply } from './merge-reply';

const odd = (NodeId: string, Odd: number | '-', marks = {}) => ({ NodeId, Odd, ...marks });
const event = (NodeId: string, ...Results: ReturnType<typeof odd>[]) => ({
  NodeId,
  Games: [{ NodeId: `${NodeId}-1`, Results }],
});

it('returns the former reply when nothing has changed', () => {
  const before = [event('a', odd('1', 1.5)), event('b', odd('2', 3))];
  // `structuredClone` makes new objects throughout, so this passes only if `mergeReply` hands back
  // the former list itself.
  expect(mergeReply(before, structuredClone(before))).toBe(before);
});

it('replaces only what has changed, and marks higher and lower odds until the next reply', () => {
  const before = [event('a', odd('1', 1.5), odd('2', 4)), event('b', odd('3', 3))];
  const sent = [event('a', odd('1', 1.6), odd('2', 4)), event('b', odd('3', 3))];
  const now = mergeReply(before, sent);
  expect(now[0].Games[0].Results).toEqual([odd('1', 1.6, { upOdd: true }), odd('2', 4)]);
  expect(now[0].Games[0].Results[1]).toBe(before[0].Games[0].Results[1]);
  expect(now[1]).toBe(before[1]);
  // The odd is 1.6 in both replies, so no new mark is set. Without `upOdd` the result has one key
  // less, counts as changed and replaces the marked one.
  expect(mergeReply(now, structuredClone(sent))).toEqual(sent);
});

it('compares odds by id, whatever their position', () => {
  const before = event('a', odd('1', 1.5), odd('2', 4), odd('4', '-'));
  // By position, 9 would be compared with 1.5 and marked as higher. Odd 4 goes from "-" to 2 and
  // gets no mark, since both values must be numbers.
  const now = mergeReply(before, event('a', odd('3', 9), odd('2', 3.5), odd('4', 2)));
  expect(now.Games[0].Results).toEqual([odd('3', 9), odd('2', 3.5, { downOdd: true }), odd('4', 2)]);
});
