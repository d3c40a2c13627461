/*
 * Implements betting events that offer one market with constant chances: the outcome of a season
 * and a race. The base class answers queries for markets by calling `only()`, which each subclass
 * builds from its own source with the help of `marketWith`. The market is built anew for each
 * query, with ids that depend on the event and the position of a result.
 */
import { marketId, resultId } from './betting-event.ts';
import type { BettingEvent, Market } from './betting-event.ts';
import type { Special } from './markets/specials.ts';
import type { Race } from './races.ts';
import { oddsFor } from './simulations.ts';
import type { League } from './tree.ts';

/** An event with a single market, whose odds never change. */
abstract class FixedEvent implements BettingEvent {
  readonly id: number;
  readonly league: League;
  readonly name: string;
  readonly start: number;
  abstract readonly end: number;

  constructor(id: number, league: League, name: string, start: number) {
    this.id = id;
    this.league = league;
    this.name = name;
    this.start = start;
  }

  markets(_now: number, types?: readonly number[]): Market[] {
    const singleMarket = this.only();
    return !types || types.includes(singleMarket.type) ? [singleMarket] : [];
  }

  market(_number: number, now: number): Market | undefined {
    // Bets close at the start. The number is ignored because there is just one market.
    return now < this.start ? this.only() : undefined;
  }

  abstract won(market: number, result: number, place: number): boolean;
  protected abstract only(): Market;

  protected marketWith(results: readonly (readonly [name: string, chance: number])[]) {
    // The single market has number 0. Event 12 gets market id 120000, and its results get
    // 12000000, 12000001 and so on.
    const id = marketId(this.id, 0);
    return {
      id,
      priority: 1000,
      line: '',
      locked: false,
      results: results.map(([name, chance], index) => ({
        id: resultId(id, index),
        name,
        odd: oddsFor(chance),
        order: index,
      })),
    };
  }
}

/** The outcome of a season. The season does not end while the simulation runs. */
export class SeasonEvent extends FixedEvent {
  readonly end = Infinity;
  readonly #special: Special;

  constructor(id: number, league: League, start: number, special: Special) {
    super(id, league, special.name, start);
    this.#special = special;
  }

  won(): boolean {
    return false;
  }

  protected only(): Market {
    const { type, display, category, market: name, results } = this.#special;
    return { ...this.marketWith(results), type, display, category, name };
  }
}

export class RaceEvent extends FixedEvent {
  readonly end: number;
  readonly race: Race;

  constructor(id: number, league: League, start: number, race: Race) {
    super(id, league, race.name, start);
    this.end = start + 2 * 60_000;
    this.race = race;
  }

  won(_market: number, runner: number, place: number): boolean {
    return this.race.finish.indexOf(runner) < (place === 1 ? 1 : 3);
  }

  protected only(): Market {
    const { runners } = this.race;
    const market = this.marketWith(runners.map(({ name, chance }) => [name, chance]));
    // Withdrawn runners are removed after the ids are assigned. If the second of three withdraws,
    // the others keep the orders 0 and 2, which still match their positions in `runners`.
    const results = market.results.filter(({ order }) => !runners[order].withdrawn);
    return { ...market, results, type: 1, display: 'outrightlist', category: 'winner', name: 'Ganador' };
  }
}
