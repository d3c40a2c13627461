import type { Offer } from '../sports/offer.ts';
import { sports } from '../sports/tree.ts';
import { serverDate } from '../server-date.ts';
import { cashOutValue, legState } from './bets.ts';
import type { Bet, BetLeg, BetState } from './bets.ts';
import { linesOf } from './lines.ts';
import { betTypes } from './slip.ts';

/** The codes under which the history is filtered. */
export const stateCodes: Record<BetState, string> = { open: '4', won: '1', lost: '3', cashed: '5' };
const stateNames: Record<BetState, string> = {
  open: 'Abierta',
  won: 'Ganada',
  lost: 'Perdida',
  cashed: 'Cobrada',
};
const typeNames = {
  [betTypes.single]: 'Simple',
  [betTypes.combined]: 'Combinada',
  [betTypes.system]: 'Sistema',
};

function legRecord(leg: BetLeg, offer: Offer, now: number) {
  const state = legState(leg, offer, now);
  return {
    SportName: sports.find(({ handle }) => handle === leg.sport)?.name ?? '',
    LeagueName: leg.league,
    EventName: leg.event,
    MarketName: leg.market,
    ResultName: leg.result,
    Odd: leg.odd,
    ClearingStatus: stateNames[state],
    ClearingStatusNumber: stateCodes[state],
    IsBank: leg.banked,
    EventDatetime: serverDate(leg.start),
  };
}

/** A placed bet as the customer's history shows it. */
export function betRecord(bet: Bet, offer: Offer, now: number) {
  const { type, size, legs, state, voucher } = bet;
  const lines = linesOf(legs, type, size).length;
  return {
    TicketNumber: bet.ticket,
    TicketDatetime: serverDate(bet.time),
    BetType: typeNames[type],
    BetTypeNumber: String(type + 1),
    X: type === betTypes.system ? size : lines,
    Y: legs.length,
    TicketStatus: stateNames[state],
    TicketStatusNumber: stateCodes[state],
    Stake: bet.stake,
    PotentialWinnings: state === 'won' || state === 'cashed' ? bet.paid : bet.winnings,
    PotentialWinningsOriginal: state === 'won' || state === 'cashed' ? bet.paid : bet.plainWinnings,
    CashOutAmount: cashOutValue(bet, offer, now),
    VoucherCode: voucher ?? null,
    CancelationReason: null,
    betEvents: legs.map((leg) => legRecord(leg, offer, now)),
  };
}

/** One bet with what a cash-out pays now, in hundredths. */
export function betDetail(bet: Bet, offer: Offer, now: number) {
  const Amount = Math.round(cashOutValue(bet, offer, now) * 100);
  const closed = { StatusCode: 1, Status: 'Esta apuesta no se puede cobrar ahora.' };
  return {
    BetHistoryInfo: betRecord(bet, offer, now),
    Amount,
    ...(Amount ? { StatusCode: 0, Status: null } : closed),
  };
}
