import { Random } from '../random.ts';
import { gameId, games } from './games.ts';
import type { Game } from './games.ts';

/** The number of past results that a table sends. */
const resultCount = 14;

const tables = games.filter(({ live }) => live);
/** The last table is always closed. */
export const openTables = tables.slice(0, -1);

const limits = [
  [1, 5000],
  [0.5, 1000],
  [0.2, 500],
  [5, 10_000],
  [1, 2000],
] as const;

export const limitsOf = (table: Game, unit: number) =>
  limits[tables.indexOf(table) % limits.length].map((limit) => limit * unit);

const roundOf = ({ number }: Game, now: number) => Math.floor(now / (9000 + (number % 5) * 1300));

/** The past results of a roulette table, the latest first. */
export function lastNumbers(table: Game, now: number): number[] {
  const round = roundOf(table, now);
  return Array.from({ length: resultCount }, (_, back) =>
    new Random(table.number, round - back).between(0, 36),
  );
}

export function playersAt(table: Game, now: number): number {
  const crowd = 40 + (table.number % 7) * 35;
  return crowd + new Random(table.number, Math.floor(now / 4000)).between(-6, 6);
}

/** The fields that are part of every message of a table. */
export const messageFields = (table: Game, now: number) => ({
  MobileGameId: gameId(table, true),
  PcGameId: gameId(table, false),
  UnixUtcTimeStamp: Math.floor(now / 1000),
});
