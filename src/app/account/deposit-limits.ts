import { LicenseType } from '../core/licence';
import type { DepositLimits, WantedLimits } from '../core/operations/limits';
import { periods } from '../core/operations/limits';
import { isEmpty, type Rule, type Rules } from '../ui/forms/form-rules';

type Amounts = Readonly<Record<keyof DepositLimits, number>>;

/** The amount that stands for no limit, on the screen as with the server. */
export const NO_LIMIT = 1_000_000_000;

/** They hold in Spain for whoever has chosen none himself. */
const usual: Amounts = { day: 600, week: 1500, month: 3000 };
const none: Amounts = { day: NO_LIMIT, week: NO_LIMIT, month: NO_LIMIT };

const inForce = (told: number, otherwise: number) => (told === -1 ? NO_LIMIT : told || otherwise);

/** The limits that hold now; nothing when the server has not told them. */
export function limitsInForce(
  { day, week, month }: DepositLimits,
  licence: LicenseType,
): Amounts | undefined {
  if (day === undefined || week === undefined || month === undefined) return undefined;
  const unset = asksForTest(licence) ? usual : none;
  return {
    day: inForce(day, unset.day),
    week: inForce(week, unset.week),
    month: inForce(month, unset.month),
  };
}

/** Nobody is told of a raise as long as it is not known what holds. */
export const isRaise = (wanted: WantedLimits, now?: Amounts) =>
  now !== undefined && periods.some((period) => Number(wanted[period]) > now[period]);

/** The licences whose customers pass a test before their limits rise above the usual ones. */
export const asksForTest = (licence: LicenseType) =>
  licence === LicenseType.Nacional || licence === LicenseType.Madrid;

export const isUnusualRaise = (wanted: WantedLimits, now?: Amounts) =>
  periods.some((period) => Number(wanted[period]) > Math.max(now?.[period] ?? 0, usual[period]));

const amount: readonly Rule<WantedLimits>[] = [
  ['required', 'fillfields', isEmpty],
  ['min', 'tfaillim0', (text) => Number(text) <= 0],
  ['number', 'm_reg_loginKo0', (text) => isNaN(Number(text))],
];

/** No more than this: which limits go together, and how high they may be, is the server's business. */
export const limitRules: Rules<WantedLimits> = { day: amount, week: amount, month: amount };
