import type { IconName } from '../../ui/icon/icon-pictures';
import type { C_Game } from '../data/event';

/** A filter chip for the markets of one category. */
export interface C_CategoryInfo {
  readonly CategoryId: number;
  readonly name: string;
  readonly icon?: IconName;
}

export const allMarkets: C_CategoryInfo = { CategoryId: 999, name: 'Todos' };
export const fastMarkets: C_CategoryInfo = { CategoryId: 0, name: 'MERCADOS RAPIDOS' };

/** Returns a chip for all markets and one for each category, in the order of the markets. */
export function getCategories(markets: readonly C_Game[]): C_CategoryInfo[] {
  const chips = new Map<number, C_CategoryInfo>();
  for (const { CategoryId, CategoryName: name } of markets.flatMap(
    ({ CategoryInfos }) => CategoryInfos ?? [],
  )) {
    if (name && !chips.has(CategoryId)) chips.set(CategoryId, { CategoryId, name });
  }
  return [allMarkets, ...chips.values()];
}

/** The id of the category that also contains the markets without a category. */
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
