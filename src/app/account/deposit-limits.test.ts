import { plainAmount } from '../core/format/money';
import { LicenseType } from '../core/licence';
import { isRaise, isUnusualRaise, limitsInForce, NO_LIMIT } from './deposit-limits';

const wanted = (day: string, week: string, month: string) => ({ day, week, month });

it.each([
  ['a lower limit', { day: 600, week: 1500, month: 3000 }, wanted('50', '1500', '3000'), false, false],
  [
    'a raise up to the usual limit',
    { day: 300, week: 0, month: 0 },
    wanted('500', '1500', '3000'),
    true,
    false,
  ],
  ['a raise above it', { day: 0, week: 0, month: 0 }, wanted('601', '1500', '3000'), true, true],
  [
    'a raise of a high limit',
    { day: 600, week: 2000, month: 5000 },
    wanted('600', '2500', '5000'),
    true,
    true,
  ],
  ['a first limit', { day: -1, week: -1, month: -1 }, wanted('900', '5000', '1000000000'), false, false],
])('%s is told from others', (_, told, amounts, raise, unusual) => {
  const now = limitsInForce(told, LicenseType.Nacional)!;
  expect([isRaise(amounts, now), isUnusualRaise(amounts, now)]).toEqual([raise, unusual]);
});

it('knows no limits that the server has not told', () => {
  expect(limitsInForce({}, LicenseType.Nacional)).toBeUndefined();
});

it.each([
  [LicenseType.Madrid, { day: NO_LIMIT, week: 1500, month: 20 }],
  // In pesos, the Spanish ones would be next to nothing.
  [LicenseType.Colombia, { day: NO_LIMIT, week: NO_LIMIT, month: 20 }],
])('under the licence %i, a limit that is not set is the usual one or none', (licence, limits) => {
  expect(limitsInForce({ day: -1, week: 0, month: 20 }, licence)).toEqual(limits);
});

it.each([
  [' 600', '600'],
  ['1.500', '1500'],
  ['1.000.000,50', '1000000.50'],
  ['99,5', '99.5'],
  ['100.50', '100.50'],
  ['0,500', '0.500'],
  ['mil', 'mil'],
])('reads the amount %s as %s', (text, amount) => expect(plainAmount(text)).toBe(amount));
