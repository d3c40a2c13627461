import type { C_Game } from '../data/event';

/** One filter chip. */
export interface C_CategoryInfo {
  readonly CategoryId: number | string;
  readonly name: string;
}

export const allMarkets: C_CategoryInfo = { CategoryId: 999, name: 'Todos' };
export const fastMarkets: C_CategoryInfo = { CategoryId: 0, name: 'MERCADOS RAPIDOS' };

/** A chip for all markets, and one for each of their categories in the order in which these appear. */
export function getCategories(markets: readonly C_Game[]): C_CategoryInfo[] {
  const chips = new Map<string, C_CategoryInfo>();
  for (const { CategoryId, CategoryName: name } of markets.flatMap(
    ({ CategoryInfos }) => CategoryInfos ?? [],
  )) {
    if (name && !chips.has(String(CategoryId))) chips.set(String(CategoryId), { CategoryId, name });
  }
  return [allMarkets, ...chips.values()];
}
