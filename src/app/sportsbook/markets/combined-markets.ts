import { C_Evento, C_Game, placeholder } from '../data/event';
import { CombinedTable, combinedTables, Line } from './combined-tables';
import { lineValues } from './lines';
import type { C_GameGroupByName, MarketRow } from './market';

/** Turns markets that combine two outcomes into tables, and returns all others unchanged. */
export function getCombinedMarkets(markets: readonly C_Game[], event: C_Evento): C_GameGroupByName[] {
  return markets.map((market) => {
    const table = combinedTables.find(({ types }) => types.includes(market.GameType ?? NaN));
    return table ? asTable(market, event, table) : market;
  });
}

function asTable(market: C_Game, event: C_Evento, table: CombinedTable): C_GameGroupByName {
  const lines = linesOf(market, event);
  const shown = table.everyLine ? lines : lines.slice(0, 1);
  return {
    ...market,
    Locked: event.Locked || market.Locked,
    headerTitles: table.columns(lines[0]),
    combinedResults: shown.flatMap((line) => rowsOf(line, table)),
  };
}

/** Groups the results by line, in their own order, so that titles and odds belong to the same line. */
function linesOf({ Name: marketName = '', Results }: C_Game, { teamHome, teamAway = '' }: C_Evento): Line[] {
  const lines = Map.groupBy(Results, ({ Spov }) => Spov);
  return [...lines].map(([line, results]) => ({
    marketName,
    teams: [teamHome, teamAway],
    values: lineValues(line),
    results,
  }));
}

function rowsOf(line: Line, { rows, places }: CombinedTable): MarketRow[] {
  const titles = rows(line);
  const resultAt = (place: number) => line.results.find(({ SortOrder }) => SortOrder === place);
  return places.map((row, index) => ({
    title: titles[index],
    results: row.map((place) => resultAt(place) ?? placeholder),
  }));
}
