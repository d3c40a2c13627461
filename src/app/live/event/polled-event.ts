import type { C_Evento, C_Result } from '../../sportsbook/data/event';
import type { C_GameGroupByName } from '../../sportsbook/markets/market';

type Markets = readonly C_GameGroupByName[];

/** Polls may leave out what the video and the statistics need, and links may name the event alone. */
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
 * Identifies markets by their names, so that each keeps its place on the screen: the server's id is that of a market's
 * first line, which changes with the score.
 */
export function withStableIds(markets: Markets): C_GameGroupByName[] {
  const times = new Map<string, number>();
  return markets.map((market) => {
    const name = `${market.GameType} ${market.Name}`;
    const time = times.get(name) ?? 0;
    times.set(name, time + 1);
    return { ...market, NodeId: `${name} ${time}` };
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
