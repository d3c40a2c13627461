import type { SlotSessionLimits } from '../session-operations';

/** What the customer has been told of his session so far. */
export interface Told {
  /** The playing time at the last reminder, in milliseconds. */
  readonly lastAdviceTime: number;
  readonly lastSeconds: boolean;
}

export const nothingTold: Told = { lastAdviceTime: 0, lastSeconds: false };

/** What the figures of a session call for. */
export type Advice = 'summary' | 'reminder' | 'lastSeconds' | undefined;

/** So long before the end of his time the customer is told, in seconds. */
const notice = 10;

export function adviceOn(
  limits: SlotSessionLimits,
  told: Told,
  adviceIn: number,
  wantsSummary: boolean,
): Advice {
  const { SessionBalanceValue, AmountUserLimit, TimePlaying, TimePlayingLimit = Infinity } = limits;
  const lost = -SessionBalanceValue >= (AmountUserLimit ?? Infinity);
  if (wantsSummary || lost || TimePlaying >= TimePlayingLimit) return 'summary';
  if (adviceIn && 1000 * TimePlaying - told.lastAdviceTime > adviceIn) return 'reminder';
  if (TimePlaying + notice >= TimePlayingLimit && !told.lastSeconds) return 'lastSeconds';
  return undefined;
}
