import type { C_Evento } from '../data/event';
import type { C_GameGroupByName } from './market';
import { shortTeamNames } from './team-names';

const types = [4, 155];

/** Labels the buttons of three-way handicap markets with the handicap instead of the name of the result. */
export function withHandicapLabels(market: C_GameGroupByName, event: C_Evento): C_GameGroupByName {
  if (!types.includes(market.GameType ?? NaN)) return market;
  const [home, away] = shortTeamNames([event.teamHome, event.teamAway]);
  const Results = market.Results.map((result) => {
    const [first, second] = result.Name?.match(/[\d.+-]+\d/g) ?? [];
    return { ...result, Name: second ?? first ?? result.Name };
  });
  return { ...market, Results, DisplayTypeName: '3buttonlist', headerTitles: [home, `X(${away})`, away] };
}
