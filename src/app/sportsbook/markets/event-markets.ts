import type { C_Evento, C_Game } from '../data/event';
import { getCombinedMarkets } from './combined-markets';
import { orderThreeColumns } from './final-scores';
import { getMarketGoalScorer } from './goal-scorers';
import { withGoalsAhead } from './goals-ahead';
import { doAlternatives, groupMarkets, sortByLine } from './group-markets';
import type { C_GameGroupByName } from './market';

export function sortResults(market: C_Game): C_Game {
  const place = ({ SortOrder = 0 }) => SortOrder;
  return { ...market, Results: market.Results.toSorted((one, other) => place(one) - place(other)) };
}

/** All markets of one event, from the server's list to what its page shows. */
export function marketsOfEvent(event: C_Evento): C_GameGroupByName[] {
  // Late in a match some markets have nothing left to bet on.
  const markets = event.Games.filter(({ Results }) => Results.length).map(sortResults);
  const groups = groupMarkets(markets);
  const withAlternatives = ['nba', 'nfl'].includes(event.LeagueName.toLowerCase())
    ? doAlternatives(markets, groups)
    : groups;
  const sorted = withAlternatives
    .map(sortByLine)
    .sort(({ Priority: one = 0 }, { Priority: other = 0 }) => other - one);
  return getMarketGoalScorer(getCombinedMarkets(sorted, event), event)
    .map((market) => withGoalsAhead(market, event))
    .map(orderThreeColumns);
}
