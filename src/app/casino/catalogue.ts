import { flag, list, optional, number, withDefault, record, text } from '../core/read';
import { reactive } from '../core/reactive';

interface CasinoGameRecord {
  GameId: string;
  /** Begins with the mark of its provider; customers read it through `slotName`. */
  Name: string;
  /** What is played, and on which devices, such as "SlotMobile" or "RoulettePC". */
  GameType: string;
  ProviderId: string;
  DemoUrl?: string;
  DemoMobileUrl?: string;
  HasDemo: boolean;
  /** Feeds a jackpot that grows while one looks. */
  Jackpot: boolean;
  JackpotAmount: number;
  /** "Roulette" for a live table. */
  Client?: string;
  Description: string;
}

/** What a jackpot changes while customers look: writing it moves the number on the tiles, and nothing else. */
class GameJackpot {
  @reactive accessor JackpotAmount = 0;
  /** The jackpot of a provider that the game feeds. */
  @reactive accessor JackpotId: string | undefined;
  @reactive accessor JackpotProvider: string | undefined;
}

/** A game of the catalogue. All entries of the lobby that show it share it. */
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
  /** The extension of its pictures. */
  ImageType: string;
}

/** One entry of the lobby: a game in one of the groups that hold it. */
export interface C_LobbyGame extends LobbyGameRecord {
  readonly Slot: CasinoGame;
  /** The names of the badges that the game wears in every group. */
  readonly Badges: readonly string[];
  /** A table with people around it. */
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

/** Tables start without a session of their own; everything else is a slot. */
export const isCasinoGame = ({ GameType }: Pick<CasinoGame, 'GameType'>) => casinoTypes.includes(GameType);

/** The game as this device plays it; nothing when it is made for others. Demos come by the scheme of the page. */
export function forDevice(game: CasinoGameRecord, isMobile: boolean): CasinoGame | undefined {
  if (!game.GameType.toLowerCase().includes(isMobile ? 'mobile' : 'pc')) return undefined;
  const demo = isMobile ? game.DemoMobileUrl : game.DemoUrl;
  const scheme = location.protocol === 'file:' ? 'https:' : location.protocol;
  return Object.assign(new GameJackpot(), game, { DemoUrl: demo?.replace(/^[^:]*:/, scheme) });
}

/** The lobby's entries with their games and badges; those whose game is not offered fall away. */
export function joinLobby(
  entries: readonly LobbyGameRecord[],
  games: readonly CasinoGame[],
  tickets: readonly SlotJackpotTicket[],
): C_LobbyGame[] {
  // Of two games with one id the first counts.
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
