import { flag, list, optional, number, withDefault, record, text } from '../core/read';
import { reactive } from '../core/reactive';

interface CasinoGameRecord {
  GameId: string;
  /** Begins with a prefix for its provider, which `slotName` removes. */
  Name: string;
  /** The kind of game and the device, such as "SlotMobile" or "RoulettePC". */
  GameType: string;
  ProviderId: string;
  DemoUrl?: string;
  DemoMobileUrl?: string;
  HasDemo: boolean;
  /** Has a jackpot of its own, whose displayed amount grows by a cent per second. */
  Jackpot: boolean;
  JackpotAmount: number;
  /** "Roulette" for a live table. */
  Client?: string;
  Description: string;
}

/** The jackpot of a game. The fields are reactive, so that an update renders only the amounts on the tiles. */
class GameJackpot {
  @reactive accessor JackpotAmount = 0;
  /** Set when the game contributes to a jackpot that several games share. */
  @reactive accessor JackpotId: string | undefined;
  @reactive accessor JackpotProvider: string | undefined;
}

/** A game of the catalogue. All lobby entries of the game share this object. */
export type CasinoGame = CasinoGameRecord & GameJackpot;

interface LobbyGameRecord {
  GameId: string;
  GameName: string;
  GameLobbyGroupType: string;
  GameGroupName: string;
  GameLobbyGroupId: string;
  FilterIcon?: string;
  LicenseGroupPriority: number;
  GamePriority: number;
  GameTileSize: string;
  /** The file extension of its pictures. */
  ImageType: string;
}

/** One entry of the lobby: a game in one of its groups. */
export interface C_LobbyGame extends LobbyGameRecord {
  readonly Slot: CasinoGame;
  /** The names of the game's badges, which are the same in all groups. */
  readonly Badges: readonly string[];
  /** A live table, with players and results on its tile. */
  readonly live: boolean;
}

export interface SlotJackpotTicket {
  GameId: string;
  Jackpot: number;
}

export const readGames = list<CasinoGameRecord>(
  record({
    GameId: withDefault(text, ''),
    Name: withDefault(text, ''),
    GameType: withDefault(text, ''),
    ProviderId: withDefault(text, ''),
    DemoUrl: optional(withDefault(text, '')),
    DemoMobileUrl: optional(withDefault(text, '')),
    HasDemo: withDefault(flag, false),
    Jackpot: withDefault(flag, false),
    JackpotAmount: withDefault(number, 0),
    Client: text,
    Description: withDefault(text, ''),
  }),
);

export const readLobbyGames = list<LobbyGameRecord>(
  record({
    GameId: withDefault(text, ''),
    GameName: withDefault(text, ''),
    GameLobbyGroupType: withDefault(text, ''),
    GameGroupName: withDefault(text, ''),
    GameLobbyGroupId: withDefault(text, ''),
    FilterIcon: text,
    LicenseGroupPriority: withDefault(number, 0),
    GamePriority: withDefault(number, 0),
    GameTileSize: withDefault(text, 'Smallsquare'),
    ImageType: withDefault(text, 'jpg'),
  }),
);

export const readTickets = list<SlotJackpotTicket>(
  record({ GameId: withDefault(text, ''), Jackpot: withDefault(number, 0) }),
);

const casinoTypes = [
  'RoulettePC',
  'RouletteMobile',
  'BlackJackPC',
  'BlackJackMobile',
  'TableMobile',
  'TablePC',
];

/** Table games start without a slot session; all other games need one. */
export const isCasinoGame = ({ GameType }: Pick<CasinoGame, 'GameType'>) => casinoTypes.includes(GameType);

/** Returns the game with the demo address for this kind of device, or undefined if the game doesn't run on it. */
export function forDevice(game: CasinoGameRecord, isMobile: boolean): CasinoGame | undefined {
  if (!game.GameType.toLowerCase().includes(isMobile ? 'mobile' : 'pc')) return undefined;
  const demo = isMobile ? game.DemoMobileUrl : game.DemoUrl;
  const scheme = location.protocol === 'file:' ? 'https:' : location.protocol;
  return Object.assign(new GameJackpot(), game, { DemoUrl: demo?.replace(/^[^:]*:/, scheme) });
}

/** Adds the games and badges to the lobby's entries, and drops entries whose game is not available. */
export function joinLobby(
  entries: readonly LobbyGameRecord[],
  games: readonly CasinoGame[],
  tickets: readonly SlotJackpotTicket[],
): C_LobbyGame[] {
  // If two games have the same id, the first one is used.
  const byId = new Map(games.toReversed().map((game) => [game.GameId, game]));
  for (const { GameId, Jackpot } of tickets)
    Object.assign(byId.get(GameId) ?? {}, { JackpotAmount: Jackpot });
  const badges = new Map<string, string[]>();
  for (const { GameId, GameLobbyGroupType, GameGroupName } of entries) {
    if (GameLobbyGroupType === 'Badge') badges.set(GameId, [...(badges.get(GameId) ?? []), GameGroupName]);
  }
  return entries.flatMap((entry) => {
    const Slot = byId.get(entry.GameId);
    if (!Slot) return [];
    return { ...entry, Slot, Badges: badges.get(entry.GameId) ?? [], live: Slot.Client === 'Roulette' };
  });
}
