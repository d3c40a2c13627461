import type { Fixture } from './fixtures.ts';
import type { categories } from './markets/market-plan.ts';
import type { Race } from './races.ts';
import type { League } from './tree.ts';

export interface Odds {
  readonly id: number;
  readonly name: string;
  readonly odd: number;
  /** The position in the market. The application also recognises the kind of result by it. */
  readonly order: number;
}

export interface Market {
  readonly id: number;
  readonly type: number;
  readonly name: string;
  /** The layout in which the application shows the results. */
  readonly display: string;
  readonly category: keyof typeof categories;
  /** Markets with a higher priority are listed first. */
  readonly priority: number;
  readonly line: string;
  /** True while the market is closed for bets. */
  readonly locked: boolean;
  readonly results: readonly Odds[];
}

/** Anything that can be bet on: a match, a race or the outcome of a season. */
export interface BettingEvent {
  readonly id: number;
  readonly league: League;
  readonly name: string;
  readonly start: number;
  readonly end: number;
  readonly fixture?: Fixture;
  readonly race?: Race;
  /** All markets on offer. With `types`, only the main line of each of these types. */
  markets(now: number, types?: readonly number[]): Market[];
  /** A market by its number within the event; undefined when it is not on offer. */
  market(number: number, now: number): Market | undefined;
  /** Whether a result has won, once the event is over. For runners, `place` 2 pays the first three. */
  won(market: number, result: number, place: number): boolean;
}

/** A result with its market and event. */
export interface Selection {
  readonly event: BettingEvent;
  readonly market: Market;
  readonly result: Odds;
}

/** The id of a result consists of the number of the event, 4 digits for the market, and 2 for the result. */
const marketIds = 10_000;
const resultIds = 100;

export const marketId = (event: number, number: number) => event * marketIds + number;
export const resultId = (market: number, index: number) => market * resultIds + index;

export function parseResultId(result: number) {
  const market = Math.floor(result / resultIds);
  return { event: Math.floor(market / marketIds), market: market % marketIds, result: result % resultIds };
}
