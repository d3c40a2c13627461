import type { C_Game } from '../data/event';

/** How far the odds of both sides lie apart; unknown where a side has none. */
function distance({ Results: [first, second] }: C_Game): number {
  return Math.abs(Number(first?.Odd) - Number(second?.Odd));
}

/** Of several lines, the one that gives both sides the most similar chances. */
export function mostBalanced(markets: readonly C_Game[]): C_Game | undefined {
  return markets
    .filter((market) => !isNaN(distance(market)))
    .sort((one, other) => distance(one) - distance(other))[0];
}
