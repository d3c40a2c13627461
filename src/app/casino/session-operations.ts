import type { GlobalVars } from '../core/global-vars';
import { get, silently, type ServerRequest } from '../core/http/server-request';
import { flag, number, withDefault, record, Reader, text } from '../core/read';

/** The figures of the customer's current game session, and the limits that the customer has set for it. */
export interface SlotSessionLimits {
  SessionType: string;
  Active: boolean;
  BetsValue: number;
  WinsValue: number;
  /** Winnings minus stakes; negative after a loss. */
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
  /** The kind of the open session or, if there is none, of the one that the game would need. */
  SessionType?: string;
  CanPlay: boolean;
  /** The customer has played a short while ago, and first gets a notice on responsible gaming. */
  Less60: boolean;
  DailyLimit: boolean;
  AutoExclusion: boolean;
  /** "OK", a code, or a text for the customer. */
  Reason: string;
}

/** The limits that the customer sets before a session; times in minutes. */
export interface SlotSessionConfig {
  amountLimit: number;
  timeLimit: number;
  adviceIn: number;
  sessionAccessIn: number;
}

/** Why the customer has returned from a game, as reported by the game's page. */
export interface GameReturn {
  reason?: string;
  sessId?: string;
  gameId?: string;
}

/** Identifies a game at the game servers. */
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

/** Reads an empty reply as undefined. */
const orUndefined =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  (sent) =>
    sent ? read(sent) : undefined;

const readCheck = orUndefined(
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

/** Suppresses messages about failures and an expired login, which may be the reason for the logout. */
const duringLogout = <Reply>(request: ServerRequest<Reply>): ServerRequest<Reply> => ({
  ...silently(request),
  background: true,
  isSessionCheck: true,
});

export const closeSession = (playerName: string | null | undefined) =>
  duringLogout(get('reports', 'SlotsGames/closeSession', { playerName }));
export const sessionLimits = (identifier: string | null | undefined) =>
  silently(get('reports', 'SlotGames/SessionLimits', { identifier }, readLimits));
export const limitsAtLogout = (identifier: string | null | undefined) =>
  duringLogout(sessionLimits(identifier));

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

/** Reports to the server that the customer is back from a game. */
export const userState = (userId: string | null | undefined, { reason, sessId, gameId }: GameReturn) =>
  get('reports', 'SlotsGames/UserState', { userId, reason, sessionId: sessId, gameId });

const addressQuery = ({ ProviderId, GameId }: GameKey, { user, isMobile }: GlobalVars) => ({
  playerName: user.username,
  providerId: ProviderId,
  gameId: GameId,
  mobile: isMobile,
});

/** The address of the game. Empty when the game is not available now. */
export const slotGameAddress = (game: GameKey) => (state: GlobalVars) =>
  get('reports', 'SlotsGames/GetGameUrl', addressQuery(game, state), readAddress);
export const casinoGameAddress = (game: GameKey) => (state: GlobalVars) =>
  get('reports', 'CasinoGames/GetGameUrl', addressQuery(game, state), readAddress);
