import { C_Evento, C_Game, C_Result, placeholder } from '../data/event';
import { mostBalanced } from './most-balanced';

/** The results for winner, handicap and total: first those of the home side, then those of the away side. */
export function sixPackMarket(
  event: C_Evento,
  [winner, ...lines]: readonly number[],
): readonly (readonly C_Result[])[] | undefined {
  if (winner === undefined || event.isLive) return undefined;
  const markets = [
    event.Games.find(({ GameType }) => GameType === winner),
    ...[0, 1].map((index) => mostBalanced(event.Games.filter(({ GameType }) => GameType === lines[index]))),
  ];
  return [0, 1].map((side) => markets.map((market) => resultOf(market, side)));
}

/** Adds the type of the market, since the label of the odds button depends on it. */
function resultOf(market: C_Game | undefined, side: number): C_Result {
  const result = market?.Results[side];
  return result ? { ...result, GameType: market.GameType } : placeholder;
}
