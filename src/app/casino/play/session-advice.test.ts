/*
 * Checks which message `adviceOn` requires for the figures of a slot session. Each row overrides a
 * few figures and reminders, with a reminder interval of five minutes and no summary asked for.
 */
import type { SlotSessionLimits } from '../session-operations';
import { adviceOn, noAdviceShown } from './session-advice';

const minutes = (count: number) => count * 60;
const limits: SlotSessionLimits = {
  SessionType: 'Slots',
  Active: true,
  BetsValue: 10,
  WinsValue: 4,
  SessionBalanceValue: -6,
  AmountUserLimit: 20,
  TimePlaying: minutes(2),
  TimePlayingLimit: minutes(30),
  AdviceIn: 0,
};
const fiveMinutesMs = 300_000;

// A reminder needs more than the full interval: 300 seconds give none, 301 do. At 1,790 seconds
// only 90,000 ms have passed since 1,700,000, so the warning before the end is not hidden by a
// reminder.
it.each([
  [{}, {}, undefined],
  [{ SessionBalanceValue: -20 }, {}, 'summary'],
  [{ SessionBalanceValue: 20 }, {}, undefined],
  [{ TimePlaying: minutes(30) }, {}, 'summary'],
  [{ TimePlaying: minutes(5) }, {}, undefined],
  [{ TimePlaying: minutes(5) + 1 }, {}, 'reminder'],
  [{ TimePlaying: minutes(9) }, { lastAdviceTime: fiveMinutesMs }, undefined],
  [{ TimePlaying: minutes(10) + 4 }, { lastAdviceTime: fiveMinutesMs }, 'reminder'],
  [{ TimePlaying: minutes(30) - 10 }, { lastAdviceTime: 1_700_000 }, 'lastSeconds'],
  [{ TimePlaying: minutes(30) - 5 }, { lastAdviceTime: 1_700_000, lastSeconds: true }, undefined],
])('a session with %o, after reminders %o, requires %s', (figures, shownAdvice, advice) => {
  expect(
    adviceOn({ ...limits, ...figures }, { ...noAdviceShown, ...shownAdvice }, fiveMinutesMs, false),
  ).toBe(advice);
});
