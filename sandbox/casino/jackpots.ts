import { gameId, games } from './games.ts';
import type { Game } from './games.ts';
import type { ThemeName } from './themes.ts';

/** A jackpot that all games of a few themes feed. */
export interface Jackpot {
  readonly id: number;
  readonly name: string;
  readonly themes: readonly ThemeName[];
  readonly hero: string;
  /** What it begins with, in units of the licence's currency. */
  readonly start: number;
}

export const provider = 'casa';

export const jackpots: readonly Jackpot[] = [
  { id: 1, name: 'Marea de Oro', themes: ['deep', 'sea'], hero: 'anchor', start: 184_250 },
  { id: 2, name: 'Corona de Fuego', themes: ['fire', 'north'], hero: 'crown', start: 46_900 },
  { id: 3, name: 'Gran Fortuna', themes: ['fortune'], hero: 'paid', start: 8_120 },
];

export const feeds = ({ themes }: Jackpot, { theme, kind, jackpot }: Game) =>
  kind === 'slot' && !jackpot && themes.includes(theme);

/** The ids of its games, for phones and for desktops. */
export const gamesOf = (jackpot: Jackpot) =>
  games.filter((game) => feeds(jackpot, game)).flatMap((game) => [gameId(game, true), gameId(game, false)]);

/** Each jackpot has its own pace, and begins anew when it has been won. */
export function amountOf({ id, start }: Jackpot, unit: number, now: number): number {
  const steps = Math.floor(now / (2000 + id * 900)) % 40_000;
  return Math.round((start + steps * 0.37 * id) * unit * 100) / 100;
}
