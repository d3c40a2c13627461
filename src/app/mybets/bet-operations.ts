import type { GlobalVars } from '../core/global-vars';
import { bootConfiguration } from '../core/globals';
import { get, post, readOnly } from '../core/http/server-request';
import type { ExplainedReply } from '../core/operations/replies';
import * as read from '../core/read';
import { readCashOut, readDetail, readHistory, readPlayerPropsBets, readTicket } from './bet-records';

/** `typeBetH` is a state of `betStates` or "All", `startDate` an ISO date. */
export const getTicketsByDate = (typeBetH: string, startDate: string) =>
  get('main', 'orderform/getticketsbydate', { typeBetH, startDate }, readHistory);
export const getTicketsByDateOnAzure =
  (typeBetH: string, startDate: string, authtoken: string) =>
  ({ Idioma: language }: GlobalVars) =>
    get('betsHub', '/home/getticketsbydate', { language, typeBetH, startDate, authtoken }, readHistory);
export const getTicketsByDateFromPlayerProps = (typeBetH: string, startDate: string) =>
  get(
    'domain',
    '/checkreceivemailmvc/Orderform/GetPlayerPropBets',
    { startDate, typeBetH },
    readPlayerPropsBets,
  );
/** The bets placed in shops with the customer's card. */
export const getCardHistory = (typeBetH: string, startDate: string) =>
  readOnly(
    post('main', 'TolvanCard/GetCardHistory', null, { query: { typeBetH, startDate }, read: readHistory }),
  );

export const getTicketInfo = (ticketid: string) =>
  get('main', 'orderform/GetTicketInfo', { ticketid }, readDetail);
export const getTicketInfoFromAzure =
  (ticketid: string, authtoken: string) =>
  ({ Idioma: language }: GlobalVars) =>
    get('betsHub', '/home/ViewTicket', { language, ticketid, authtoken }, readDetail);
export const getTicketInfoCard =
  (ticketid: string) =>
  ({ user }: GlobalVars) =>
    get(
      'main',
      'orderform/GetTicketInfoCard',
      { ticketid, cardnumber: user.tolvanCard.cardNumber },
      readDetail,
    );

/** Cashes a bet out for an amount in hundredths. */
export const payoutBetTicket = (ticketid: string, amount: number) =>
  get('main', 'orderform/payoutbetticket', { ticketid, amount }, readCashOut);
export const payoutBetTicketCard =
  (ticketid: string, amount: number) =>
  ({ user }: GlobalVars) =>
    get(
      'main',
      'orderform/payoutbetticketCard',
      { ticketid, amount, cardNumber: user.tolvanCard.cardNumber },
      readCashOut,
    );

/** Loads a paper ticket from a shop. The reply is undefined when there is no such ticket. */
export const getticket = (systemid: string, ticketid: string, captcha: string) => {
  const h = new Date().getMilliseconds() * (bootConfiguration().TICKET_CHECK_FACTOR ?? 0);
  return get('main', 'viewticket/getticket', { systemid, ticketid, h, captcha }, readTicket);
};
export const loadTicketCaptcha = (ticketid: string, captcha: string) =>
  get<ExplainedReply | null>('main', 'viewticket/loadTicketJson', { ticketid, captcha });

/** Connects the customer's account to the shop terminal with this code. Returns whether that succeeded. */
export const loadUrlSST = (identifier: string) => ({
  ...get(
    'domain',
    '/tvexonlineSSTCasino/home/SessionActivate',
    { identifier },
    (sent) => read.text(sent)?.trim() === 'OK',
  ),
  mayBeText: true,
});

/** `status` is "ok" or "error"; for any other value, `message` holds the reason. */
interface PrizeReply extends ExplainedReply {
  status: string;
}

/** Pays a winning ticket of a shop into the account. */
export const addWonTicketToBalance = (ticketid: string) =>
  get<PrizeReply | null>('main', 'Payments/AddWonTicketToBalance', { ticketid });
