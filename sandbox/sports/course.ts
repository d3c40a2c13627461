import type { Random } from '../random.ts';

/** A value for the home side and one for the away side. */
export type Pair = readonly [home: number, away: number];

/** A goal, or a score of several points, in a sport with a fixed playing time. */
export interface Score {
  readonly side: 0 | 1;
  /** The number of points. */
  readonly value: number;
  /** The time of the score, as a `Moment`. */
  readonly at: number;
  /** The index of the scorer in the side's list of players. */
  readonly player: number;
}

/** The course of a match: the score of each period (half, quarter, inning or set), and the single scores in order. */
export interface Course {
  readonly periods: readonly Pair[];
  readonly scores: readonly Score[];
}

/** A sport with a fixed playing time. */
export interface TimedRules {
  readonly kind: 'timed';
  readonly periods: number;
  /** The average number of scores of a side in a period. */
  readonly rate: number;
  /** The points that a score can count. */
  readonly values: readonly number[];
  /** True when a match can't end in a draw: extra time decides it. */
  readonly noDraw?: true;
}

/** A sport that is played in sets. */
export interface SetRules {
  readonly kind: 'sets';
  readonly setsToWin: number;
  /** The number of points or games that win a set. */
  readonly target: number;
}

export type Rules = TimedRules | SetRules;

/** A time within a match, in periods since its start: 1.5 is the middle of the second period. */
export type Moment = number;

export const totalOf = (periods: readonly Pair[]): Pair =>
  periods.reduce(([home, away], period) => [home + period[0], away + period[1]], [0, 0]);

/** The number of sets won by each side. */
export const setsOf = (sets: readonly Pair[]): Pair => [
  sets.filter(([home, away]) => home > away).length,
  sets.filter(([home, away]) => away > home).length,
];

/** Creates the course of a match from its scores. */
function courseOf(scores: readonly Score[], count: number): Course {
  const periods = Array.from({ length: count }, () => [0, 0] as [number, number]);
  for (const { side, value, at } of scores) periods[Math.min(Math.floor(at), count - 1)][side] += value;
  return { periods, scores };
}

/** The factor by which the home side scores more than average. It is smaller in sports with many scores. */
export const advantageOf = ({ rate }: TimedRules, edge: number) =>
  Math.exp((0.45 * edge + 0.08) / Math.sqrt(Math.max(1, rate)));

const strengthOf = (rules: TimedRules, edge: number, side: 0 | 1) =>
  advantageOf(rules, edge) ** (side === 0 ? 1 : -1);

/** The side that scores first in extra time. */
const extraTime = (edge: number, random: Random) => (random.next() < 0.5 + edge / 5 ? 0 : 1);

const isLevel = (periods: readonly Pair[]) => {
  const [home, away] = totalOf(periods);
  return home === away;
};

/**
 * Plays a match to its end without recording who scores and when. That is much faster, and enough for the odds of most
 * sports.
 */
export function playPeriods(
  rules: TimedRules,
  edge: number,
  random: Random,
  soFar: Course,
  now: Moment,
): Course {
  const { rate, values } = rules;
  const randomScore = (share: number) => (side: 0 | 1) => {
    let sum = 0;
    for (let left = random.count(rate * share * strengthOf(rules, edge, side)); left > 0; left -= 1)
      sum += values[Math.floor(random.next() * values.length)];
    return sum;
  };
  const periods = Array.from({ length: rules.periods }, (_, period): Pair => {
    const [home, away] = soFar.periods.at(period) ?? [0, 0];
    const share = Math.min(1, Math.max(0, period + 1 - now));
    const added = randomScore(share);
    return share ? [home + added(0), away + added(1)] : [home, away];
  });
  if (rules.noDraw && isLevel(periods))
    periods.push(extraTime(edge, random) === 0 ? [values[0], 0] : [0, values[0]]);
  return { periods, scores: [] };
}

function playTimed(rules: TimedRules, edge: number, random: Random, soFar: Course, now: Moment): Course {
  const { periods, rate, values, noDraw } = rules;
  const left = periods - now;
  const added = ([0, 1] as const).flatMap((side) => {
    return Array.from({ length: random.count(rate * left * strengthOf(rules, edge, side)) }, () => ({
      side,
      value: values[Math.floor(random.next() * values.length)],
      at: now + random.next() * left,
      player: Math.floor(random.next() ** 2 * 6),
    }));
  });
  const scores = [...soFar.scores, ...added.sort((a, b) => a.at - b.at)];
  const course = courseOf(scores, periods);
  if (!noDraw || !isLevel(course.periods)) return course;
  const side = extraTime(edge, random);
  return courseOf([...scores, { side, value: values[0], at: periods, player: 0 }], periods + 1);
}

/** The score of a finished set. A close set ends one point above the target. */
function setScore(target: number, chance: number, random: Random): Pair {
  const homeWins = random.next() < Math.min(0.97, Math.max(0.03, chance));
  const behind = Math.floor(target * (1 - random.next() ** 2 * 0.8));
  const close = target > 1 && behind >= target - 1;
  const winner = close ? target + 1 : target;
  const loser = target === 1 ? 0 : close ? target - 1 : behind;
  return homeWins ? [winner, loser] : [loser, winner];
}

function playSets(rules: SetRules, edge: number, random: Random, soFar: Course, now: Moment): Course {
  const { setsToWin, target } = rules;
  const periods = soFar.periods.slice(0, Math.floor(now));
  const [home, away] = soFar.periods.at(Math.floor(now)) ?? [0, 0];
  let lead = (home - away) / target / 2;
  while (Math.max(...setsOf(periods)) < setsToWin) {
    periods.push(setScore(target, 0.5 + edge * 0.3 + lead, random));
    lead = 0;
  }
  return { periods, scores: [] };
}

export const notStarted: Course = { periods: [], scores: [] };

/**
 * Plays a match to its end, from its start or from the course so far. `edge` is the advantage of the home side, from
 * about -1 to 1.
 */
export function play(
  rules: Rules,
  edge: number,
  random: Random,
  soFar = notStarted,
  now: Moment = 0,
): Course {
  return rules.kind === 'timed'
    ? playTimed(rules, edge, random, soFar, now)
    : playSets(rules, edge, random, soFar, now);
}

/**
 * The score of a set after a number of its points or games, given its final score. A set won by two points was level
 * before them, so that no side reaches the winning score earlier.
 */
export function setAfter([home, away]: Pair, played: number): Pair {
  const level = Math.min(home, away);
  const late = Math.max(0, played - 2 * level);
  const own =
    Math.abs(home - away) === 2
      ? Math.ceil((played - late) / 2) + (home > away ? late : 0)
      : Math.round((played * home) / (home + away));
  return [own, played - own];
}

/** The course of a finished match up to a moment. */
export function courseUntil(rules: Rules, end: Course, now: Moment): Course {
  const period = Math.floor(now);
  if (rules.kind === 'timed')
    return courseOf(
      end.scores.filter(({ at }) => at <= now),
      period + 1,
    );
  const [home, away] = end.periods[period];
  const points = Math.floor((home + away) * (now - period));
  return { periods: [...end.periods.slice(0, period), setAfter(end.periods[period], points)], scores: [] };
}
