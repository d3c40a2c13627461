import { roundToCents } from '../money.ts';
import { gameOf } from './games.ts';

const minute = 60_000;

/** A time of play with the limits that the customer has set for it. Amounts are money, times milliseconds. */
export interface GameSession {
  readonly startedAt: number;
  readonly initialBalance: number;
  readonly timeLimit: number;
  readonly amountLimit: number;
  /** How often the customer wants to be told how long he plays. */
  readonly adviceIn: number;
  /** So long he keeps himself from slots once it has ended. */
  readonly restriction: number;
  readonly rounds: { game: number; bet: number; win: number }[];
  endedAt?: number;
  finalBalance?: number;
}

/** A customer, as far as the casino is concerned. */
export interface Gambler {
  balance: number;
  /** The latest last. */
  gameSessions: GameSession[];
  /** The numbers of the games played, the latest first. */
  playedGames: number[];
  /** What he has scored in each slot tournament, by its number. */
  tournamentPoints: Partial<Record<number, number>>;
  /** The jackpots that he takes part in, where customers join them. */
  joinedJackpots: number[];
  /** Plays the small roulette, which needs no limits. */
  playsMiniGame?: boolean;
}

const sum = (session: GameSession, what: 'bet' | 'win') =>
  roundToCents(session.rounds.reduce((total, round) => total + round[what], 0));

export const betsOf = (session: GameSession) => sum(session, 'bet');
export const winsOf = (session: GameSession) => sum(session, 'win');

/** What the customer has lost so far; a gain is less than nothing. */
export const lossOf = (session: GameSession) => roundToCents(betsOf(session) - winsOf(session));

/** The games of a session with all that was staked and won in each. */
export function playedIn({ rounds }: GameSession): { bet: number; win: number }[] {
  const byGame = Map.groupBy(rounds, ({ game }) => game);
  const sum = (values: readonly number[]) => roundToCents(values.reduce((total, value) => total + value, 0));
  return [...byGame.values()].map((own) => ({
    bet: sum(own.map(({ bet }) => bet)),
    win: sum(own.map(({ win }) => win)),
  }));
}

/** The session that nobody has closed yet. */
export function openSession({ gameSessions }: Gambler): GameSession | undefined {
  const latest = gameSessions.at(-1);
  return latest?.endedAt === undefined ? latest : undefined;
}

/** No further round is taken, though the customer has yet to read how it went. */
export const isOver = (session: GameSession, now: number) =>
  now - session.startedAt >= session.timeLimit || lossOf(session) >= session.amountLimit;

export function closeSession(gambler: Gambler, now: number): void {
  gambler.playsMiniGame = false;
  const session = openSession(gambler);
  if (session) Object.assign(session, { endedAt: now, finalBalance: gambler.balance });
}

interface Wish {
  /** In minutes, as the form sends them. */
  readonly timeLimit: number;
  readonly adviceIn: number;
  readonly sessionAccessIn: number;
  readonly amountLimit: number;
}

/** Whether the customer's choice makes a session. */
export function beginSession(gambler: Gambler, wish: Wish, now: number): boolean {
  const { timeLimit, adviceIn, sessionAccessIn, amountLimit } = wish;
  if (!(timeLimit > 0 && amountLimit > 0) || isRestricted(gambler, now)) return false;
  closeSession(gambler, now);
  gambler.gameSessions.push({
    startedAt: now,
    initialBalance: gambler.balance,
    timeLimit: timeLimit * minute,
    amountLimit,
    adviceIn: adviceIn * minute,
    restriction: sessionAccessIn * minute,
    rounds: [],
  });
  return true;
}

/** The customer has kept himself from slots for a while after his last session. */
export function isRestricted({ gameSessions }: Gambler, now: number): boolean {
  const { endedAt, restriction } = gameSessions.at(-1) ?? {};
  return endedAt !== undefined && now < endedAt + restriction!;
}

/** Tables are played without one, and count towards no limit. */
export const needsSession = (id: string) => ['slot', 'bingo'].includes(gameOf(id)?.kind ?? '');

/** Why a stake is not taken, if so. */
export function refusal(gambler: Gambler, game: string, stake: number, now: number): string | undefined {
  if (!(stake > 0) || stake > gambler.balance) return 'No tienes saldo suficiente para esta apuesta.';
  if (!needsSession(game)) return undefined;
  const session = openSession(gambler);
  if (!session || isOver(session, now)) return 'Tu sesión ha terminado.';
  const left = roundToCents(session.amountLimit - lossOf(session));
  return stake > left ? `Solo te quedan ${left} de tu límite de gasto.` : undefined;
}

/** Takes a stake and pays what it has won. */
export function settleRound(gambler: Gambler, id: string, bet: number, win: number): void {
  const { number } = gameOf(id)!;
  gambler.balance = roundToCents(gambler.balance - bet + win);
  gambler.playedGames = [number, ...gambler.playedGames.filter((other) => other !== number)];
  if (needsSession(id)) openSession(gambler)?.rounds.push({ game: number, bet, win });
}
