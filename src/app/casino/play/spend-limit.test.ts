/*
 * Pins the switch to larger steps just past 100, the floor at zero and NaN input.
 */
import { nextAmount } from './spend-limit';

it.each([
  [99, 1, 100],
  [100, 1, 110],
  [110, -1, 100],
  [100, -1, 99],
  [0, -1, 0],
  [500, 5, 550],
  [NaN, 1, 1],
])('%d changed by a step of %d is %d', (amount, step, next) => {
  expect(nextAmount(amount, step)).toBe(next);
});
