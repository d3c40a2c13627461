import { Random } from '../random.ts';
import { play, setsOf, totalOf, courseUntil } from './course.ts';
import type { Course, Moment } from './course.ts';
import { clubsOf, playersOf } from './names.ts';
import { isTimed, plans } from './plans.ts';
import type { SportPlan } from './plans.ts';
import { sports } from './tree.ts';
import type { League } from './tree.ts';

const minute = 60_000;

/** A match of the calendar. All its data is derived from the seed of the world and its id. */
export interface Fixture {
  readonly id: number;
  readonly league: League;
  readonly plan: SportPlan;
  readonly start: number;
  readonly home: string;
  readonly away: string;
  /** The advantage of the home side, from about -1 to 1. */
  readonly edge: number;
  /** The course of the whole match, which is known from the beginning. */
  readonly course: Course;
  readonly end: number;
}

/** The current state of a running match. */
export interface MatchState {
  readonly moment: Moment;
  readonly course: Course;
  readonly paused: boolean;
}

interface Row {
  readonly league: League;
  readonly plan: SportPlan;
  readonly sides: readonly string[];
  /** The start of the league's first match, in minutes. */
  readonly offset: number;
  /** The time between the starts of two matches, in minutes. */
  readonly matchInterval: number;
}

function rowsOf(seed: number): Row[] {
  return sports.flatMap(({ handle, countries }) => {
    const plan = plans[handle];
    const leagues = countries.flatMap((country) => country.leagues);
    return leagues.map((league, index): Row => {
      const siblings = countries.find(({ code }) => code === league.country)!.leagues;
      const women = league.name.endsWith('Femenino') || league.name.endsWith('Femenina');
      const sides = plan?.individuals
        ? playersOf(league.country, women, seed + Number(league.id))
        : clubsOf(league.country, siblings.indexOf(league), siblings.length);
      const every = plan?.startInterval ?? 0;
      return { league, plan, sides, offset: index * every, matchInterval: leagues.length * every };
    });
  });
}

/** The two sides of a match in a round-robin schedule (circle method): in each round every side plays once. */
function pairOf(sides: readonly string[], number: number): [string, string] {
  const half = sides.length / 2;
  const [round, game] = [Math.floor(number / half), number % half];
  const sideAt = (position: number) => sides[position && 1 + ((position - 1 + round) % (sides.length - 1))];
  const [home, away] = [sideAt(game), sideAt(sides.length - 1 - game)];
  return round % 2 ? [away, home] : [home, away];
}

/** The duration of a match in minutes. */
function lengthOf(plan: SportPlan, course: Course): number {
  if (isTimed(plan)) return plan.rules.periods * (plan.minutes + plan.pause) - plan.pause;
  const [home, away] = totalOf(course.periods);
  return (home + away) * plan.pointMinutes;
}

/** The calendar of all leagues. It has no first and no last match. */
export class Fixtures {
  readonly #seed: number;
  readonly #rows: readonly Row[];
  readonly #cache = new Map<number, Fixture>();

  constructor(seed: number) {
    this.#seed = seed;
    this.#rows = rowsOf(seed);
  }

  /** A match by its id; undefined when there is none. */
  get(id: number): Fixture | undefined {
    const row = this.#rows.at(id % 1000);
    if (!row?.plan || !(id >= 0)) return undefined;
    const known = this.#cache.get(id);
    if (known) return known;
    const { league, plan, sides, offset, matchInterval } = row;
    const number = Math.floor(id / 1000);
    const random = new Random(this.#seed, id);
    const edge = random.next() + random.next() - 1;
    const course = play(plan.rules, edge, random);
    const start = (offset + number * matchInterval) * minute;
    // Leagues with the same clubs are at different rounds, so that their matches differ.
    const [home, away] = pairOf(sides, number + (id % 1000) * sides.length);
    const end = start + lengthOf(plan, course) * minute;
    const fixture = { id, league, plan, start, home, away, edge, course, end };
    this.#cache.set(id, fixture);
    return fixture;
  }

  /** The matches of a league that end after `after` and start before `before`. */
  of(league: League, after: number, before: number): Fixture[] {
    const leagueIndex = this.#rows.findIndex((row) => row.league === league);
    const { plan, offset, matchInterval } = this.#rows[leagueIndex];
    if (!plan) return [];
    const found: Fixture[] = [];
    // No match lasts more than six hours.
    let number = Math.max(0, Math.ceil((after / minute - offset - 360) / matchInterval));
    for (; (offset + number * matchInterval) * minute < before; number += 1) {
      const fixture = this.get(number * 1000 + leagueIndex)!;
      if (fixture.end > after) found.push(fixture);
    }
    return found;
  }
}

/** The state of a match; undefined before its start and after its end. */
export function matchStateAt({ plan, course, start, end }: Fixture, now: number): MatchState | undefined {
  if (now < start || now >= end) return undefined;
  const passed = (now - start) / minute;
  const at = (moment: Moment, paused = false) => ({
    moment,
    paused,
    course: courseUntil(plan.rules, course, moment),
  });
  if (isTimed(plan)) {
    const period = Math.floor(passed / (plan.minutes + plan.pause));
    const share = (passed - period * (plan.minutes + plan.pause)) / plan.minutes;
    return at(period + Math.min(share, 0.9999), share >= 1);
  }
  let left = passed / plan.pointMinutes;
  for (const [period, [home, away]] of course.periods.entries()) {
    if (left < home + away) return at(period + left / (home + away));
    left -= home + away;
  }
  return undefined;
}

/** The score of a running match: goals or points, or the sets won. */
export const scoreOf = ({ plan }: Fixture, { course, moment }: MatchState) =>
  plan.rules.kind === 'timed' ? totalOf(course.periods) : setsOf(course.periods.slice(0, Math.floor(moment)));
