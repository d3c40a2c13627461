/*
 * Checks how stored limits become the ones that apply, how requested amounts compare with them,
 * and how typed amounts are read.
 */
import { plainAmount } from '../core/format/money';
import { LicenseType } from '../core/licence';
import { currentLimits, isRaise, isRaiseAboveDefault, NO_LIMIT } from './deposit-limits';

/**
 * Amounts are text here, as the form holds them.
 */
const requested = (day: string, week: string, month: string) => ({ day, week, month });

// In the last row -1 becomes `NO_LIMIT`, and nothing requested is higher than that, so even
// 1000000000 is no raise. In the row before it, 2500 exceeds both the current 2000 and the default
// 1500.
it.each([
  ['a lower limit', { day: 600, week: 1500, month: 3000 }, requested('50', '1500', '3000'), false, false],
  [
    'a raise up to the default limit',
    { day: 300, week: 0, month: 0 },
    requested('500', '1500', '3000'),
    true,
    false,
  ],
  ['a raise above it', { day: 0, week: 0, month: 0 }, requested('601', '1500', '3000'), true, true],
  [
    'a raise of a high limit',
    { day: 600, week: 2000, month: 5000 },
    requested('600', '2500', '5000'),
    true,
    true,
  ],
  ['a first limit', { day: -1, week: -1, month: -1 }, requested('900', '5000', '1000000000'), false, false],
])('recognises %s', (_, stored, amounts, raise, aboveDefault) => {
  const current = currentLimits(stored, LicenseType.Nacional)!;
  expect([isRaise(amounts, current), isRaiseAboveDefault(amounts, current)]).toEqual([raise, aboveDefault]);
});

it('returns undefined until the server has sent the limits', () => {
  expect(currentLimits({}, LicenseType.Nacional)).toBeUndefined();
});

// One value of each kind: -1 means no limit, 0 takes the licence's fallback, and 20 stays.
it.each([
  [LicenseType.Madrid, { day: NO_LIMIT, week: 1500, month: 20 }],
  // The Spanish defaults would be tiny amounts in pesos.
  [LicenseType.Colombia, { day: NO_LIMIT, week: NO_LIMIT, month: 20 }],
])('uses the default limit or none for an unset limit under licence %i', (licence, limits) => {
  expect(currentLimits({ day: -1, week: 0, month: 20 }, licence)).toEqual(limits);
});

// `mil` comes back unchanged, which leaves it to `limitRules` to refuse it.
it.each([
  [' 600', '600'],
  ['1.500', '1500'],
  ['1.000.000,50', '1000000.50'],
  ['99,5', '99.5'],
  ['100.50', '100.50'],
  ['0,500', '0.500'],
  ['mil', 'mil'],
])('reads the amount %s as %s', (text, amount) => expect(plainAmount(text)).toBe(amount));
