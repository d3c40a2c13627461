import { parseResultId } from './betting-event.ts';
import type { BettingEvent, Market, Selection } from './betting-event.ts';
import { RaceEvent, SeasonEvent } from './fixed-events.ts';
import { Fixtures } from './fixtures.ts';
import { Futures, oddsFor } from './futures.ts';
import { specials } from './markets/specials.ts';
import { MatchEvent } from './match-event.ts';
import { isRacing, race, raceNumber, raceStart } from './races.ts';
import { leagues } from './tree.ts';
import type { League } from './tree.ts';

const season = 60 * 24 * 60 * 60_000;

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
  readonly #seasons: readonly SeasonEvent[];
  readonly #seed: number;
  /** Odds that somebody has set by hand, by the result's id; 0 closes its market. */
  readonly odds: Record<string, number> = {};

  constructor(seed: number, opened: number) {
    this.#seed = seed;
    const { fixtures, futures } = calendarOf(seed);
    this.#fixtures = fixtures;
    this.#futures = futures;
    this.#seasons = specials.map((special, index) => {
      // An event's number ends in that of its league.
      const place = leagues.findIndex(({ name }) => name === special.league);
      return new SeasonEvent(index * 1000 + place, leagues[place], opened + season, special);
    });
  }

  event(id: number): BettingEvent | undefined {
    const league = leagues.at(id % 1000);
    if (league && isRacing(league)) return this.#race(league, Math.floor(id / 1000));
    const fixture = this.#fixtures.get(id);
    return fixture ? new MatchEvent(fixture, this.#futures) : this.#seasons.find((event) => event.id === id);
  }

  /** The events of a league that are on after one moment and begin before another. */
  events(league: League, after: number, before: number): BettingEvent[] {
    const seasons = this.#seasons.filter((event) => event.league === league);
    if (seasons.length) return after < before ? seasons : [];
    return this.#fixtures.of(league, after, before).map((fixture) => new MatchEvent(fixture, this.#futures));
  }

  /** The races of a course that begin within some time. */
  races(league: League, now: number, within: number): RaceEvent[] {
    const races: RaceEvent[] = [];
    for (let number = raceNumber(league, now); ; number += 1) {
      const next = this.#race(league, number);
      if (next.start >= now + within) return races;
      if (next.start > now) races.push(next);
    }
  }

  #race(league: League, number: number): RaceEvent {
    const place = leagues.indexOf(league);
    const start = raceStart(league, number, place);
    return new RaceEvent(number * 1000 + place, league, start, race(league, number, this.#seed));
  }

  markets(event: BettingEvent, now: number, types?: readonly number[]): Market[] {
    return event.markets(now, types).map((market) => this.#priced(market));
  }

  /** A result as it is offered now, or nothing when it no longer is. */
  selection(id: number, now: number): Selection | undefined {
    const numbers = parseResultId(id);
    const event = this.event(numbers.event);
    if (!event || event.end <= now) return undefined;
    const own = event.market(numbers.market, now);
    const market = own && this.#priced(own);
    const result = market?.results.find((other) => other.id === id);
    return result && market && { event, market, result };
  }

  /** Whether a result came true; nothing while its event is open. */
  won(id: number, now: number, place = 1): boolean | undefined {
    const { event: number, market, result } = parseResultId(id);
    const event = this.event(number);
    return event && event.end <= now ? event.won(market, result, place) : undefined;
  }

  /** Whether these runners came in first, in this order or in any; nothing before the race is over. */
  arrived(runners: readonly number[], ordered: boolean, now: number): boolean | undefined {
    const event = this.event(parseResultId(runners[0]).event);
    if (!event?.race || event.end > now) return undefined;
    const first = event.race.finish.slice(0, runners.length);
    const wanted = runners.map((id) => parseResultId(id).result);
    return ordered ? first.join() === wanted.join() : first.every((runner) => wanted.includes(runner));
  }

  startingPrice(runner: number): number {
    const { event, result } = parseResultId(runner);
    return oddsFor(this.event(event)?.race?.runners[result].chance ?? 1);
  }

  /** The market with the odds that were set by hand. */
  #priced(market: Market): Market {
    if (!market.results.some(({ id }) => id in this.odds)) return market;
    const results = market.results.map((result) => ({ ...result, odd: this.odds[result.id] || result.odd }));
    return { ...market, results, locked: market.locked || results.some(({ id }) => this.odds[id] === 0) };
  }
}
