import { roundToCents } from '../money.ts';
import { gameOf, miniRoulette } from './games.ts';

const minute = 60_000;

interface Rounds {
  readonly rounds: { game: number; bet: number; win: number }[];
}

/** A slots session with the limits that the customer has set. Times are in milliseconds. */
export interface GameSession extends Rounds {
  readonly startedAt: number;
  readonly initialBalance: number;
  readonly timeLimit: number;
  readonly amountLimit: number;
  /** The interval at which the customer is reminded of the time played. */
  readonly reminderInterval: number;
  /** The time after the end of the session in which the customer can't start another. */
  readonly breakTime: number;
  endedAt?: number;
  finalBalance?: number;
}

/** The part of a customer that the casino needs. */
export interface Gambler {
  balance: number;
  /** The game sessions, the latest last. */
  gameSessions: GameSession[];
  /** The numbers of the games played, the latest first. */
  playedGames: number[];
  /** The customer's points in each slot tournament, by its number. */
  tournamentPoints: Partial<Record<number, number>>;
  /** The ids of the jackpots that the customer has joined, in licences where that is needed. */
  joinedJackpots: number[];
  /** True while the customer plays the mini roulette, which needs no session. */
  playsMiniGame?: boolean;
  /** The open session at a table, which has no limits. It begins when the customer opens the table. */
  tableSession?: Rounds;
}

const sum = (session: Rounds, what: 'bet' | 'win') =>
  roundToCents(session.rounds.reduce((total, round) => total + round[what], 0));

export const betsOf = (session: Rounds) => sum(session, 'bet');
export const winsOf = (session: Rounds) => sum(session, 'win');

/** The customer's net loss in a session; negative for a gain. */
export const lossOf = (session: Rounds) => roundToCents(betsOf(session) - winsOf(session));

/** The total stakes and winnings of each game in a session. */
export function totalsByGame({ rounds }: GameSession): { bet: number; win: number }[] {
  const byGame = Map.groupBy(rounds, ({ game }) => game);
  const sum = (values: readonly number[]) => roundToCents(values.reduce((total, value) => total + value, 0));
  return [...byGame.values()].map((own) => ({
    bet: sum(own.map(({ bet }) => bet)),
    win: sum(own.map(({ win }) => win)),
  }));
}

/** The session that has not been closed yet. */
export function openSession({ gameSessions }: Gambler): GameSession | undefined {
  const latest = gameSessions.at(-1);
  return latest?.endedAt === undefined ? latest : undefined;
}

/** True when a limit is reached: no more bets are accepted, but the session stays open until the customer closes it. */
export const isOver = (session: GameSession, now: number) =>
  now - session.startedAt >= session.timeLimit || lossOf(session) >= session.amountLimit;

export function closeSession(gambler: Gambler, now: number): void {
  gambler.playsMiniGame = false;
  gambler.tableSession = undefined;
  const session = openSession(gambler);
  if (session) Object.assign(session, { endedAt: now, finalBalance: gambler.balance });
}

interface SessionSettings {
  /** The times are in minutes, as the form sends them. */
  readonly timeLimit: number;
  readonly adviceIn: number;
  readonly sessionAccessIn: number;
  readonly amountLimit: number;
}

/**
 * Starts a session; returns false when the limits are not valid, or another session is not allowed yet. An open session
 * can only be replaced before its first bet, for example when the game's window was blocked, or when a limit is reached.
 */
export function beginSession(gambler: Gambler, settings: SessionSettings, now: number): boolean {
  const { timeLimit, adviceIn, sessionAccessIn, amountLimit } = settings;
  if (!(timeLimit > 0 && amountLimit > 0) || isRestricted(gambler, now)) return false;
  const open = openSession(gambler);
  if (open?.rounds.length && !isOver(open, now)) return false;
  closeSession(gambler, now);
  gambler.gameSessions.push({
    startedAt: now,
    initialBalance: gambler.balance,
    timeLimit: timeLimit * minute,
    amountLimit,
    reminderInterval: adviceIn * minute,
    breakTime: sessionAccessIn * minute,
    rounds: [],
  });
  return true;
}

/** True while the customer has excluded himself from slots after his last session. */
export function isRestricted({ gameSessions }: Gambler, now: number): boolean {
  const { endedAt, breakTime } = gameSessions.at(-1) ?? {};
  return endedAt !== undefined && now < endedAt + breakTime!;
}

/** Table games don't count towards the limits of a session. */
export const needsSession = (id: string) => ['slot', 'bingo'].includes(gameOf(id)?.kind ?? '');

/** The reason why a stake is not accepted, if any. */
export function refusal(gambler: Gambler, game: string, stake: number, now: number): string | undefined {
  if (!(stake > 0) || stake > gambler.balance) return 'No tienes saldo suficiente para esta apuesta.';
  if (gameOf(game) === miniRoulette) return undefined;
  if (!needsSession(game)) return gambler.tableSession ? undefined : 'Tu sesión ha terminado.';
  const session = openSession(gambler);
  if (!session || isOver(session, now)) return 'Tu sesión ha terminado.';
  const left = roundToCents(session.amountLimit - lossOf(session));
  return stake > left ? `Solo te quedan ${left} de tu límite de gasto.` : undefined;
}

/** Charges a stake and pays the winnings. */
export function settleRound(gambler: Gambler, id: string, bet: number, win: number): void {
  const { number } = gameOf(id)!;
  gambler.balance = roundToCents(gambler.balance - bet + win);
  gambler.playedGames = [number, ...gambler.playedGames.filter((other) => other !== number)];
  const session = needsSession(id) ? openSession(gambler) : gambler.tableSession;
  session?.rounds.push({ game: number, bet, win });
}
