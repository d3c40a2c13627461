import * as read from '../core/read';

/** How a bet or a leg stands, by the codes of the servers. */
export const betStates = { open: '4', won: '1', lost: '3', cashedOut: '5', other: '0' } as const;

/** One selection of a bet. */
export interface BetHistoryEvent {
  readonly SportName: string;
  readonly LeagueName: string;
  /** The two sides with "-" between them. */
  readonly EventName: string;
  readonly MarketName: string;
  readonly ResultName: string;
  readonly Odd?: number;
  readonly ClearingStatus: string;
  readonly ClearingStatusNumber: string;
  readonly IsBank: boolean;
  /** A server date. */
  readonly EventDatetime?: string;
}

export interface BetHistoryInfo {
  readonly TicketNumber: string;
  /** A server date. */
  readonly TicketDatetime?: string;
  readonly BetType: string;
  /** "1" is a single bet. */
  readonly BetTypeNumber: string;
  readonly X: string;
  readonly Y: string;
  readonly TicketStatus: string;
  /** One of `betStates`. */
  readonly TicketStatusNumber: string;
  readonly Stake: number;
  readonly PotentialWinnings: number;
  /** Without the boost for the number of its legs. */
  readonly PotentialWinningsOriginal: number;
  /** Not 0 while the bet can be cashed out early. */
  readonly CashOutAmount?: number;
  /** The free bet with which the bet was paid; there are some without a name. */
  readonly VoucherCode?: string;
  readonly CancelationReason?: string;
  readonly betEvents: readonly BetHistoryEvent[];
}

/** What a cash-out pays now. */
export interface CashOutOffer {
  /** In hundredths. */
  readonly Amount: number;
  /** 0 when the bet can be cashed out. */
  readonly StatusCode?: number;
}

export interface BetHistoryDetail extends CashOutOffer {
  readonly BetHistoryInfo: BetHistoryInfo;
}

/** A bet on players, which a partner of the operator keeps. */
export interface PlayerPropsBet {
  /** A server date. */
  readonly CreatedOn?: string;
  readonly tlv_amount: number;
  readonly tlv_potentialwin: number;
  readonly tlv_ticketstatusEnum?: number;
}

/** The bets of one day. */
export interface BetHistoryDayGroup {
  /** A server date. */
  readonly TicketsDatetime?: string;
  readonly betHistoryInfo: readonly BetHistoryInfo[];
  readonly BetsPropsBets: readonly PlayerPropsBet[];
}

export interface BetHistoryReply {
  readonly data: readonly BetHistoryDayGroup[];
}

export interface CashOutReply {
  readonly success: boolean;
  readonly status: string;
  readonly statuscode: string;
}

const word = read.withDefault(read.text, '');
const amount = read.withDefault(read.number, 0);

const readEvent = read.record<BetHistoryEvent>({
  SportName: word,
  LeagueName: word,
  EventName: word,
  MarketName: word,
  ResultName: word,
  Odd: read.number,
  ClearingStatus: word,
  ClearingStatusNumber: word,
  IsBank: read.withDefault(read.flag, false),
  EventDatetime: read.text,
});

const readSentBet = read.record<BetHistoryInfo>({
  TicketNumber: word,
  TicketDatetime: read.text,
  BetType: word,
  BetTypeNumber: word,
  X: word,
  Y: word,
  TicketStatus: word,
  TicketStatusNumber: word,
  Stake: amount,
  PotentialWinnings: amount,
  PotentialWinningsOriginal: read.withDefault(read.number, NaN),
  CashOutAmount: read.number,
  VoucherCode: read.text,
  CancelationReason: read.text,
  betEvents: read.list(readEvent),
});

/** Without another amount, nothing has been boosted. */
function readBet(sent: unknown): BetHistoryInfo {
  const bet = readSentBet(sent);
  const { PotentialWinnings, PotentialWinningsOriginal: original } = bet;
  return { ...bet, PotentialWinningsOriginal: isNaN(original) ? PotentialWinnings : original };
}

const readOffered = read.record<BetHistoryDetail>({
  BetHistoryInfo: readBet,
  Amount: amount,
  StatusCode: read.number,
});

const readPlayerPropsBet = read.record<PlayerPropsBet>({
  CreatedOn: read.text,
  tlv_amount: amount,
  tlv_potentialwin: amount,
  tlv_ticketstatusEnum: read.number,
});

const readDay = read.record<BetHistoryDayGroup>({
  TicketsDatetime: read.text,
  betHistoryInfo: read.list(readBet),
  BetsPropsBets: read.list(readPlayerPropsBet),
});

/** Nothing where the server has no such bet, which it says in several ways. */
const ifAny =
  <T>(
    found: (sent: Record<string, unknown>) => unknown,
    reader: read.Reader<T>,
  ): read.Reader<T | undefined> =>
  (sent) =>
    found(Object(sent) as Record<string, unknown>) ? reader(sent) : undefined;

export const readTicket = ifAny(({ TicketNumber }) => TicketNumber, readBet);
export const readDetail = ifAny(({ BetHistoryInfo }) => BetHistoryInfo, readOffered);

/** Nothing when the server has sent an empty answer: that is no empty list. */
export const readHistory = ifAny(
  (sent) => Object.keys(sent).length,
  read.record<BetHistoryReply>({ data: read.list(readDay) }),
);
export const readPlayerPropsBets = ifAny(
  (sent) => Object.keys(sent).length,
  (sent) => read.list(readPlayerPropsBet)((sent as { bets?: unknown }).bets),
);

/** An empty answer has carried nothing out. */
export const readCashOut = read.record<CashOutReply>({
  success: read.withDefault(read.flag, false),
  status: word,
  statuscode: word,
});
