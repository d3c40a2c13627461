import type { C_Evento } from '../data/event';
import { getCombinedMarkets } from './combined-markets';
import { orderThreeColumns } from './final-scores';
import { getMarketGoalScorer } from './goal-scorers';
import { withGoalsAhead } from './goals-ahead';
import { doAlternatives, groupMarkets, sortByLine } from './group-markets';
import type { C_GameGroupByName } from './market';

/** All markets of one event, from the server's list to what its page shows. */
export function marketsOfEvent(event: C_Evento): C_GameGroupByName[] {
  // Late in a match some markets have nothing left to bet on.
  const markets = event.Games.filter(({ Results }) => Results.length);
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
