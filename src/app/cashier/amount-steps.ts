import { LicenseType } from '../core/licence';
import type { PaymentMethod } from './payment-method';

type Steps = readonly (readonly [upTo: number, step: number])[];

/** How far plus and minus go, by the amount they start from: plus below a bound, minus up to it. */
interface Ladder {
  readonly add: Steps;
  readonly subtract: Steps;
}

const euros: Steps = [
  [100, 5],
  [Infinity, 10],
];
const large: Steps = [
  [500, 100],
  [2000, 500],
  [10_000, 1000],
];
const pesos: Ladder = {
  add: [...large, [Infinity, 50_000]],
  subtract: [...large, [Infinity, 5000]],
};
const tenThousands: Steps = [[Infinity, 10_000]];

const ladders: Partial<Record<LicenseType, Ladder>> = {
  [LicenseType.Mexico]: pesos,
  [LicenseType.Panama]: pesos,
  [LicenseType.Colombia]: { add: tenThousands, subtract: tenThousands },
};

export type Direction = 'add' | 'subtract';
type Limits = Pick<PaymentMethod, 'minDepositAmount' | 'maxDepositAmount'>;

/** The nearest amount that a method takes; a limit of 0 is none. */
export function withinLimits(amount: number, { minDepositAmount, maxDepositAmount }: Limits): number {
  return Math.max(Math.min(amount, maxDepositAmount || Infinity), minDepositAmount || 0);
}

/** The amount after a press on plus or minus. */
export function steppedAmount(
  amount: number,
  direction: Direction,
  limits: Limits,
  licence: LicenseType,
): number {
  const steps = (ladders[licence] ?? { add: euros, subtract: euros })[direction];
  const isIn = ([upTo]: Steps[number]) => (direction === 'add' ? amount < upTo : amount <= upTo);
  const step = steps.find(isIn)![1];
  const next = direction === 'add' ? amount + step : amount - step;
  // Binary dust would make an amount with too many decimals.
  return withinLimits(Number(next.toFixed(2)), limits);
}
