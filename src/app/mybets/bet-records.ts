import * as read from '../core/read';

/** The server's codes for the state of a bet or a leg. */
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
  /** `X` and `Y` are shown after the type of the bet, such as "2/3" for a system. */
  readonly X: string;
  readonly Y: string;
  readonly TicketStatus: string;
  /** One of `betStates`. */
  readonly TicketStatusNumber: string;
  readonly Stake: number;
  readonly PotentialWinnings: number;
  /** The winnings without the bonus for accumulators. */
  readonly PotentialWinningsOriginal: number;
  /** 0 when the bet cannot be cashed out early. */
  readonly CashOutAmount?: number;
  /** Set when the bet was paid with a free bet. It may be an empty text. */
  readonly VoucherCode?: string;
  readonly CancelationReason?: string;
  readonly betEvents: readonly BetHistoryEvent[];
}

/** The current cash-out offer for a bet. */
export interface CashOutOffer {
  /** In hundredths. */
  readonly Amount: number;
  /** 0 when the bet can be cashed out. */
  readonly StatusCode?: number;
}

export interface BetHistoryDetail extends CashOutOffer {
  readonly BetHistoryInfo: BetHistoryInfo;
}

/** A bet on players, which a partner of the operator manages. */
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

const textOrEmpty = read.withDefault(read.text, '');
const numberOrZero = read.withDefault(read.number, 0);

const readEvent = read.record<BetHistoryEvent>({
  SportName: textOrEmpty,
  LeagueName: textOrEmpty,
  EventName: textOrEmpty,
  MarketName: textOrEmpty,
  ResultName: textOrEmpty,
  Odd: read.number,
  ClearingStatus: textOrEmpty,
  ClearingStatusNumber: textOrEmpty,
  IsBank: read.withDefault(read.flag, false),
  EventDatetime: read.text,
});

const readSentBet = read.record<BetHistoryInfo>({
  TicketNumber: textOrEmpty,
  TicketDatetime: read.text,
  BetType: textOrEmpty,
  BetTypeNumber: textOrEmpty,
  X: textOrEmpty,
  Y: textOrEmpty,
  TicketStatus: textOrEmpty,
  TicketStatusNumber: textOrEmpty,
  Stake: numberOrZero,
  PotentialWinnings: numberOrZero,
  PotentialWinningsOriginal: read.withDefault(read.number, NaN),
  CashOutAmount: read.number,
  VoucherCode: read.text,
  CancelationReason: read.text,
  betEvents: read.list(readEvent),
});

/** A missing `PotentialWinningsOriginal` means that the bet has no bonus. */
function readBet(sent: unknown): BetHistoryInfo {
  const bet = readSentBet(sent);
  const { PotentialWinnings, PotentialWinningsOriginal: original } = bet;
  return { ...bet, PotentialWinningsOriginal: isNaN(original) ? PotentialWinnings : original };
}

const readDetailRecord = read.record<BetHistoryDetail>({
  BetHistoryInfo: readBet,
  Amount: numberOrZero,
  StatusCode: read.number,
});

const readPlayerPropsBet = read.record<PlayerPropsBet>({
  CreatedOn: read.text,
  tlv_amount: numberOrZero,
  tlv_potentialwin: numberOrZero,
  tlv_ticketstatusEnum: read.number,
});

const readDay = read.record<BetHistoryDayGroup>({
  TicketsDatetime: read.text,
  betHistoryInfo: read.list(readBet),
  BetsPropsBets: read.list(readPlayerPropsBet),
});

/** Returns undefined when the bet does not exist. The server has several forms of reply for that. */
const onlyIf =
  <T>(
    exists: (sent: Record<string, unknown>) => unknown,
    reader: read.Reader<T>,
  ): read.Reader<T | undefined> =>
  (sent) =>
    exists(Object(sent) as Record<string, unknown>) ? reader(sent) : undefined;

export const readTicket = onlyIf(({ TicketNumber }) => TicketNumber, readBet);
export const readDetail = onlyIf(({ BetHistoryInfo }) => BetHistoryInfo, readDetailRecord);

/** Returns undefined for an empty reply, which is a fault and not an empty list. */
export const readHistory = onlyIf(
  (sent) => Object.keys(sent).length,
  read.record<BetHistoryReply>({ data: read.list(readDay) }),
);
export const readPlayerPropsBets = onlyIf(
  (sent) => Object.keys(sent).length,
  (sent) => read.list(readPlayerPropsBet)((sent as { bets?: unknown }).bets),
);

/** An empty reply counts as a failure. */
export const readCashOut = read.record<CashOutReply>({
  success: read.withDefault(read.flag, false),
  status: textOrEmpty,
  statuscode: textOrEmpty,
});
