import { Fixtures, standingOf } from './fixtures.ts';
import type { Fixture, Standing } from './fixtures.ts';
import { Futures, oddsFor } from './futures.ts';
import { noLines } from './markets/market-plan.ts';
import type { categories, MarketPlan, Pick } from './markets/market-plan.ts';
import { marketsOf } from './markets/markets.ts';
import { specials } from './markets/specials.ts';
import type { Special } from './markets/specials.ts';
import { isTimed } from './plans.ts';
import { isRacing, race, raceNumber, raceStart } from './races.ts';
import type { Race } from './races.ts';
import { leagues } from './tree.ts';
import type { League } from './tree.ts';

const minute = 60_000;
const day = 24 * 60 * minute;

/** Something to bet on: a match, a race, or a bet on a whole season. */
export interface BettingEvent {
  readonly id: number;
  readonly league: League;
  readonly name: string;
  readonly start: number;
  readonly end: number;
  readonly fixture?: Fixture;
  readonly special?: Special;
  readonly race?: Race;
}

export interface Odds {
  readonly id: number;
  readonly name: string;
  readonly odd: number;
  readonly order: number;
}

export interface Market {
  readonly id: number;
  readonly type: number;
  readonly name: string;
  readonly display: string;
  readonly category: keyof typeof categories;
  /** Higher ones stand first. */
  readonly priority: number;
  readonly line: string;
  /** Nobody can bet on it for the moment. */
  readonly locked: boolean;
  readonly results: readonly Odds[];
}

/** A result with everything around it. */
export interface Selection {
  readonly event: BettingEvent;
  readonly market: Market;
  readonly result: Odds;
}

/** Ids hold one another: an event's number, 4 digits for its market and 2 for the result. */
const marketIds = 10_000;
const resultIds = 100;

const apart = (resultId: number) => {
  const market = Math.floor(resultId / resultIds);
  return { event: Math.floor(market / marketIds), market: market % marketIds, result: resultId % resultIds };
};

/** A market's number is its place in the list of its sport and the code of its line; the last one has all codes that are left. */
const linesEach = 100;
function planOf(fixture: Fixture, number: number) {
  const plans = marketsOf(fixture);
  const place = Math.min(Math.floor(number / linesEach), plans.length - 1);
  return { plan: plans[place], place, code: number - place * linesEach };
}

/** What follows a score stays closed for some seconds. */
function justScored({ plan }: Fixture, standing?: Standing): boolean {
  const last = standing?.course.scores.at(-1);
  if (!standing || !last || !isTimed(plan) || plan.rules.rate > 3) return false;
  return (standing.moment - last.at) * plan.minutes * 60 < 20;
}

/** The names of the sides; in baseball with their pitchers. */
function sidesOf({ league, home, away, id }: Fixture): [string, string] {
  if (league.sport !== 'baseball') return [home, away];
  const pitchers = ['R. Holloway', 'T. Okinami', 'J. Garrick', 'M. Arcedo', 'L. Tachihara', 'D. Kestrel'];
  return [`${home} (${pitchers[id % 3]})`, `${away} (${pitchers[3 + (id % 3)]})`];
}

/** Both follow from the seed alone: worlds that begin alike share what has been worked out. */
const known = new Map<number, { fixtures: Fixtures; futures: Futures }>();
function calendarOf(seed: number) {
  const calendar = known.get(seed) ?? { fixtures: new Fixtures(seed), futures: new Futures() };
  known.set(seed, calendar);
  return calendar;
}

/** Everything that can be bet on, and at which odds. */
export class Offer {
  readonly #fixtures: Fixtures;
  readonly #futures: Futures;
  readonly #specials: readonly BettingEvent[];
  readonly #seed: number;
  /** Odds that somebody has set by hand, by the result's id; 0 closes its market. */
  readonly odds: Record<string, number> = {};

  constructor(seed: number, opened: number) {
    this.#seed = seed;
    const { fixtures, futures } = calendarOf(seed);
    this.#fixtures = fixtures;
    this.#futures = futures;
    const inPlay = opened + 60 * day;
    this.#specials = specials.map((special, index) => ({
      // A league without matches gives its number to its special bets.
      id: index * 1000 + leagues.findIndex(({ name }) => name === special.league),
      league: leagues.find(({ name }) => name === special.league)!,
      name: special.name,
      start: inPlay,
      end: inPlay,
      special,
    }));
  }

  event(id: number): BettingEvent | undefined {
    const fixture = this.#fixtures.get(id);
    if (fixture) return eventOf(fixture);
    const league = leagues.at(id % 1000);
    return league && isRacing(league)
      ? this.#race(league, Math.floor(id / 1000))
      : this.#specials.find((event) => event.id === id);
  }

  #race(league: League, number: number): BettingEvent {
    const place = leagues.indexOf(league);
    const start = raceStart(league, number, place);
    const own = race(league, number, this.#seed);
    return { id: number * 1000 + place, league, name: own.name, start, end: start + 2 * minute, race: own };
  }

  /** The races of a course that have not begun yet and will within some time. */
  races(league: League, now: number, within: number): BettingEvent[] {
    const races: BettingEvent[] = [];
    let number = raceNumber(league, now);
    for (
      let next = this.#race(league, number);
      next.start < now + within;
      next = this.#race(league, number)
    ) {
      if (next.start > now) races.push(next);
      number += 1;
    }
    return races;
  }

  /** The events of a league that are on after one moment and begin before another. */
  events(league: League, after: number, before: number): BettingEvent[] {
    const own = this.#specials.filter((event) => event.league === league);
    if (own.length) return after < before ? own : [];
    return this.#fixtures.of(league, after, before).map(eventOf);
  }

  /** The markets of an event: all of them, or one with its main line for each wanted type that it has. */
  markets(event: BettingEvent, now: number, types?: readonly number[]): Market[] {
    const { fixture, special } = event;
    if (event.race) return [this.#priced(raceMarket(event, event.race))];
    if (special)
      return !types || types.includes(special.type) ? [this.#priced(specialMarket(event, special))] : [];
    if (!fixture) return [];
    const standing = standingOf(fixture, now);
    return marketsOf(fixture).flatMap((plan, place) => {
      if (types && !types.includes(plan.type)) return [];
      const codes = (plan.lines ?? noLines).codes(fixture, standing);
      return (types ? codes.slice(0, 1) : codes).map((code) =>
        this.#market(fixture, plan, place, code, now, standing),
      );
    });
  }

  /** A result as it is offered now, or nothing when it no longer is. */
  selection(resultId: number, now: number): Selection | undefined {
    const ids = apart(resultId);
    const event = this.event(ids.event);
    if (!event || event.end <= now) return undefined;
    const { fixture, special } = event;
    let market: Market | undefined;
    if (event.race && event.start > now) market = this.#priced(raceMarket(event, event.race));
    else if (special) market = this.#priced(specialMarket(event, special));
    else if (fixture) {
      const standing = standingOf(fixture, now);
      const { plan, place, code } = planOf(fixture, ids.market);
      const open = plan && (plan.lines ?? noLines).codes(fixture, standing).includes(code);
      if (open) market = this.#market(fixture, plan, place, code, now, standing);
    }
    const result = market?.results.find(({ id }) => id === resultId);
    return market && result && { event, market, result };
  }

  /** Whether a result came true; nothing while its event is open. A runner must come in among the first `place`. */
  won(resultId: number, now: number, place = 1): boolean | undefined {
    const ids = apart(resultId);
    const event = this.event(ids.event);
    if (event?.race && event.end <= now) return event.race.finish.indexOf(ids.result) < (place === 1 ? 1 : 3);
    if (!event?.fixture || event.end > now) return undefined;
    const { plan, code } = planOf(event.fixture, ids.market);
    const picks = plan.picks((plan.lines ?? noLines).value(event.fixture, code), event.fixture);
    return picks[ids.result].wins(event.fixture.course);
  }

  /** Whether these runners came in first, in this order or in any; nothing before the race is over. */
  arrived(runners: readonly number[], ordered: boolean, now: number): boolean | undefined {
    const event = this.event(apart(runners[0]).event);
    if (!event?.race || event.end > now) return undefined;
    const first = event.race.finish.slice(0, runners.length);
    const wanted = runners.map((id) => apart(id).result);
    return ordered ? first.join() === wanted.join() : first.every((runner) => wanted.includes(runner));
  }

  startingPrice(runner: number): number {
    const { event, result } = apart(runner);
    return oddsFor(this.event(event)?.race?.runners[result].chance ?? 1);
  }

  #market(
    fixture: Fixture,
    plan: MarketPlan,
    place: number,
    code: number,
    now: number,
    standing?: Standing,
  ): Market {
    const lines = plan.lines ?? noLines;
    const value = lines.value(fixture, code);
    const picks = plan.picks(value, fixture);
    const futures = plan.chance ? [] : this.#futures.of(fixture, now);
    const [home, away] = sidesOf(fixture);
    const chanceOf = (pick: Pick) =>
      plan.chance?.(fixture, pick) ?? futures.filter((course) => pick.wins(course)).length / futures.length;

    const chances = picks.map(chanceOf);
    const id = fixture.id * marketIds + place * linesEach + code;
    // What is certain or out of reach takes no bets: a short market closes, a long one loses the result.
    const settled = (chance: number) => standing !== undefined && (chance === 0 || chance === 1);
    const short = picks.length <= 3;
    const results = picks.map(({ name, order }, index) => ({
      id: id * resultIds + index,
      name: name.replaceAll('#1', home).replaceAll('#2', away),
      odd: oddsFor(chances[index]),
      order: order ?? index,
    }));
    return this.#priced({
      id,
      type: plan.type,
      display: plan.display,
      category: plan.category,
      name: typeof plan.name === 'string' ? plan.name : plan.name(value),
      priority: 1000 - place,
      line: lines.text(value),
      locked: justScored(fixture, standing) || (short && chances.some(settled)),
      results: short ? results : results.filter((_, index) => !settled(chances[index])),
    });
  }

  /** The market with the odds that were set by hand. */
  #priced(market: Market): Market {
    if (!market.results.some(({ id }) => id in this.odds)) return market;
    const results = market.results.map((result) => ({ ...result, odd: this.odds[result.id] || result.odd }));
    return { ...market, results, locked: market.locked || results.some(({ id }) => this.odds[id] === 0) };
  }
}

const eventOf = (fixture: Fixture): BettingEvent => {
  const { id, league, start, end } = fixture;
  return { id, league, name: sidesOf(fixture).join(' - '), start, end, fixture };
};

function specialMarket(event: BettingEvent, special: Special): Market {
  const { type, display, category, market: name, results } = special;
  const id = event.id * marketIds;
  return {
    id,
    type,
    display,
    category,
    name,
    priority: 1000,
    line: '',
    locked: false,
    results: results.map(([result, chance], index) => ({
      id: id * resultIds + index,
      name: result,
      odd: oddsFor(chance),
      order: index,
    })),
  };
}

function raceMarket(event: BettingEvent, { runners }: Race): Market {
  const id = event.id * marketIds;
  const results = runners.map(({ name, chance }, index) => ({
    id: id * resultIds + index,
    name,
    order: index,
    odd: oddsFor(chance),
  }));
  return {
    id,
    type: 1,
    display: 'outrightlist',
    category: 'winner',
    name: 'Ganador',
    priority: 1000,
    line: '',
    locked: false,
    results: results.filter((_, index) => !runners[index].withdrawn),
  };
}
