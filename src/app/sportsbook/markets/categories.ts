import type { IconName } from '../../ui/icon/icon-pictures';
import type { C_Game } from '../data/event';

/** One filter chip. */
export interface C_CategoryInfo {
  readonly CategoryId: number;
  readonly name: string;
  readonly icon?: IconName;
}

export const allMarkets: C_CategoryInfo = { CategoryId: 999, name: 'Todos' };
export const fastMarkets: C_CategoryInfo = { CategoryId: 0, name: 'MERCADOS RAPIDOS' };

/** A chip for all markets, and one for each of their categories in the order in which these appear. */
export function getCategories(markets: readonly C_Game[]): C_CategoryInfo[] {
  const chips = new Map<number, C_CategoryInfo>();
  for (const { CategoryId, CategoryName: name } of markets.flatMap(
    ({ CategoryInfos }) => CategoryInfos ?? [],
  )) {
    if (name && !chips.has(CategoryId)) chips.set(CategoryId, { CategoryId, name });
  }
  return [allMarkets, ...chips.values()];
}

/** This chip also stands for the markets that the server has put into no category. */
const uncategorized = 99;

export function marketsIn<Market extends C_Game>(
  { CategoryId: chosen }: C_CategoryInfo,
  markets: readonly Market[],
): readonly Market[] {
  if (chosen === allMarkets.CategoryId) return markets;
  return markets.filter(({ CategoryInfos }) =>
    CategoryInfos?.length === 0
      ? chosen === uncategorized
      : CategoryInfos?.some(({ CategoryId }) => CategoryId === chosen),
  );
}
