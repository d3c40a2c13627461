import { LicenseType } from '../core/licence';
import type { PaymentMethod } from './payment-method';

type Steps = readonly (readonly [upTo: number, step: number])[];

/** By how much plus and minus change the amount. For `add` the bound `upTo` is exclusive, for `subtract` inclusive. */
interface StepSizes {
  readonly add: Steps;
  readonly subtract: Steps;
}

const euroSteps: Steps = [
  [100, 5],
  [Infinity, 10],
];
const largeSteps: Steps = [
  [500, 100],
  [2000, 500],
  [10_000, 1000],
];
const pesoSteps: StepSizes = {
  add: [...largeSteps, [Infinity, 50_000]],
  subtract: [...largeSteps, [Infinity, 5000]],
};
const tenThousands: Steps = [[Infinity, 10_000]];

const stepSizes: Partial<Record<LicenseType, StepSizes>> = {
  [LicenseType.Mexico]: pesoSteps,
  [LicenseType.Panama]: pesoSteps,
  [LicenseType.Colombia]: { add: tenThousands, subtract: tenThousands },
};

export type Direction = 'add' | 'subtract';
type Limits = Pick<PaymentMethod, 'minDepositAmount' | 'maxDepositAmount'>;

/** The nearest amount within a method's limits. A limit of 0 means no limit. */
export function withinLimits(amount: number, { minDepositAmount, maxDepositAmount }: Limits): number {
  return Math.max(Math.min(amount, maxDepositAmount || Infinity), minDepositAmount || 0);
}

/** The amount after a click on plus or minus. */
export function steppedAmount(
  amount: number,
  direction: Direction,
  limits: Limits,
  licence: LicenseType,
): number {
  const steps = (stepSizes[licence] ?? { add: euroSteps, subtract: euroSteps })[direction];
  const matches = ([upTo]: Steps[number]) => (direction === 'add' ? amount < upTo : amount <= upTo);
  const step = steps.find(matches)![1];
  const next = direction === 'add' ? amount + step : amount - step;
  // Rounded, since binary fractions add up to amounts such as 15.100000000000001.
  return withinLimits(Number(next.toFixed(2)), limits);
}
