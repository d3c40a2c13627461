/*
 * Answers requests about bets that have been placed: the history, the details of a ticket, the
 * early cash-out and the prizes of shop tickets. Online bets and shop tickets are in the same list
 * of a customer, and the shop flag separates them. The handlers find a bet there and leave the
 * calculation to the betting modules, to which they pass the world's offer and time. The same
 * functions serve customers known by their login and customers known by a token.
 */
import { betDetail, betRecord } from '../betting/bet-records.ts';
import { settle } from '../betting/bets.ts';
import type { Bet } from '../betting/bets.ts';
import { cashOut } from '../betting/cash-out.ts';
import type { Customer } from '../customers.ts';
import { roundToCents } from '../money.ts';
import { Reply } from '../operator.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import type { World } from '../world.ts';
import { passesCaptcha } from './captcha.ts';
import { requiresLogin } from './requires-login.ts';

/** The bets of a customer, grouped by day, the newest first. */
function history(bets: readonly Bet[], { query, world }: Call) {
  // A missing or unreadable date gives NaN, which becomes 0, the start of 1970, so the filter lets
  // the whole history through.
  const since = Date.parse(query.startDate ?? '') || 0;
  // The filter creates a new array, so the sorting does not reorder the customer's own list. The
  // status is compared last because it comes from the record, which is made for the present
  // moment. Without typeBetH, the undefined in the list matches and no record is left out.
  const records = bets
    .filter(({ time }) => time >= since)
    .sort((one, other) => other.time - one.time)
    .map((bet) => ({ time: bet.time, record: betRecord(bet, world.offer, world.now()) }))
    .filter(({ record }) => ['All', '', undefined, record.TicketStatusNumber].includes(query.typeBetH));
  const { timeZone } = world.licence;
  // Days follow the time zone of the licence, so a bet placed at 23:30 UTC can belong to the next
  // day. The map keeps the order of insertion, so the days stay sorted and day[0] is the newest
  // bet of its day.
  const days = Map.groupBy(records, ({ time }) => new Date(time).toLocaleDateString('es', { timeZone }));
  return {
    data: [...days.values()].map((day, index) => ({
      DayOrderNr: index + 1,
      TicketsDatetime: serverDate(day[0].time),
      betHistoryInfo: day.map(({ record }) => record),
    })),
  };
}

const onlineBets = ({ bets }: Customer) => bets.filter(({ shop }) => !shop);
const shopBets = ({ bets }: Customer) => bets.filter(({ shop }) => shop);

/** Finds a ticket from a shop. Any customer who knows its number can use it. */
function shopTicket({ customers, offer, now }: World, number: string | undefined): Bet | undefined {
  // The owner of the ticket is not known yet, so the bets of all customers are settled before the
  // search. The state that callers read is then up to date.
  for (const customer of customers) settle(customer, offer, now());
  return customers.flatMap(shopBets).find(({ ticket }) => ticket === number);
}

/**
 * The customer's own online bets come first, then the shop tickets of all customers. The result is
 * undefined when neither has the number.
 */
const betOf = (customer: Customer, { query, world }: Call) =>
  onlineBets(customer).find(({ ticket }) => ticket === query.ticketid) ?? shopTicket(world, query.ticketid);

function betInfo(customer: Customer, call: Call) {
  const { offer, now } = call.world;
  const bet = betOf(customer, call);
  return bet && betDetail(bet, offer, now());
}

function payOut(customer: Customer, call: Call) {
  const { offer, now } = call.world;
  // The amount is the one that the customer has seen. It goes along so that cashOut can refuse
  // when the present offer is lower.
  return cashOut(betOf(customer, call), customer, Number(call.query.amount), offer, now());
}

/** An operation of the bets hub, which identifies customers by a token in place of the session cookie. */
const byToken =
  (operation: (customer: Customer, call: Call) => unknown): Operation =>
  (call) => {
    const customer = customerOfToken(call.world, call.query.authtoken);
    return customer ? operation(customer, call) : new Reply('', { status: 403 });
  };

/**
 * No token is stored: each customer's token is calculated again and compared.
 */
export const customerOfToken = ({ customers }: World, token: string) =>
  customers.find((customer) => tokenOf(customer) === token);

/**
 * The token depends on the last login, so it stops working when that value changes. With idWYB 7
 * and lastLogin 1000 it is '7.rs'.
 */
export const tokenOf = ({ idWYB, lastLogin }: Customer) => `${idWYB}.${lastLogin.toString(36)}`;

function checkTicket(call: Call) {
  const { world, query } = call;
  // Wrong digits and an unknown number both end in undefined, so the reply does not tell them
  // apart.
  const bet = passesCaptcha(call) ? shopTicket(world, query.ticketid) : undefined;
  return bet && betRecord(bet, world.offer, world.now());
}

const historyOf = requiresLogin((customer, call) => history(onlineBets(customer), call));

/** Adds the prize of a ticket from a shop to the customer's balance. A prize is paid only once. */
function payTicket(customer: Customer, { query, world }: Call) {
  const found = shopTicket(world, query.ticketid);
  // Also covers an unknown ticket, since the state of undefined is undefined and differs from
  // 'won'.
  if (found?.state !== 'won' || found.collected)
    return { success: false, status: 'error', message: 'Este boleto no tiene un premio que cobrar.' };
  // The mark is set on the bet in its owner's list, so it stops a second payment to whoever asks.
  // The money goes to the customer who makes the request.
  found.collected = true;
  customer.balance = roundToCents(customer.balance + found.paid);
  return { success: true, status: 'ok', message: '' };
}

export const bets: Operations = {
  'GET /tvexonline/Payments/AddWonTicketToBalance': requiresLogin(payTicket),
  'GET /checkreceivemailmvc/Orderform/GetAuthToken': requiresLogin((customer) => ({
    success: true,
    token: tokenOf(customer),
    nodeId: customer.idWYB,
  })),
  'GET /tvexonline/orderform/getticketsbydate': historyOf,
  'GET /tvexonline/orderform/GetTicketInfo': requiresLogin(betInfo),
  'GET /tvexonline/orderform/GetTicketInfoCard': requiresLogin(betInfo),
  'GET /tvexonline/orderform/payoutbetticket': requiresLogin(payOut),
  'GET /tvexonline/orderform/payoutbetticketCard': requiresLogin(payOut),
  'GET /betshub/home/getticketsbydate': byToken((customer, call) => history(onlineBets(customer), call)),
  'GET /betshub/home/ViewTicket': byToken(betInfo),
  'POST /tvexonline/TolvanCard/GetCardHistory': requiresLogin((customer, call) =>
    history(shopBets(customer), call),
  ),
  'GET /tvexonline/viewticket/getticket': checkTicket,
  'GET /tvexonline/viewticket/loadTicketJson': (call) =>
    passesCaptcha(call)
      ? { success: true }
      : { success: false, message: 'Las cifras no son las de la imagen.' },
};
