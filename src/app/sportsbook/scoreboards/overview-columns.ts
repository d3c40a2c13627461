import type { C_Evento, C_LiveData } from '../data/event';
import { isHalfTime } from './live-time';
import { valueColumn, iconColumn, ScoreColumn, tennisPoints } from './score-columns';

/** Sports whose short score shows the points of the current set instead of games and sets. */
const sportsWithPoints = ['badminton', 'volleyball', 'beach_volleyball', 'table_tennis'];

/** The columns of the short score in the row of an event. */
export function overviewColumns({ overviewScoreboard, SportHandle, liveData }: C_Evento): ScoreColumn[] {
  if (!liveData) return [];
  if (overviewScoreboard === 'sets') return setsAndPoints(SportHandle, liveData);
  return overviewScoreboard === 'regular' ? runningScore(SportHandle, liveData) : [];
}

function runningScore(sport: string, live: C_LiveData): ScoreColumn[] {
  const legs = (side: 0 | 1) => (live.Legs ?? []).reduce((sum, leg) => sum + leg[side], 0);
  const [home, away] = sport === 'darts' ? [legs(0), legs(1)] : [live.ResultHome, live.ResultAway];
  const attacks = live.HomeAttacking && sport !== 'american_football';
  return [...(attacks ? [iconColumn('Ataque', 'serve', true)] : []), valueColumn('Resultado', home, away)];
}

function setsAndPoints(sport: string, live: C_LiveData): ScoreColumn[] {
  const { Sets = [], ResultHome, ResultAway, SetsHome, SetsAway } = live;
  const serve = isHalfTime(live)
    ? []
    : [iconColumn('Saque', 'serve', live.HomeAttacking ?? live.HomeService)];
  const set = Sets.slice(-1).map(([home, away]) => valueColumn('Set', home, away, false));
  if (sportsWithPoints.includes(sport))
    return [...serve, ...set, valueColumn('Puntos', ResultHome, ResultAway)];
  const shown = (points?: number) => (sport === 'tennis' ? tennisPoints(points) : points);
  const points = valueColumn('Puntos', shown(ResultHome), shown(ResultAway), false);
  return [...serve, points, ...set, valueColumn('Sets', SetsHome, SetsAway)];
}
