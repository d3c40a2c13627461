import type { GlobalVars } from '../core/global-vars';
import { get, silently, type ServerRequest } from '../core/http/server-request';
import { flag, number, withDefault, record, Reader, text } from '../core/read';

/** What the customer's running game session has moved, and the limits that he has set for it. */
export interface SlotSessionLimits {
  SessionType: string;
  Active: boolean;
  BetsValue: number;
  WinsValue: number;
  /** What he has won or, below zero, lost. */
  SessionBalanceValue: number;
  AmountUserLimit?: number;
  /** In seconds. */
  TimePlaying: number;
  TimePlayingLimit?: number;
  /** In milliseconds. */
  AdviceIn: number;
}

/** Whether a game may start now. */
export interface SlotSessionCheck {
  /** The kind of the session that is open, or that would be. */
  SessionType?: string;
  CanPlay: boolean;
  /** The customer has played a short while ago: he is reminded of moderation. */
  Less60: boolean;
  DailyLimit: boolean;
  AutoExclusion: boolean;
  /** "OK", a code, or a text for the customer. */
  Reason: string;
}

/** The limits that a customer sets before he plays; times in minutes. */
export interface SlotSessionConfig {
  amountLimit: number;
  timeLimit: number;
  adviceIn: number;
  sessionAccessIn: number;
}

/** Why the customer comes back from a game, as its page has told. */
export interface GameReturn {
  reason?: string;
  sessId?: string;
  gameId?: string;
}

/** How the servers of the games name one. */
export interface GameKey {
  readonly ProviderId: string;
  readonly GameId: string;
}

const readLimits = record<SlotSessionLimits>({
  SessionType: withDefault(text, ''),
  Active: withDefault(flag, false),
  BetsValue: withDefault(number, 0),
  WinsValue: withDefault(number, 0),
  SessionBalanceValue: withDefault(number, 0),
  AmountUserLimit: number,
  TimePlaying: withDefault(number, 0),
  TimePlayingLimit: number,
  AdviceIn: withDefault(number, 0),
});

/** An empty answer is none. */
const ifAny =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  (sent) =>
    sent ? read(sent) : undefined;

const readCheck = ifAny(
  record<SlotSessionCheck>({
    SessionType: text,
    CanPlay: withDefault(flag, false),
    Less60: withDefault(flag, false),
    DailyLimit: withDefault(flag, false),
    AutoExclusion: withDefault(flag, false),
    Reason: withDefault(text, ''),
  }),
);

const readAddress: Reader<string> = (sent) => (typeof sent === 'string' ? sent : '');

/** Also for who leaves because his session with the operator is over: he has been told so. */
const forWhoLeaves = <Reply>(request: ServerRequest<Reply>): ServerRequest<Reply> => ({
  ...silently(request),
  background: true,
  isSessionCheck: true,
});

export const closeSession = (playerName: string | null | undefined) =>
  forWhoLeaves(get('reports', 'SlotsGames/closeSession', { playerName }));
export const sessionLimits = (identifier: string | null | undefined) =>
  silently(get('reports', 'SlotGames/SessionLimits', { identifier }, readLimits));
export const lastLimits = (identifier: string | null | undefined) => forWhoLeaves(sessionLimits(identifier));

export const checkSession =
  (isCasinoGame: boolean) =>
  ({ user }: GlobalVars) =>
    get('reports', 'SlotsGames/CheckSession', { playerName: user.username, isCasinoGame }, readCheck);

export const createSession =
  ({ ProviderId, GameId }: GameKey, config: SlotSessionConfig) =>
  ({ user, Idioma, isMobile }: GlobalVars) =>
    get<{ CanPlay?: boolean } | null>('reports', 'SlotsGames/CreateSession', {
      languageCode: Idioma,
      playerName: user.username,
      providerId: ProviderId,
      gameId: GameId,
      ...config,
      mobile: isMobile,
    });

/** Tells the server that the customer is back from a game. */
export const userState = (userId: string | null | undefined, { reason, sessId, gameId }: GameReturn) =>
  get('reports', 'SlotsGames/UserState', { userId, reason, sessionId: sessId, gameId });

const addressQuery = ({ ProviderId, GameId }: GameKey, { user, isMobile }: GlobalVars) => ({
  playerName: user.username,
  providerId: ProviderId,
  gameId: GameId,
  mobile: isMobile,
});

/** Where the game is played; empty when it can't be now. */
export const slotGameAddress = (game: GameKey) => (state: GlobalVars) =>
  get('reports', 'SlotsGames/GetGameUrl', addressQuery(game, state), readAddress);
export const casinoGameAddress = (game: GameKey) => (state: GlobalVars) =>
  get('reports', 'CasinoGames/GetGameUrl', addressQuery(game, state), readAddress);
