/*
 * Checks that separators and the given country's calling code go, while foreign codes stay.
 */
import { toNationalNumber } from './phone-numbers';

it.each([
  ['+57 (301) 234-56-78', '3012345678'],
  ['0057 301 234 5678', '3012345678'],
  ['+49 151-234.567', '+49151234567'],
])('normalizes %s to %s in Colombia', (typed, expected) => {
  expect(toNationalNumber('57')(typed)).toBe(expected);
});
