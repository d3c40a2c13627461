import { betDetail, betRecord } from '../betting/bet-records.ts';
import { settle } from '../betting/bets.ts';
import type { Bet } from '../betting/bets.ts';
import { cashOut } from '../betting/cash-out.ts';
import { roundToCents } from '../money.ts';
import type { Customer } from '../customers.ts';
import { Reply } from '../operator.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import type { World } from '../world.ts';
import { passesCaptcha } from './captcha.ts';
import { privately } from './privately.ts';

/** The bets of a customer by day, the newest first. */
function history(bets: readonly Bet[], { query, world }: Call) {
  const since = Date.parse(query.startDate ?? '') || 0;
  const records = bets
    .filter(({ time }) => time >= since)
    .sort((one, other) => other.time - one.time)
    .map((bet) => ({ time: bet.time, record: betRecord(bet, world.offer, world.now()) }))
    .filter(({ record }) => ['All', '', undefined, record.TicketStatusNumber].includes(query.typeBetH));
  const { timeZone } = world.licence;
  const days = Map.groupBy(records, ({ time }) => new Date(time).toLocaleDateString('es', { timeZone }));
  return {
    data: [...days.values()].map((day, index) => ({
      DayOrderNr: index + 1,
      TicketsDatetime: serverDate(day[0].time),
      betHistoryInfo: day.map(({ record }) => record),
    })),
  };
}

const inApp = ({ bets }: Customer) => bets.filter(({ shop }) => !shop);
const inShops = ({ bets }: Customer) => bets.filter(({ shop }) => shop);

/** A ticket from a shop belongs to whoever holds it in his hands. */
function paperTicket({ customers, offer, now }: World, number: string | undefined): Bet | undefined {
  for (const customer of customers) settle(customer, offer, now());
  return customers.flatMap(inShops).find(({ ticket }) => ticket === number);
}

const betOf = (customer: Customer, { query, world }: Call) =>
  inApp(customer).find(({ ticket }) => ticket === query.ticketid) ?? paperTicket(world, query.ticketid);

function detail(customer: Customer, call: Call) {
  const { offer, now } = call.world;
  const bet = betOf(customer, call);
  return bet && betDetail(bet, offer, now());
}

function payOut(customer: Customer, call: Call) {
  const { offer, now } = call.world;
  return cashOut(betOf(customer, call), customer, Number(call.query.amount), offer, now());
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

export const tokenOf = ({ idWYB, lastLogin }: Customer) => `${idWYB}.${lastLogin.toString(36)}`;

function checkTicket(call: Call) {
  const { world, query } = call;
  const bet = passesCaptcha(call) ? paperTicket(world, query.ticketid) : undefined;
  return bet && betRecord(bet, world.offer, world.now());
}

const historyOf = privately((customer, call) => history(inApp(customer), call));

/** Pays a won ticket from a shop into the balance of whoever holds it; a ticket is paid once. */
function payTicket(customer: Customer, { query, world }: Call) {
  const found = paperTicket(world, query.ticketid);
  if (found?.state !== 'won' || found.collected)
    return { success: false, status: 'error', message: 'Este boleto no tiene un premio que cobrar.' };
  found.collected = true;
  customer.balance = roundToCents(customer.balance + found.paid);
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
  'GET /tvexonline/orderform/payoutbetticket': privately(payOut),
  'GET /tvexonline/orderform/payoutbetticketCard': privately(payOut),
  'GET /betshub/home/getticketsbydate': byToken((customer, call) => history(inApp(customer), call)),
  'GET /betshub/home/ViewTicket': byToken(detail),
  'POST /tvexonline/TolvanCard/GetCardHistory': privately((customer, call) =>
    history(inShops(customer), call),
  ),
  'GET /tvexonline/viewticket/getticket': checkTicket,
  'GET /tvexonline/viewticket/loadTicketJson': (call) =>
    passesCaptcha(call)
      ? { success: true }
      : { success: false, message: 'Las cifras no son las de la imagen.' },
};
