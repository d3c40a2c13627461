import { betTypes } from './slip.ts';
import type { BetType } from './slip.ts';

interface Bankable {
  readonly banked: boolean;
}

/** All combinations of `count` items of a list. */
function combinations<T>(list: readonly T[], count: number): T[][] {
  if (count === 0) return [[]];
  return list.flatMap((first, index) =>
    combinations(list.slice(index + 1), count - 1).map((rest) => [first, ...rest]),
  );
}

/** The lines that a ticket consists of. Each line of a system contains all bankers. */
export function linesOf<T extends Bankable>(legs: readonly T[], type: BetType, size: number): T[][] {
  if (type === betTypes.combined) return [[...legs]];
  if (type === betTypes.single) return legs.map((leg) => [leg]);
  const banks = legs.filter(({ banked }) => banked);
  const others = legs.filter(({ banked }) => !banked);
  return combinations(others, size).map((line) => [...banks, ...line]);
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

/** The bonus of a combined bet, as a factor on its winnings. Only selections with odds of 1.5 or more count. */
export function bonusOf(odds: readonly number[]) {
  const counting = odds.filter((odd) => odd >= 1.5).length;
  const [legs, next] = bonusLevels.find(([minLegs]) => counting < minLegs) ?? [];
  return {
    current: bonusLevels.findLast(([minLegs]) => counting >= minLegs)?.[1] ?? 1,
    next: next ?? 0,
    /** The number of selections that reach the next bonus, including those that don't count. */
    nextLegs: legs ? legs + odds.length - counting : 0,
  };
}
