import { list, number, withDefault, record, text } from '../../core/read';

/** The current amount of a provider's jackpot. */
export interface JackpotTicker {
  JackpotId: string;
  JackpotProvider: string;
  CurrentAmount: number;
}

/** The live table that a message is about, by its ids for phones and for desktops. */
export interface TableMessage {
  MobileGameId: string;
  PcGameId: string;
  UnixUtcTimeStamp: number;
}

/** The last results of a roulette table, the latest first. */
export interface RouletteRound extends TableMessage {
  LastNumbers: number[];
}

export interface PlayerCount extends TableMessage {
  PlayerCount: number;
}

export type HubMessage =
  | { readonly type: 'JackpotTicker'; readonly payload: JackpotTicker }
  | { readonly type: 'RouletteRound'; readonly payload: RouletteRound }
  | { readonly type: 'PlayerCount'; readonly payload: PlayerCount };

const table = {
  MobileGameId: withDefault(text, ''),
  PcGameId: withDefault(text, ''),
  UnixUtcTimeStamp: withDefault(number, 0),
};

/** Readers of the messages that the application subscribes to. */
export const readers = {
  JackpotTicker: record<JackpotTicker>({
    JackpotId: withDefault(text, ''),
    JackpotProvider: withDefault(text, ''),
    CurrentAmount: withDefault(number, 0),
  }),
  RouletteRound: record<RouletteRound>({ ...table, LastNumbers: list(withDefault(number, -1)) }),
  PlayerCount: record<PlayerCount>({ ...table, PlayerCount: withDefault(number, 0) }),
};
