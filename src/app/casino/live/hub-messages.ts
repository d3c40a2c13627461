import { list, number, withDefault, record, text } from '../../core/read';

/** What a jackpot of a provider stands at now. */
export interface JackpotTicker {
  JackpotId: string;
  JackpotProvider: string;
  CurrentAmount: number;
}

/** Which live table a message is about, under its ids for phones and for desktops. */
export interface TableMessage {
  MobileGameId: string;
  PcGameId: string;
  UnixUtcTimeStamp: number;
}

/** What the ball has fallen on, the latest first. */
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

/** The messages that the application listens to. */
export const readers = {
  JackpotTicker: record<JackpotTicker>({
    JackpotId: withDefault(text, ''),
    JackpotProvider: withDefault(text, ''),
    CurrentAmount: withDefault(number, 0),
  }),
  RouletteRound: record<RouletteRound>({ ...table, LastNumbers: list(withDefault(number, -1)) }),
  PlayerCount: record<PlayerCount>({ ...table, PlayerCount: withDefault(number, 0) }),
};
