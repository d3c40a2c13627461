import type { C_Evento } from '../data/event';
import type { C_GameGroupByName } from './market';
import { shortTeam } from './team-names';

const types = [4, 155];

/** The result of a match in which one side starts with goals: its buttons show these goals. */
export function withGoalsAhead(market: C_GameGroupByName, event: C_Evento): C_GameGroupByName {
  if (!types.includes(market.GameType ?? NaN)) return market;
  const [home, away] = [event.teamHome, event.teamAway].map(shortTeam);
  const Results = market.Results.map((result) => {
    const [first, second] = result.Name?.match(/[\d.+-]+\d/g) ?? [];
    return { ...result, Name: second ?? first ?? result.Name };
  });
  return { ...market, Results, DisplayTypeName: '3buttonlist', headerTitles: [home, `X(${away})`, away] };
}
