import type { C_LiveData } from '../data/event';

/** The server's names of half time, in Spanish and in English. */
const halfTime = ['Descanso', 'Half-time'];

export function isHalfTime({ PeriodName = '' }: C_LiveData): boolean {
  return halfTime.includes(PeriodName);
}

/** Whether the clock is stopped, between two periods or at half time. */
export function isBreak(live: C_LiveData): boolean {
  return isHalfTime(live) || live.RemainingPeriodTime === '00:00';
}

/**
 * The minutes played, or "< " and the time left in the period. Empty while the clock is stopped; `undefined` when the
 * server has sent no time.
 */
export function playingTime(live: C_LiveData, isStopped = isBreak(live)): string | undefined {
  const { RemainingPeriodTime: left, MatchTime: minutes } = live;
  if (!left && !minutes) return undefined;
  if (isStopped || (!left && minutes! < 0)) return '';
  return left ? `< ${left}` : `${minutes}'`;
}

const withoutPeriods = ['esports', 'darts'];

export function periodName(sport: string, { PeriodName = '' }: C_LiveData): string {
  return withoutPeriods.includes(sport) ? '' : PeriodName;
}
