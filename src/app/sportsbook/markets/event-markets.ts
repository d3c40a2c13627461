import type { C_Evento } from '../data/event';
import { getCombinedMarkets } from './combined-markets';
import { orderThreeColumns } from './final-scores';
import { getMarketGoalScorer } from './goal-scorers';
import { withHandicapLabels } from './handicap-labels';
import { doAlternatives, groupMarkets, sortByLine } from './group-markets';
import type { C_GameGroupByName } from './market';

/** Turns the server's list of markets into the markets that the page of the event shows. */
export function marketsOfEvent(event: C_Evento): C_GameGroupByName[] {
  // Late in a match, some markets have no results left.
  const markets = event.Games.filter(({ Results }) => Results.length);
  const groups = groupMarkets(markets);
  const withAlternatives = ['nba', 'nfl'].includes(event.LeagueName.toLowerCase())
    ? doAlternatives(markets, groups)
    : groups;
  const sorted = withAlternatives
    .map(sortByLine)
    .sort(({ Priority: one = 0 }, { Priority: other = 0 }) => other - one);
  return getMarketGoalScorer(getCombinedMarkets(sorted, event), event)
    .map((market) => withHandicapLabels(market, event))
    .map(orderThreeColumns);
}
