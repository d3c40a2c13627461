import { list, number, or, record, text } from '../../frame/read';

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

const table = { MobileGameId: or(text, ''), PcGameId: or(text, ''), UnixUtcTimeStamp: or(number, 0) };

/** The messages that the application listens to. */
export const readers = {
  JackpotTicker: record<JackpotTicker>({
    JackpotId: or(text, ''),
    JackpotProvider: or(text, ''),
    CurrentAmount: or(number, 0),
  }),
  RouletteRound: record<RouletteRound>({ ...table, LastNumbers: list(or(number, -1)) }),
  PlayerCount: record<PlayerCount>({ ...table, PlayerCount: or(number, 0) }),
};
