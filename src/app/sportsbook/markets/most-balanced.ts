import type { C_Game } from '../data/event';

/** The difference between the odds of both sides; `NaN` if a side has none. */
function oddsDifference({ Results: [first, second] }: C_Game): number {
  return Math.abs(Number(first?.Odd) - Number(second?.Odd));
}

/** The market whose two odds differ least, which is the main one of several lines. */
export function mostBalanced(markets: readonly C_Game[]): C_Game | undefined {
  return markets
    .filter((market) => !isNaN(oddsDifference(market)))
    .sort((one, other) => oddsDifference(one) - oddsDifference(other))[0];
}
