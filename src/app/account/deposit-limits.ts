import { LicenseType } from '../core/licence';
import type { DepositLimits, RequestedLimits } from '../core/operations/limits';
import { periods } from '../core/operations/limits';
import { isEmpty, type Rule, type Rules } from '../ui/forms/form-rules';

export type Amounts = Readonly<Record<keyof DepositLimits, number>>;

/** The amount that means "no limit", for the server and in the form. */
export const NO_LIMIT = 1_000_000_000;

/** The limits in Spain for customers who have not set their own. */
const defaultLimits: Amounts = { day: 600, week: 1500, month: 3000 };
const noLimits: Amounts = { day: NO_LIMIT, week: NO_LIMIT, month: NO_LIMIT };

/** The server sends -1 for "no limit" and 0 for an unset one. */
const effectiveLimit = (stored: number, fallback: number) => (stored === -1 ? NO_LIMIT : stored || fallback);

/** The limits that apply now, or undefined if the server has not sent them. */
export function currentLimits(
  { day, week, month }: DepositLimits,
  licence: LicenseType,
): Amounts | undefined {
  if (day === undefined || week === undefined || month === undefined) return undefined;
  const fallback = requiresTest(licence) ? defaultLimits : noLimits;
  return {
    day: effectiveLimit(day, fallback.day),
    week: effectiveLimit(week, fallback.week),
    month: effectiveLimit(month, fallback.month),
  };
}

/** The amounts as the form has them. */
export const amountTexts = ({ day, week, month }: Amounts): RequestedLimits => ({
  day: String(day),
  week: String(week),
  month: String(month),
});

/** Returns the typed amounts, with the current limits in the fields that still have the `shown` ones. */
export function updateUnchanged(
  typed: RequestedLimits,
  shown: Amounts | RequestedLimits | undefined,
  current: Amounts,
): RequestedLimits {
  const isChanged = (period: keyof Amounts) => Number(typed[period]) !== Number(shown?.[period] ?? 0);
  const changed = periods.filter(isChanged).map((period) => [period, typed[period]]);
  return { ...amountTexts(current), ...Object.fromEntries(changed) };
}

export const isRaise = (requested: RequestedLimits, current: Amounts) =>
  periods.some((period) => Number(requested[period]) > current[period]);

/** Whether customers of the licence have to pass a test to raise their limits above the default ones. */
export const requiresTest = (licence: LicenseType) =>
  licence === LicenseType.Nacional || licence === LicenseType.Madrid;

export const isRaiseAboveDefault = (requested: RequestedLimits, current: Amounts) =>
  periods.some((period) => Number(requested[period]) > Math.max(current[period], defaultLimits[period]));

const amount: readonly Rule<RequestedLimits>[] = [
  ['required', 'fillfields', isEmpty],
  ['min', 'tfaillim0', (text) => Number(text) <= 0],
  ['number', 'm_reg_loginKo0', (text) => isNaN(Number(text))],
];

/** Checks only the format. The server checks the maximum, and whether the three limits fit together. */
export const limitRules: Rules<RequestedLimits> = { day: amount, week: amount, month: amount };
