import { parseResultId } from './betting-event.ts';
import type { BettingEvent, Market, Selection } from './betting-event.ts';
import { RaceEvent, SeasonEvent } from './fixed-events.ts';
import { Fixtures } from './fixtures.ts';
import { specials } from './markets/specials.ts';
import { MatchEvent } from './match-event.ts';
import { isRacing, race, raceNumber, raceStart } from './races.ts';
import { Simulations, oddsFor } from './simulations.ts';
import { leagues } from './tree.ts';
import type { League } from './tree.ts';

const season = 60 * 24 * 60 * 60_000;

/** The calendar and the simulations depend only on the seed, so worlds with the same seed share them. */
const calendars = new Map<number, { fixtures: Fixtures; simulations: Simulations }>();
function calendarOf(seed: number) {
  const calendar = calendars.get(seed) ?? { fixtures: new Fixtures(seed), simulations: new Simulations() };
  calendars.set(seed, calendar);
  return calendar;
}

/** All events on offer with their markets and odds. */
export class Offer {
  readonly #fixtures: Fixtures;
  readonly #simulations: Simulations;
  readonly #seasons: readonly SeasonEvent[];
  readonly #seed: number;
  /** Odds set through the control API, by result id; 0 closes the market. */
  readonly odds: Record<string, number> = {};

  constructor(seed: number, opened: number) {
    this.#seed = seed;
    const { fixtures, simulations } = calendarOf(seed);
    this.#fixtures = fixtures;
    this.#simulations = simulations;
    this.#seasons = specials.map((special, index) => {
      // The last three digits of an event's id are the index of its league.
      const leagueIndex = leagues.findIndex(({ name }) => name === special.league);
      return new SeasonEvent(index * 1000 + leagueIndex, leagues[leagueIndex], opened + season, special);
    });
  }

  event(id: number): BettingEvent | undefined {
    const league = leagues.at(id % 1000);
    if (league && isRacing(league)) return this.#race(league, Math.floor(id / 1000));
    const fixture = this.#fixtures.get(id);
    return fixture
      ? new MatchEvent(fixture, this.#simulations)
      : this.#seasons.find((event) => event.id === id);
  }

  /** The events of a league that end after `after` and start before `before`. */
  events(league: League, after: number, before: number): BettingEvent[] {
    const seasons = this.#seasons.filter((event) => event.league === league);
    if (seasons.length) return after < before ? seasons : [];
    return this.#fixtures
      .of(league, after, before)
      .map((fixture) => new MatchEvent(fixture, this.#simulations));
  }

  /** The races at a racecourse that start within a time. */
  races(league: League, now: number, within: number): RaceEvent[] {
    const races: RaceEvent[] = [];
    for (let number = raceNumber(league, now); ; number += 1) {
      const next = this.#race(league, number);
      if (next.start >= now + within) return races;
      if (next.start > now) races.push(next);
    }
  }

  #race(league: League, number: number): RaceEvent {
    const leagueIndex = leagues.indexOf(league);
    const start = raceStart(league, number, leagueIndex);
    return new RaceEvent(number * 1000 + leagueIndex, league, start, race(league, number, this.#seed));
  }

  markets(event: BettingEvent, now: number, types?: readonly number[]): Market[] {
    return event.markets(now, types).map((market) => this.#withManualOdds(market));
  }

  /** A result with its current odds; undefined when it is no longer on offer. */
  selection(id: number, now: number): Selection | undefined {
    const numbers = parseResultId(id);
    const event = this.event(numbers.event);
    if (!event || event.end <= now) return undefined;
    const own = event.market(numbers.market, now);
    const market = own && this.#withManualOdds(own);
    const result = market?.results.find((other) => other.id === id);
    return result && market && { event, market, result };
  }

  /** Whether a result has won; undefined until its event is over. */
  won(id: number, now: number, place = 1): boolean | undefined {
    const { event: number, market, result } = parseResultId(id);
    const event = this.event(number);
    return event && event.end <= now ? event.won(market, result, place) : undefined;
  }

  /** Whether these runners finished first, in this order or in any; undefined until the race is over. */
  finishedFirst(runners: readonly number[], ordered: boolean, now: number): boolean | undefined {
    const event = this.event(parseResultId(runners[0]).event);
    if (!event?.race || event.end > now) return undefined;
    const first = event.race.finish.slice(0, runners.length);
    const runnerIndices = runners.map((id) => parseResultId(id).result);
    return ordered
      ? first.join() === runnerIndices.join()
      : first.every((runner) => runnerIndices.includes(runner));
  }

  startingPrice(runner: number): number {
    const { event, result } = parseResultId(runner);
    return oddsFor(this.event(event)?.race?.runners[result].chance ?? 1);
  }

  /** Applies the odds that were set through the control API. */
  #withManualOdds(market: Market): Market {
    if (!market.results.some(({ id }) => id in this.odds)) return market;
    const results = market.results.map((result) => ({ ...result, odd: this.odds[result.id] || result.odd }));
    return { ...market, results, locked: market.locked || results.some(({ id }) => this.odds[id] === 0) };
  }
}
