import type { C_Game, C_Result } from '../data/event';
import { mainHandicaps, mainTotals } from '../data/game-types';
import { mostBalanced } from './most-balanced';
import { lineNumber } from './lines';

/** Merges consecutive markets of the same name: the server sends each line of a market as a market of its own. */
export function groupMarkets(markets: readonly C_Game[]): C_Game[] {
  const groups: (C_Game & { readonly Results: C_Result[] })[] = [];
  for (const market of markets) {
    const Results = market.Results.map((result) => ({ ...result, Spov: market.Spov }));
    const last = groups.at(-1);
    if (market.Name && market.Name === last?.Name) last.Results.push(...Results);
    else groups.push({ ...market, Results });
  }
  return groups;
}

export function sortByLine(market: C_Game): C_Game {
  if (!market.Spov) return market;
  return {
    ...market,
    Results: market.Results.toSorted((one, other) => lineNumber(one.Spov) - lineNumber(other.Spov)),
  };
}

/**
 * Splits the totals and handicaps of North American leagues: the most balanced line becomes the main market, and all
 * other lines become a separate market of alternatives.
 */
export function doAlternatives(markets: readonly C_Game[], groups: readonly C_Game[]): C_Game[] {
  const mainLines = [mainTotals, mainHandicaps]
    .map((types) => mostBalanced(markets.filter(({ GameType = NaN }) => types.includes(GameType))))
    .filter((market) => market !== undefined);
  const others = groups.flatMap((group) => {
    const main = mainLines.find(({ GameType }) => GameType === group.GameType);
    if (!main) return group;
    const Results = group.Results.filter(({ Spov }) => Spov !== main.Spov);
    return Results.length ? { ...group, Results, Name: alternative(group.Name) } : [];
  });
  // The higher priority puts each main line before its alternatives.
  return [...others, ...mainLines.map((main) => ({ ...main, Priority: (main.Priority ?? 0) + 1 }))];
}

function alternative(name = ''): string {
  return name.includes('Alternativo') ? name : `${name} Alternativo`;
}
