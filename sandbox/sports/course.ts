import type { Random } from '../random.ts';

/** What the home side and the away side have. */
export type Pair = readonly [home: number, away: number];

/** A goal or point in a sport that is played by the clock. */
export interface Score {
  readonly side: 0 | 1;
  /** What it counts. */
  readonly value: number;
  /** When: 1.5 is the middle of the second part. */
  readonly at: number;
  /** The scorer's place in the side's list of players. */
  readonly player: number;
}

/** How a match went: its halves, quarters, innings or sets, one after the other, and the scores by the clock. */
export interface Course {
  readonly parts: readonly Pair[];
  readonly scores: readonly Score[];
}

/** A sport that is played by the clock. */
export interface TimedRules {
  readonly kind: 'timed';
  readonly parts: number;
  /** How often a side scores in a part, and what a score may count. */
  readonly rate: number;
  readonly values: readonly number[];
  /** A match cannot end level: an extra part decides it. */
  readonly decided?: true;
}

/** A sport that is played in sets. */
export interface SetRules {
  readonly kind: 'sets';
  /** Sets that win the match, and points or games that win a set. */
  readonly toWin: number;
  readonly target: number;
}

export type Rules = TimedRules | SetRules;

/** How far a match has come: 1.5 is the middle of the second part. */
export type Moment = number;

export const totalOf = (parts: readonly Pair[]): Pair =>
  parts.reduce(([home, away], part) => [home + part[0], away + part[1]], [0, 0]);

/** Sets won by each side. */
export const setsOf = (sets: readonly Pair[]): Pair => [
  sets.filter(([home, away]) => home > away).length,
  sets.filter(([home, away]) => away > home).length,
];

/** The course of a match by the clock, as its scores make it. */
function courseOf(scores: readonly Score[], count: number): Course {
  const parts = Array.from({ length: count }, () => [0, 0] as [number, number]);
  for (const { side, value, at } of scores) parts[Math.min(Math.floor(at), count - 1)][side] += value;
  return { parts, scores };
}

/** How many times the usual score the home side is to reach. The more is scored, the less the better side stands out. */
export const advantageOf = ({ rate }: TimedRules, edge: number) =>
  Math.exp((0.45 * edge + 0.08) / Math.sqrt(Math.max(1, rate)));

const strengthOf = (rules: TimedRules, edge: number, side: 0 | 1) =>
  advantageOf(rules, edge) ** (side === 0 ? 1 : -1);

/** Who scores first when a match goes on after a draw. */
const extraTime = (edge: number, random: Random) => (random.next() < 0.5 + edge / 5 ? 0 : 1);

const isLevel = (parts: readonly Pair[]) => {
  const [home, away] = totalOf(parts);
  return home === away;
};

/** Plays on without keeping who scores and when: all that odds need where nobody bets on that, and far quicker. */
export function playParts(rules: TimedRules, edge: number, random: Random, so: Course, now: Moment): Course {
  const { rate, values } = rules;
  const drawn = (share: number) => (side: 0 | 1) => {
    let sum = 0;
    for (let left = random.count(rate * share * strengthOf(rules, edge, side)); left > 0; left -= 1)
      sum += values[Math.floor(random.next() * values.length)];
    return sum;
  };
  const parts = Array.from({ length: rules.parts }, (_, part): Pair => {
    const [home, away] = so.parts.at(part) ?? [0, 0];
    const share = Math.min(1, Math.max(0, part + 1 - now));
    const more = drawn(share);
    return share ? [home + more(0), away + more(1)] : [home, away];
  });
  if (rules.decided && isLevel(parts))
    parts.push(extraTime(edge, random) === 0 ? [values[0], 0] : [0, values[0]]);
  return { parts, scores: [] };
}

function playTimed(rules: TimedRules, edge: number, random: Random, so: Course, now: Moment): Course {
  const { parts, rate, values, decided } = rules;
  const left = parts - now;
  const fresh = ([0, 1] as const).flatMap((side) => {
    return Array.from({ length: random.count(rate * left * strengthOf(rules, edge, side)) }, () => ({
      side,
      value: values[Math.floor(random.next() * values.length)],
      at: now + random.next() * left,
      player: Math.floor(random.next() ** 2 * 6),
    }));
  });
  const scores = [...so.scores, ...fresh.sort((a, b) => a.at - b.at)];
  const course = courseOf(scores, parts);
  if (!decided || !isLevel(course.parts)) return course;
  const side = extraTime(edge, random);
  return courseOf([...scores, { side, value: values[0], at: parts, player: 0 }], parts + 1);
}

/** The score of a finished set: a close one goes a point beyond the target. */
function setScore(target: number, chance: number, random: Random): Pair {
  const homeWins = random.next() < Math.min(0.97, Math.max(0.03, chance));
  const behind = Math.floor(target * (1 - random.next() ** 2 * 0.8));
  const close = target > 1 && behind >= target - 1;
  const winner = close ? target + 1 : target;
  const loser = target === 1 ? 0 : close ? target - 1 : behind;
  return homeWins ? [winner, loser] : [loser, winner];
}

function playSets(rules: SetRules, edge: number, random: Random, so: Course, now: Moment): Course {
  const { toWin, target } = rules;
  const parts = so.parts.slice(0, Math.floor(now));
  const [home, away] = so.parts.at(Math.floor(now)) ?? [0, 0];
  let lead = (home - away) / target / 2;
  while (Math.max(...setsOf(parts)) < toWin) {
    parts.push(setScore(target, 0.5 + edge * 0.3 + lead, random));
    lead = 0;
  }
  return { parts, scores: [] };
}

export const nothing: Course = { parts: [], scores: [] };

/** Plays a match to its end: from the start, or on from where it stands. `edge` is how much better the home side is, about -1 to 1. */
export function play(rules: Rules, edge: number, random: Random, so = nothing, now: Moment = 0): Course {
  return rules.kind === 'timed'
    ? playTimed(rules, edge, random, so, now)
    : playSets(rules, edge, random, so, now);
}

/**
 * The score of a set that ends like this after so many of its points or games. One that ends two ahead was level
 * before, so that nobody plays on after having won it.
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

/** What a match that ends like this had come to at a moment. */
export function until(rules: Rules, end: Course, now: Moment): Course {
  const part = Math.floor(now);
  if (rules.kind === 'timed')
    return courseOf(
      end.scores.filter(({ at }) => at <= now),
      part + 1,
    );
  const [home, away] = end.parts[part];
  const points = Math.floor((home + away) * (now - part));
  return { parts: [...end.parts.slice(0, part), setAfter(end.parts[part], points)], scores: [] };
}
