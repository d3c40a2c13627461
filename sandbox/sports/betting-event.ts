import type { Fixture } from './fixtures.ts';
import type { categories } from './markets/market-plan.ts';
import type { Race } from './races.ts';
import type { League } from './tree.ts';

export interface Odds {
  readonly id: number;
  readonly name: string;
  readonly odd: number;
  /** Its place in the market, which also tells what it bets on. */
  readonly order: number;
}

export interface Market {
  readonly id: number;
  readonly type: number;
  readonly name: string;
  /** How its results are laid out. */
  readonly display: string;
  readonly category: keyof typeof categories;
  /** Higher ones stand first. */
  readonly priority: number;
  readonly line: string;
  /** Nobody can bet on it for the moment. */
  readonly locked: boolean;
  readonly results: readonly Odds[];
}

/** Something to bet on: a match, a race, or how a season ends. */
export interface BettingEvent {
  readonly id: number;
  readonly league: League;
  readonly name: string;
  readonly start: number;
  readonly end: number;
  readonly fixture?: Fixture;
  readonly race?: Race;
  /** All markets on offer, or one with its main line for each wanted type that there is. */
  markets(now: number, types?: readonly number[]): Market[];
  /** One market by its number within the event; nothing when it is not on offer. */
  market(number: number, now: number): Market | undefined;
  /** Whether a result of a market came true, once the event is over. `place` is for runners: 2 pays the first three. */
  won(market: number, result: number, place: number): boolean;
}

/** A result with everything around it. */
export interface Selection {
  readonly event: BettingEvent;
  readonly market: Market;
  readonly result: Odds;
}

/** Ids hold one another: an event's number, then 4 digits for its market, then 2 for the result. */
const marketIds = 10_000;
const resultIds = 100;

export const marketId = (event: number, number: number) => event * marketIds + number;
export const resultId = (market: number, index: number) => market * resultIds + index;

export function parseResultId(result: number) {
  const market = Math.floor(result / resultIds);
  return { event: Math.floor(market / marketIds), market: market % marketIds, result: result % resultIds };
}
