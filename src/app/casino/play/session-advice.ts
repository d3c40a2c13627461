import type { SlotSessionLimits } from '../session-operations';

/** The reminders that the customer has seen in this session. */
export interface ShownAdvice {
  /** The playing time at the last reminder, in milliseconds. */
  readonly lastAdviceTime: number;
  readonly lastSeconds: boolean;
}

export const noAdviceShown: ShownAdvice = { lastAdviceTime: 0, lastSeconds: false };

/** The message that the figures of a session require. */
export type Advice = 'summary' | 'reminder' | 'lastSeconds' | undefined;

/** The customer is warned this long before the end of the session, in seconds. */
const noticeSeconds = 10;

export function adviceOn(
  limits: SlotSessionLimits,
  shownAdvice: ShownAdvice,
  adviceIn: number,
  wantsSummary: boolean,
): Advice {
  const { SessionBalanceValue, AmountUserLimit, TimePlaying, TimePlayingLimit = Infinity } = limits;
  const isLossLimitReached = -SessionBalanceValue >= (AmountUserLimit ?? Infinity);
  if (wantsSummary || isLossLimitReached || TimePlaying >= TimePlayingLimit) return 'summary';
  if (adviceIn && 1000 * TimePlaying - shownAdvice.lastAdviceTime > adviceIn) return 'reminder';
  if (TimePlaying + noticeSeconds >= TimePlayingLimit && !shownAdvice.lastSeconds) return 'lastSeconds';
  return undefined;
}
