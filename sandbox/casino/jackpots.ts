import { gameId, games } from './games.ts';
import type { Game } from './games.ts';
import type { ThemeName } from './themes.ts';

/** A jackpot to which all slots of a few themes contribute. */
export interface Jackpot {
  readonly id: number;
  readonly name: string;
  readonly themes: readonly ThemeName[];
  readonly icon: string;
  /** The initial amount, in units of the licence's currency. */
  readonly start: number;
}

export const provider = 'casa';

export const jackpots: readonly Jackpot[] = [
  { id: 1, name: 'Marea de Oro', themes: ['deep', 'sea'], icon: 'anchor', start: 184_250 },
  { id: 2, name: 'Corona de Fuego', themes: ['fire', 'north'], icon: 'crown', start: 46_900 },
  { id: 3, name: 'Gran Fortuna', themes: ['fortune'], icon: 'paid', start: 8_120 },
];

export const feeds = ({ themes }: Jackpot, { theme, kind, jackpot }: Game) =>
  kind === 'slot' && !jackpot && themes.includes(theme);

/** The ids of all versions of the games that contribute to a jackpot. */
export const gamesOf = (jackpot: Jackpot) =>
  games.filter((game) => feeds(jackpot, game)).flatMap((game) => [gameId(game, true), gameId(game, false)]);

/** The current amount. Each jackpot grows at its own rate, and restarts after a day or more. */
export function amountOf({ id, start }: Jackpot, unit: number, now: number): number {
  const steps = Math.floor(now / (2000 + id * 900)) % 40_000;
  return Math.round((start + steps * 0.37 * id) * unit * 100) / 100;
}
