import { pageScripts } from '../../core/page-scripts';

/** The SDK's message about the amount of a pot. */
export interface PotEvent {
  jackpotPotState?: { potId: string; progressive: number };
}

/** A player has joined or left a jackpot. `gameId` is the game that identifies the jackpot. */
export interface OptEvent {
  playerOptState: { gameId: string; gameName: string; playerId: string };
}

type SdkEvent = 'WIN_EVENT' | 'POT_STATE_CHANGED_EVENT' | 'OPT_IN_EVENT' | 'OPT_OUT_EVENT';

interface SdkSettings {
  operatorId: string;
  baseServiceUrl: string;
  loginAnonymousPlayer: () => Promise<unknown>;
  loginAuthenticatedPlayer: () => Promise<unknown>;
}

/** A connection to the servers of the jackpots' vendor. */
export interface JackpotSdk {
  connect(player: { playerId?: string; currency: string }): Promise<unknown>;
  startGamesFeed(feed: { games: { gameId: string }[]; gamesMode: unknown }): Promise<unknown>;
  events: { on(event: unknown, listener: (event: never) => void): void };
  player: {
    optInPlayerToJackpotGame(gameId: string): Promise<unknown>;
    optOutPlayerToJackpotGame(gameId: string): Promise<unknown>;
  };
}

/** The global object of the vendor's script. */
export interface JackpotSdkScript {
  SdkCoreManager: new (settings: SdkSettings) => JackpotSdk;
  constants: { events: Record<SdkEvent, unknown>; gamesMode: { LOBBY: unknown } };
}

export const jackpotSdkScript = () => (pageScripts as { BlueRibbon?: JackpotSdkScript }).BlueRibbon;
