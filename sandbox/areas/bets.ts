import { betDetail, betRecord, stateCodes } from '../betting/bet-records.ts';
import { cashOutValue } from '../betting/bets.ts';
import type { Bet } from '../betting/bets.ts';
import { cents } from '../money.ts';
import type { Customer } from '../customers.ts';
import { Reply } from '../operator.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import type { World } from '../world.ts';
import { passesCaptcha } from './captcha.ts';
import { privately } from './privately.ts';

const day = 24 * 60 * 60 * 1000;

/** The bets of a customer by day, the newest first. */
function history(bets: readonly Bet[], { query, world }: Call) {
  const since = Date.parse(query.startDate ?? '') || 0;
  const wanted = bets.filter(
    ({ state, time }) =>
      time >= since && ['All', undefined, stateCodes[state]].includes(query.typeBetH || undefined),
  );
  const days = [...new Set(wanted.map(({ time }) => Math.floor(time / day)))].sort((a, b) => b - a);
  return {
    data: days.map((number, index) => {
      const own = wanted.filter(({ time }) => Math.floor(time / day) === number).reverse();
      return {
        DayOrderNr: index + 1,
        TicketsDatetime: serverDate(own[0].time),
        betHistoryInfo: own.map((bet) => betRecord(bet, world.offer, world.now())),
      };
    }),
  };
}

const inApp = ({ bets }: Customer) => bets.filter(({ shop }) => !shop);
const inShops = ({ bets }: Customer) => bets.filter(({ shop }) => shop);

function detail({ bets }: Customer, { query, world }: Call) {
  const bet = bets.find(({ ticket }) => ticket === query.ticketid);
  return bet && betDetail(bet, world.offer, world.now());
}

/** Pays a bet out at what it is worth now; less than the customer was shown is refused. */
function cashOut(customer: Customer, { query, world }: Call) {
  const bet = customer.bets.find(({ ticket }) => ticket === query.ticketid);
  const value = bet ? cashOutValue(bet, world.offer, world.now()) : 0;
  if (!bet || !value)
    return { success: false, status: 'Esta apuesta no se puede cobrar ahora.', statuscode: 1 };
  const shown = Number(query.amount) / 100;
  if (value < shown) return { success: false, status: 'El importe ha cambiado.', statuscode: 2 };
  bet.state = 'cashed';
  bet.paid = shown;
  customer.balance = cents(customer.balance + shown);
  return { success: true, status: 'ok', statuscode: 0 };
}

/** The bets hub knows customers by their token and not by a cookie. */
const byToken =
  (operation: (customer: Customer, call: Call) => unknown): Operation =>
  (call) => {
    const customer = customerOfToken(call.world, call.query.authtoken);
    return customer ? operation(customer, call) : new Reply('', { status: 403 });
  };

export const customerOfToken = ({ customers }: World, token: string) =>
  customers.find((customer) => tokenOf(customer) === token);

const tokenOf = ({ idWYB, lastLogin }: Customer) => `${idWYB}.${lastLogin.toString(36)}`;

/** A ticket from a shop, found by whoever holds it in his hands. */
function paperTicket(call: Call) {
  const { world, query } = call;
  if (!passesCaptcha(call)) return undefined;
  const bet = world.customers.flatMap(inShops).find(({ ticket }) => ticket === query.ticketid);
  return bet ? betRecord(bet, world.offer, world.now()) : undefined;
}

const historyOf = privately((customer, call) => history(inApp(customer), call));

/** Pays a won ticket from a shop into the balance of whoever holds it; a ticket is paid once. */
function payTicket(customer: Customer, { query, world }: Call) {
  const found = world.customers.flatMap(inShops).find(({ ticket }) => ticket === query.ticketid);
  if (found?.state !== 'won' || found.collected)
    return { success: false, status: 'error', message: 'Este boleto no tiene un premio que cobrar.' };
  found.collected = true;
  customer.balance = cents(customer.balance + found.paid);
  return { success: true, status: 'ok', message: '' };
}

export const bets: Operations = {
  'GET /tvexonline/Payments/AddWonTicketToBalance': privately(payTicket),
  'GET /checkreceivemailmvc/Orderform/GetAuthToken': privately((customer) => ({
    success: true,
    token: tokenOf(customer),
    nodeId: customer.idWYB,
  })),
  'GET /tvexonline/orderform/getticketsbydate': historyOf,
  'GET /tvexonline/orderform/GetTicketInfo': privately(detail),
  'GET /tvexonline/orderform/GetTicketInfoCard': privately(detail),
  'GET /tvexonline/orderform/payoutbetticket': privately(cashOut),
  'GET /tvexonline/orderform/payoutbetticketCard': privately(cashOut),
  'GET /tvexonline/orderform/PayOutBetTicketExternal': privately(cashOut),
  'GET /betshub/home/getticketsbydate': byToken((customer, call) => history(inApp(customer), call)),
  'GET /betshub/home/ViewTicket': byToken(detail),
  'POST /tvexonline/TolvanCard/GetCardHistory': privately((customer, call) =>
    history(inShops(customer), call),
  ),
  'GET /tvexonline/viewticket/getticket': paperTicket,
  'GET /tvexonline/viewticket/loadTicketJson': (call) =>
    passesCaptcha(call)
      ? { success: true }
      : { success: false, message: 'Las cifras no son las de la imagen.' },
};
