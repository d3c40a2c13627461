import type { C_LiveData } from '../data/event';

/** What the server calls it, in Spanish and in English. */
const halfTime = ['Descanso', 'Half-time'];

export function isHalfTime({ PeriodName = '' }: C_LiveData): boolean {
  return halfTime.includes(PeriodName);
}

/** The clock stands, between two periods or at half time. */
export function isBreak(live: C_LiveData): boolean {
  return isHalfTime(live) || live.RemainingPeriodTime === '00:00';
}

/**
 * The minutes played, or "< " and what is left of the period; empty while the clock stands. Nothing when the record
 * does not tell.
 */
export function playingTime(live: C_LiveData, stands = isBreak(live)): string | undefined {
  const { RemainingPeriodTime: left, MatchTime: minutes } = live;
  if (!left && !minutes) return undefined;
  if (stands || (!left && minutes! < 0)) return '';
  return left ? `< ${left}` : `${minutes}'`;
}

const withoutPeriods = ['esports', 'darts'];

export function periodName(sport: string, { PeriodName = '' }: C_LiveData): string {
  return withoutPeriods.includes(sport) ? '' : PeriodName;
}
