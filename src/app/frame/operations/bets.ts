import type { GlobalVars } from '../global-vars';
import { bootConfiguration } from '../globals';
import { get, post, silently, type ServerRequest } from '../http/server-request';
import type { ExplainedReply, SuccessReply } from './replies';

/** The state of a bet or of a leg: 4 open, 1 won, 3 lost, 5 cashed out, 0 other. */
export type BetState = '4' | '1' | '3' | '5' | '0';

export interface BetHistoryEvent {
  SportName: string;
  LeagueName: string;
  /** The two sides with "-" between them. */
  EventName: string;
  MarketName: string;
  ResultName: string;
  Odd: number;
  ClearingStatus: string;
  ClearingStatusNumber: BetState;
  IsBank: boolean;
  /** A server date. */
  EventDatetime: string;
}

export interface BetHistoryInfo {
  TicketNumber: string;
  /** A server date. */
  TicketDatetime: string;
  BetType: string;
  /** "1" is a single bet. */
  BetTypeNumber: string;
  X: number | string;
  Y: number | string;
  TicketStatus: string;
  TicketStatusNumber: BetState;
  Stake: number;
  PotentialWinnings: number;
  /** Without the boost of the odds. */
  PotentialWinningsOriginal: number;
  /** Not 0 while the bet can be cashed out early. */
  CashOutAmount: number;
  /** The free bet with which the bet was paid. */
  VoucherCode?: string | null;
  CancelationReason?: string | null;
  betEvents: BetHistoryEvent[];
}

export interface BetHistoryDetail {
  BetHistoryInfo: BetHistoryInfo;
  /** What a cash-out pays now, in hundredths. */
  Amount: number;
  /** 0 when the bet can be cashed out. */
  StatusCode: number;
  Status: string | null;
}

export interface PlayerPropsBet {
  /** A server date. */
  CreatedOn: string;
  tlv_amount: number;
  tlv_potentialwin: number;
  tlv_ticketstatusEnum: number;
}

/** The bets of one day. */
export interface BetHistoryDayGroup {
  DayOrderNr: number;
  /** A server date. */
  TicketsDatetime: string;
  betHistoryInfo: BetHistoryInfo[];
}

export interface CashOutReply extends SuccessReply {
  status?: string;
  statuscode?: number | string;
}

interface BetHistory {
  data: BetHistoryDayGroup[];
}

/** The states a history can be asked for; `startDate` is an ISO date. */
type Filter = BetState | 'All';
type Detail = BetHistoryDetail | null;

/** The token with which the bets hub and the player-props widget know the customer. */
export const getAuthToken = () =>
  silently(get<{ token: string; nodeId: number }>('domain', '/checkreceivemailmvc/Orderform/GetAuthToken'));

export const getTicketsByDate = (typeBetH: Filter, startDate: string) =>
  get<BetHistory>('main', 'orderform/getticketsbydate', { typeBetH, startDate });
export const getTicketsByDateOnAzure =
  (typeBetH: Filter, startDate: string, authtoken: string) =>
  ({ Idioma }: GlobalVars) =>
    get<BetHistory>('betsHub', '/home/getticketsbydate', {
      language: Idioma,
      typeBetH,
      startDate,
      authtoken,
    });
export const getTicketsByDateFromPlayerProps = (typeBetH: Filter, startDate: string) =>
  get<{ bets: PlayerPropsBet[] }>('domain', '/checkreceivemailmvc/Orderform/GetPlayerPropBets', {
    startDate,
    typeBetH,
  });
/** The bets placed in shops with the customer's card. */
export const getCardHistory = (typeBetH: Filter, startDate: string) =>
  post<BetHistory>('main', 'TolvanCard/GetCardHistory', null, { query: { typeBetH, startDate } });

export const getTicketInfo = (ticketid: string) =>
  get<Detail>('main', 'orderform/GetTicketInfo', { ticketid });
export const getTicketInfoFromAzure =
  (ticketid: string, authtoken: string) =>
  ({ Idioma }: GlobalVars) =>
    get<Detail>('betsHub', '/home/ViewTicket', { language: Idioma, ticketid, authtoken });
export const getTicketInfoCard = (ticketid: string, cardnumber: string) =>
  get<Detail>('main', 'orderform/GetTicketInfoCard', { ticketid, cardnumber });

/** Cashes a bet out for an amount in hundredths. The licence of an outside ticket counts for one cash-out. */
export const payoutBetTicket =
  (ticketid: string, amount: number, byCard = false) =>
  (state: GlobalVars): ServerRequest<CashOutReply> => {
    if (byCard) {
      const { cardNumber } = state.user.tolvanCard;
      return get('main', 'orderform/payoutbetticketCard', { ticketid, amount, cardNumber });
    }
    const licenseTikect = state.licenseTicketType;
    if (!licenseTikect) return get('main', 'orderform/payoutbetticket', { ticketid, amount });
    state.licenseTicketType = '';
    return get('main', 'orderform/PayOutBetTicketExternal', { ticketid, amount, licenseTikect });
  };

/** A paper ticket from a shop; nothing when there is no such ticket. */
export const getticket = (systemid: string, ticketid: string, captcha: string) =>
  get<BetHistoryInfo | null>('main', 'viewticket/getticket', {
    systemid,
    ticketid,
    h: new Date().getMilliseconds() * (bootConfiguration().TICKET_CHECK_FACTOR ?? 0),
    captcha,
  });
export const loadTicketCaptcha = (ticketid: string, captcha: string) =>
  get<ExplainedReply>('main', 'viewticket/loadTicketJson', { ticketid, captcha });

/** Lets the customer play at the shop terminal with this code; "OK" when it does. */
export const loadUrlSST = (identifier: string) =>
  get<string>('domain', '/tvexonlineSSTCasino/home/SessionActivate', { identifier });

/** Pays a winning ticket of a shop into the account. `status` is "ok", "error" or explained by `message`. */
export const addWonTicketToBalance = (ticketid: string) =>
  get<ExplainedReply & { status: string }>('main', 'Payments/AddWonTicketToBalance', { ticketid });
