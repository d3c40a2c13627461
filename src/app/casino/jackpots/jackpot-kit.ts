import { pageScripts } from '../../core/page-scripts';

/** What the kit tells of a pot. */
export interface PotEvent {
  jackpotPotState?: { potId: string; progressive: number };
}

/** A player has joined a jackpot, under the game that stands for it, or left it. */
export interface OptEvent {
  playerOptState: { gameId: string; gameName: string; playerId: string };
}

type KitEvent = 'WIN_EVENT' | 'POT_STATE_CHANGED_EVENT' | 'OPT_IN_EVENT' | 'OPT_OUT_EVENT';

interface KitSettings {
  operatorId: string;
  baseServiceUrl: string;
  loginAnonymousPlayer: () => Promise<unknown>;
  loginAuthenticatedPlayer: () => Promise<unknown>;
}

/** A connection to the servers of the jackpots' vendor. */
export interface JackpotKit {
  connect(player: { playerId?: string; currency: string }): Promise<unknown>;
  startGamesFeed(feed: { games: { gameId: string }[]; gamesMode: unknown }): Promise<unknown>;
  events: { on(event: unknown, listener: (event: never) => void): void };
  player: {
    optInPlayerToJackpotGame(gameId: string): Promise<unknown>;
    optOutPlayerToJackpotGame(gameId: string): Promise<unknown>;
  };
}

/** What the vendor's script offers. */
export interface JackpotKitScript {
  SdkCoreManager: new (settings: KitSettings) => JackpotKit;
  constants: { events: Record<KitEvent, unknown>; gamesMode: { LOBBY: unknown } };
}

export const jackpotKitScript = () => (pageScripts as { BlueRibbon?: JackpotKitScript }).BlueRibbon;
