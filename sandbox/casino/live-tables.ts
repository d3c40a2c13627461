import { Random } from '../random.ts';
import { gameId, games } from './games.ts';
import type { Game } from './games.ts';

/** How many results a table tells. */
const known = 14;

const tables = games.filter(({ live }) => live);
/** One of them has a day off. */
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

/** What the ball has fallen on, the latest first. */
export function lastNumbers(table: Game, now: number): number[] {
  const round = roundOf(table, now);
  return Array.from({ length: known }, (_, back) => new Random(table.number, round - back).between(0, 36));
}

export function playersAt(table: Game, now: number): number {
  const crowd = 40 + (table.number % 7) * 35;
  return crowd + new Random(table.number, Math.floor(now / 4000)).between(-6, 6);
}

/** What a table says in each of its messages. */
export const tableNow = (table: Game, now: number) => ({
  MobileGameId: gameId(table, true),
  PcGameId: gameId(table, false),
  UnixUtcTimeStamp: Math.floor(now / 1000),
});
