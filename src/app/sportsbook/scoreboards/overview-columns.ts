import type { C_Evento, C_LiveData } from '../data/event';
import { isHalfTime } from './live-time';
import { both, pictures, ScoreColumn, tennisPoints } from './score-columns';

/** Sports whose rows show the points of the set in play instead of games and sets. */
const sportsOfPoints = ['badminton', 'volleyball', 'beach_volleyball', 'table_tennis'];

/** The short score in an event's row. */
export function overviewColumns({ overviewScoreboard, SportHandle, liveData }: C_Evento): ScoreColumn[] {
  if (!liveData) return [];
  if (overviewScoreboard === 'sets') return setsAndPoints(SportHandle, liveData);
  return overviewScoreboard === 'regular' ? runningScore(SportHandle, liveData) : [];
}

function runningScore(sport: string, live: C_LiveData): ScoreColumn[] {
  const legs = (side: 0 | 1) => (live.Legs ?? []).reduce((sum, leg) => sum + leg[side], 0);
  const [home, away] = sport === 'darts' ? [legs(0), legs(1)] : [live.ResultHome, live.ResultAway];
  const attacks = live.HomeAttacking && sport !== 'american_football';
  return [...(attacks ? [pictures('Ataque', 'serve', true)] : []), both('Resultado', home, away)];
}

function setsAndPoints(sport: string, live: C_LiveData): ScoreColumn[] {
  const { Sets = [], ResultHome, ResultAway, SetsHome, SetsAway } = live;
  const serve = isHalfTime(live) ? [] : [pictures('Saque', 'serve', live.HomeAttacking ?? live.HomeService)];
  const set = Sets.slice(-1).map(([home, away]) => both('Set', home, away, false));
  if (sportsOfPoints.includes(sport)) return [...serve, ...set, both('Puntos', ResultHome, ResultAway)];
  const shown = (points?: number) => (sport === 'tennis' ? tennisPoints(points) : points);
  const points = both('Puntos', shown(ResultHome), shown(ResultAway), false);
  return [...serve, points, ...set, both('Sets', SetsHome, SetsAway)];
}
