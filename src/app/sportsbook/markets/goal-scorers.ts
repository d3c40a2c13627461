import { C_Evento, placeholder } from '../data/event';
import type { C_GameGroupByName } from './market';

/** The market types of the first scorer, of any scorer and of the last scorer. */
const scorerTypes = [74, 75, 76];
/** The table is inserted before the market of this type. */
const followingType = 149;

/** Merges the scorer markets of a soccer match into one table with a row for each player. */
export function getMarketGoalScorer(
  markets: readonly C_GameGroupByName[],
  event: C_Evento,
): readonly C_GameGroupByName[] {
  const scorers = scorerTypes.map((type) => markets.find(({ GameType }) => GameType === type));
  if (event.SportHandle !== 'soccer' || scorers.every((market) => !market)) return markets;

  const columns = scorers.map((market) => market?.Results ?? []);
  const players = new Set(columns.flat().map(({ Name = '' }) => Name));
  const table: C_GameGroupByName = {
    NodeId: 'Goleadores',
    Name: 'Goleadores',
    Priority: event.Priority,
    CategoryInfos: scorers[0]?.CategoryInfos ?? [],
    headerTitles: ['Primer', 'Durante', 'Ultimo'],
    Results: columns.flat(),
    combinedResults: [...players].map((player) => ({
      title: player,
      results: columns.map((results) => results.find(({ Name }) => Name === player) ?? placeholder),
    })),
  };
  const others = markets.filter(({ GameType = NaN }) => !scorerTypes.includes(GameType));
  const following = others.findLastIndex(({ GameType }) => GameType === followingType);
  return others.toSpliced(following < 0 ? others.length : following, 0, table);
}
