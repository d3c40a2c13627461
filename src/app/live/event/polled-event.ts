import type { C_Evento, C_Result } from '../../sportsbook/data/event';
import type { C_GameGroupByName } from '../../sportsbook/markets/market';

type Markets = readonly C_GameGroupByName[];

/**
 * Completes the data for video and statistics: polled replies may leave out what the opened event had, and links may
 * contain little more than the id of the event.
 */
export function withMediaOf(opened: C_Evento, polled: C_Evento): C_Evento {
  return {
    ...polled,
    SportHandle: opened.SportHandle || polled.SportHandle,
    StreamingEnabled: opened.StreamingEnabled || polled.StreamingEnabled,
    StreamingId: opened.StreamingId || polled.StreamingId,
    StatisticsId: opened.StatisticsId || polled.StatisticsId,
    LTMEnabled: opened.LTMEnabled || polled.LTMEnabled,
  };
}

/**
 * Replaces the ids of markets by their type and name, so that each market keeps its place on the screen. The server
 * uses the id of the market's first line, which changes with the score.
 */
export function withStableIds(markets: Markets): C_GameGroupByName[] {
  const counts = new Map<string, number>();
  return markets.map((market) => {
    const name = `${market.GameType} ${market.Name}`;
    const count = counts.get(name) ?? 0;
    counts.set(name, count + 1);
    return { ...market, NodeId: `${name} ${count}` };
  });
}

const lock = (results: readonly C_Result[]) => results.map((result) => ({ ...result, Locked: true }));

export function locked(market: C_GameGroupByName): C_GameGroupByName {
  const { Results, combinedResults, scoreColumns } = market;
  if (Results.every(({ Locked }) => Locked)) return market;
  return {
    ...market,
    Results: lock(Results),
    combinedResults: combinedResults?.map((row) => ({ ...row, results: lock(row.results) })),
    scoreColumns: scoreColumns?.map(lock),
  };
}
