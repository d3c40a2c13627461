import type { SetRules, TimedRules } from './course.ts';

interface Plan {
  /** Minutes between two starts in the sport, over all its leagues. */
  readonly every: number;
  /** Single players instead of clubs. */
  readonly people?: true;
  /** Under which name the live record lists the parts. */
  readonly list?: 'Sets' | 'Quarters' | 'Periods' | 'Innings' | 'Legs';
}

/** A part lasts `minutes`, with a pause after it; the scoreboard counts `countdown` minutes down instead of up. */
export interface TimedPlan extends Plan {
  readonly rules: TimedRules;
  readonly minutes: number;
  readonly pause: number;
  readonly countdown?: number;
  readonly partName: string;
}

export interface SetPlan extends Plan {
  readonly rules: SetRules;
  /** Minutes that a point or game takes. */
  readonly pace: number;
  readonly partName: string;
}

export type SportPlan = TimedPlan | SetPlan;

export const isTimed = (plan: SportPlan): plan is TimedPlan => plan.rules.kind === 'timed';

const timed = (parts: number, rate: number, values: number[], decided?: true): TimedRules => ({
  kind: 'timed',
  parts,
  rate,
  values,
  decided,
});
const sets = (toWin: number, target: number): SetRules => ({ kind: 'sets', toWin, target });

/** The sports that are played one side against the other, by their handles. */
export const plans: Readonly<Record<string, SportPlan>> = {
  soccer: { every: 25, rules: timed(2, 0.68, [1]), minutes: 45, pause: 15, partName: 'parte' },
  futsal: { every: 60, rules: timed(2, 1.4, [1]), minutes: 30, pause: 10, partName: 'parte' },
  handball: { every: 60, rules: timed(2, 14, [1]), minutes: 30, pause: 10, partName: 'parte' },
  rugby: { every: 80, rules: timed(2, 1.7, [7, 5, 3, 3]), minutes: 40, pause: 10, partName: 'parte' },
  basketball: {
    every: 30,
    rules: timed(4, 11, [2, 2, 3, 1], true),
    list: 'Quarters',
    minutes: 20,
    pause: 5,
    countdown: 10,
    partName: 'cuarto',
  },
  american_football: {
    every: 120,
    rules: timed(4, 0.95, [7, 7, 3], true),
    list: 'Quarters',
    minutes: 35,
    pause: 8,
    countdown: 15,
    partName: 'cuarto',
  },
  ice_hockey: {
    every: 90,
    rules: timed(3, 0.95, [1], true),
    list: 'Periods',
    minutes: 35,
    pause: 15,
    countdown: 20,
    partName: 'periodo',
  },
  baseball: {
    every: 80,
    rules: timed(9, 0.42, [1, 1, 2], true),
    list: 'Innings',
    minutes: 18,
    pause: 0,
    partName: 'entrada',
  },
  tennis: { every: 30, rules: sets(2, 6), pace: 4, people: true, list: 'Sets', partName: 'set' },
  table_tennis: { every: 20, rules: sets(3, 11), pace: 0.4, people: true, list: 'Sets', partName: 'set' },
  badminton: { every: 40, rules: sets(2, 21), pace: 0.6, people: true, list: 'Sets', partName: 'set' },
  volleyball: { every: 80, rules: sets(3, 25), pace: 0.6, list: 'Sets', partName: 'set' },
  darts: { every: 40, rules: sets(3, 3), pace: 4, people: true, list: 'Legs', partName: 'set' },
  snooker: { every: 90, rules: sets(5, 1), pace: 18, people: true, partName: 'frame' },
  esports: { every: 60, rules: sets(2, 1), pace: 35, partName: 'mapa' },
  pelota: { every: 240, rules: sets(1, 22), pace: 2, people: true, partName: 'tanto' },
  boxeo: { every: 720, rules: sets(1, 1), pace: 36, people: true, partName: 'asalto' },
  artes_marciales: { every: 480, rules: sets(1, 1), pace: 15, people: true, partName: 'asalto' },
};
