/*
 * Checks the rolling amounts in the form the customer reads: the amount at a moment of the
 * animation, formatted for a licence.
 */
import { licenceOf, LicenseType } from '../../core/licence';
import { amountBetween, charactersOf } from './rolling-amount';

const written = (amount: number, licence: LicenseType) => charactersOf(amount, licenceOf(licence)).join('');
const at = (from: number, to: number, progress: number) =>
  written(amountBetween(from, to, progress), LicenseType.Mexico);

// Cents that would fall start from 0 instead: 1000.9 to 1001.2 goes from 90 to 20 cents, so the
// roll begins at 1,000.00.
it.each([
  { from: 2500.75, to: 2500.75, first: '2,500.75', last: '2,500.75' },
  { from: 1000.9, to: 1001.2, first: '1,000.00', last: '1,001.20' },
  { from: 999.99, to: 1000, first: '999.00', last: '1,000.00' },
  { from: 1234.5, to: 1234567.8, first: '1,234.50', last: '1,234,567.80' },
])('rolls from $from to $to', ({ from, to, first, last }) => {
  expect([at(from, to, 0), at(from, to, 1)]).toEqual([first, last]);
  expect(amountBetween(from, to, 0.5)).toBeGreaterThanOrEqual(amountBetween(from, to, 0.2));
});

// Colombian amounts are rounded rather than cut off, so 1234.5 becomes 1.235.
it.each([
  [LicenseType.Nacional, '1.234,50'],
  [LicenseType.Panama, '1.234,50'],
  [LicenseType.Colombia, '1.235'],
])('formats thousands and cents for licence %s', (licence, expected) => {
  expect(written(1234.5, licence)).toBe(expected);
});
