import type { C_Result } from '../../sportsbook/data/event';
import type { C_GameGroupByName } from '../../sportsbook/markets/market';

type Markets = readonly C_GameGroupByName[];

/** A market is known by its name: the server's number is that of its first line, which changes with the score. */
export function named(markets: Markets): C_GameGroupByName[] {
  const times = new Map<string, number>();
  return markets.map((market) => {
    const name = `${market.GameType} ${market.Name}`;
    const time = times.get(name) ?? 0;
    times.set(name, time + 1);
    return { ...market, NodeId: `${name} ${time}` };
  });
}

const lock = (results: readonly C_Result[]) => results.map((result) => ({ ...result, Locked: true }));

/** A market that the server has taken back. */
function closed(market: C_GameGroupByName): C_GameGroupByName {
  const { Results, combinedResults, scoreColumns } = market;
  if (Results.every(({ Locked }) => Locked)) return market;
  return {
    ...market,
    Results: lock(Results),
    combinedResults: combinedResults?.map((row) => ({ ...row, results: lock(row.results) })),
    scoreColumns: scoreColumns?.map(lock),
  };
}

/**
 * The newer markets in the places of those that are shown. One that has gone gives its place to a new one of its
 * kind, such as that of the next game, or stays there, closed. All other new ones follow last.
 */
export function marketsInPlace(shown: Markets, now: Markets): Markets {
  const known = new Set(shown.map(({ NodeId }) => NodeId));
  const running = new Map(now.map((market) => [market.NodeId, market]));
  const added = now.filter(({ NodeId }) => !known.has(NodeId));
  const successorOf = ({ GameType }: C_GameGroupByName) => {
    const place = added.findIndex((market) => market.GameType === GameType);
    return place < 0 ? undefined : added.splice(place, 1)[0];
  };
  const kept = shown.map((market) => running.get(market.NodeId) ?? successorOf(market) ?? closed(market));
  return [...kept, ...added];
}
