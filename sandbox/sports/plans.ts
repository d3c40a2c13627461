/*
 * Describes how each sport is played and how long it takes, as data for the calendar, the
 * simulations and the markets. There are two kinds of plan, one with periods of fixed length and
 * one with sets that last as long as their points take. The kind is stored in the rules, and
 * isTimed tells them apart.
 */
import type { SetRules, TimedRules } from './course.ts';

interface Plan {
  /** Minutes between two starts of matches in the sport, counting all leagues. */
  readonly startInterval: number;
  /** True for sports of individuals, without clubs. */
  readonly individuals?: true;
  /** The field of the live data that lists the periods. */
  readonly periodList?: 'Sets' | 'Quarters' | 'Periods' | 'Innings' | 'Legs';
}

/**
 * A period lasts `minutes` and is followed by a pause. Scoreboards that count down start at `countdown` minutes, the
 * official playing time.
 */
export interface TimedPlan extends Plan {
  readonly rules: TimedRules;
  /**
   * Real time, including interruptions, so it can be longer than the countdown: a basketball
   * period takes 20 minutes while its clock starts at 10.
   */
  readonly minutes: number;
  readonly pause: number;
  readonly countdown?: number;
  readonly periodName: string;
}

/**
 * Has no length of its own, because the number of points decides how long a match lasts.
 */
export interface SetPlan extends Plan {
  readonly rules: SetRules;
  /** Minutes for each point or game. */
  readonly pointMinutes: number;
  readonly periodName: string;
}

export type SportPlan = TimedPlan | SetPlan;

/**
 * TypeScript does not narrow the union by a field inside rules, so code needs this guard before it
 * reads minutes or pause.
 */
export const isTimed = (plan: SportPlan): plan is TimedPlan => plan.rules.kind === 'timed';

/**
 * The rate is the average number of scores per side in a period, and values are the points a score
 * can bring. Repeating a value gives it more weight: [7, 7, 3] averages about 5.67, so American
 * football expects 4 * 0.95 * 5.67, or about 21.5 points per side. Futsal, handball and rugby omit
 * noDraw and pass true to matchWinner in their markets; the two have to agree.
 */
const timed = (periods: number, rate: number, values: number[], noDraw?: true): TimedRules => ({
  kind: 'timed',
  periods,
  rate,
  values,
  noDraw,
});
/**
 * A target of 1 makes a whole set a single point, so pointMinutes is then the length of the set,
 * such as 35 minutes for a map in esports.
 */
const sets = (setsToWin: number, target: number): SetRules => ({ kind: 'sets', setsToWin, target });

/** All sports with two sides, by handle. */
export const plans: Readonly<Record<string, SportPlan>> = {
  soccer: { startInterval: 25, rules: timed(2, 0.68, [1]), minutes: 45, pause: 15, periodName: 'parte' },
  futsal: { startInterval: 60, rules: timed(2, 1.4, [1]), minutes: 30, pause: 10, periodName: 'parte' },
  handball: { startInterval: 60, rules: timed(2, 14, [1]), minutes: 30, pause: 10, periodName: 'parte' },
  rugby: {
    startInterval: 80,
    rules: timed(2, 1.7, [7, 5, 3, 3]),
    minutes: 40,
    pause: 10,
    periodName: 'parte',
  },
  basketball: {
    startInterval: 30,
    rules: timed(4, 11, [2, 2, 3, 1], true),
    periodList: 'Quarters',
    minutes: 20,
    pause: 5,
    countdown: 10,
    periodName: 'cuarto',
  },
  american_football: {
    startInterval: 120,
    rules: timed(4, 0.95, [7, 7, 3], true),
    periodList: 'Quarters',
    minutes: 35,
    pause: 8,
    countdown: 15,
    periodName: 'cuarto',
  },
  ice_hockey: {
    startInterval: 90,
    rules: timed(3, 0.95, [1], true),
    periodList: 'Periods',
    minutes: 35,
    pause: 15,
    countdown: 20,
    periodName: 'periodo',
  },
  baseball: {
    startInterval: 80,
    rules: timed(9, 0.42, [1, 1, 2], true),
    periodList: 'Innings',
    minutes: 18,
    pause: 0,
    periodName: 'entrada',
  },
  tennis: {
    startInterval: 30,
    rules: sets(2, 6),
    pointMinutes: 4,
    individuals: true,
    periodList: 'Sets',
    periodName: 'set',
  },
  table_tennis: {
    startInterval: 20,
    rules: sets(3, 11),
    pointMinutes: 0.4,
    individuals: true,
    periodList: 'Sets',
    periodName: 'set',
  },
  badminton: {
    startInterval: 40,
    rules: sets(2, 21),
    pointMinutes: 0.6,
    individuals: true,
    periodList: 'Sets',
    periodName: 'set',
  },
  volleyball: {
    startInterval: 80,
    rules: sets(3, 25),
    pointMinutes: 0.6,
    periodList: 'Sets',
    periodName: 'set',
  },
  darts: {
    startInterval: 40,
    rules: sets(3, 3),
    pointMinutes: 4,
    individuals: true,
    periodList: 'Legs',
    periodName: 'set',
  },
  snooker: { startInterval: 90, rules: sets(5, 1), pointMinutes: 18, individuals: true, periodName: 'frame' },
  esports: { startInterval: 60, rules: sets(2, 1), pointMinutes: 35, periodName: 'mapa' },
  pelota: { startInterval: 240, rules: sets(1, 22), pointMinutes: 2, individuals: true, periodName: 'tanto' },
  boxeo: { startInterval: 720, rules: sets(1, 1), pointMinutes: 36, individuals: true, periodName: 'asalto' },
  artes_marciales: {
    startInterval: 480,
    rules: sets(1, 1),
    pointMinutes: 15,
    individuals: true,
    periodName: 'asalto',
  },
};
