import { betTypes } from './slip.ts';
import type { BetType } from './slip.ts';

interface Picked {
  readonly banked: boolean;
}

/** All choices of so many entries of a list. */
function choices<T>(list: readonly T[], count: number): T[][] {
  if (count === 0) return [[]];
  return list.flatMap((first, index) =>
    choices(list.slice(index + 1), count - 1).map((rest) => [first, ...rest]),
  );
}

/** The single bets that a ticket is made of. Bankers belong to every one of a system. */
export function linesOf<T extends Picked>(legs: readonly T[], type: BetType, size: number): T[][] {
  if (type === betTypes.combined) return [[...legs]];
  if (type === betTypes.single) return legs.map((leg) => [leg]);
  const banks = legs.filter(({ banked }) => banked);
  const others = legs.filter(({ banked }) => !banked);
  return choices(others, size).map((line) => [...banks, ...line]);
}

export const product = (numbers: readonly number[]) => numbers.reduce((result, number) => result * number, 1);

const bonusLevels = [
  [3, 1.03],
  [4, 1.05],
  [5, 1.08],
  [6, 1.1],
  [8, 1.15],
  [10, 1.2],
] as const;

/** How much more a combined bet pays, by the number of its legs at 1.5 or more. */
export function bonusOf(odds: readonly number[]) {
  const counting = odds.filter((odd) => odd >= 1.5).length;
  const [legs, next] = bonusLevels.find(([least]) => counting < least) ?? [];
  return {
    current: bonusLevels.findLast(([least]) => counting >= least)?.[1] ?? 1,
    next: next ?? 0,
    /** How many selections reach it, with those that don't count. */
    nextLegs: legs ? legs + odds.length - counting : 0,
  };
}
