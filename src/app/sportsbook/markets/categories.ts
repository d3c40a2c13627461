import type { C_Game } from '../data/event';

/** One filter chip. */
export interface C_CategoryInfo {
  readonly CategoryId: number | string;
  readonly name: string;
  readonly icon?: string;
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

/** Chip 99 also stands for the markets that the server has put into no category. */
const uncategorized = '99';

export function marketsIn<Market extends C_Game>(
  { CategoryId }: C_CategoryInfo,
  markets: readonly Market[],
): readonly Market[] {
  const chosen = String(CategoryId);
  if (CategoryId === allMarkets.CategoryId) return markets;
  return markets.filter(({ CategoryInfos }) =>
    CategoryInfos?.length === 0
      ? chosen === uncategorized
      : CategoryInfos?.some((category) => String(category.CategoryId) === chosen),
  );
}
