import { list, optional, number, withDefault, record, text } from '../../core/read';
import { reactive } from '../../core/reactive';
import type { C_LobbyGame } from '../catalogue';
import type { JackpotTicker } from '../live/hub-messages';

/** A jackpot as the feed contains it. */
interface FeedJackpot {
  jackpotId: string;
  jackpotName: string;
  jackpotDescription: string;
  games: { gameId: string }[];
  currentAmount: number;
  /** Jackpots without a pot cannot be joined. */
  potId?: string;
  jackpotProvider: string;
}

/** The pictures of a jackpot, and the address of its terms. */
interface JackpotArt {
  imageUrl?: string;
  backgroundImageUrl?: string;
  termsAndConditionsUrl?: string;
}

interface FeedItem {
  jackpotInfo: FeedJackpot;
  uiInfo: JackpotArt;
}

export const readFeed = list<FeedItem>(
  record({
    jackpotInfo: record<FeedJackpot>({
      jackpotId: withDefault(text, ''),
      jackpotName: withDefault(text, ''),
      jackpotDescription: withDefault(text, ''),
      games: list(record({ gameId: withDefault(text, '') })),
      currentAmount: withDefault(number, 0),
      potId: text,
      jackpotProvider: withDefault(text, ''),
    }),
    uiInfo: record<JackpotArt>({
      imageUrl: optional(withDefault(text, '')),
      backgroundImageUrl: optional(withDefault(text, '')),
      termsAndConditionsUrl: optional(withDefault(text, '')),
    }),
  }),
);

/** A jackpot that several games share. The amount is reactive, so that an update renders only the numbers. */
export class C_Jackpot {
  readonly id: string;
  readonly name: string;
  readonly description: string;
  readonly provider: string;
  readonly potId: string | undefined;
  readonly art: JackpotArt;
  /** Its games in this lobby. */
  readonly games: readonly C_LobbyGame[];
  /** The game that identifies the jackpot when customers join. */
  readonly representativeGameId: string;
  @reactive accessor currentAmount = 0;
  @reactive accessor userJoined = false;
  readonly #entries: readonly C_LobbyGame[];

  constructor({ jackpotInfo, uiInfo }: FeedItem, lobby: readonly C_LobbyGame[], isDesktop: boolean) {
    const ids = new Set(jackpotInfo.games.map(({ gameId }) => gameId));
    this.id = jackpotInfo.jackpotId;
    this.name = jackpotInfo.jackpotName;
    this.description = jackpotInfo.jackpotDescription;
    this.provider = jackpotInfo.jackpotProvider;
    this.potId = jackpotInfo.potId;
    this.art = uiInfo;
    this.representativeGameId = jackpotInfo.games[0]?.gameId ?? '';
    this.#entries = lobby.filter(({ GameId }) => ids.has(GameId));
    this.games = oncePerGame(
      this.#entries.filter(({ GameTileSize }) => isDesktop || GameTileSize === 'Smallsquare'),
    );
    for (const { Slot } of this.#entries)
      Object.assign(Slot, { JackpotId: this.id, JackpotProvider: this.provider });
    this.setAmount(jackpotInfo.currentAmount);
  }

  matches({ JackpotId, JackpotProvider }: JackpotTicker): boolean {
    return JackpotId === this.id && JackpotProvider === this.provider;
  }

  setAmount(amount: number): void {
    this.currentAmount = amount;
    // A game with several jackpots shows the amount of the last one.
    for (const { Slot } of this.#entries) {
      if (Slot.JackpotId === this.id && Slot.JackpotProvider === this.provider) Slot.JackpotAmount = amount;
    }
  }
}

const oncePerGame = (entries: readonly C_LobbyGame[]) =>
  entries.filter(({ GameId }, index) => entries.findIndex((entry) => entry.GameId === GameId) === index);
