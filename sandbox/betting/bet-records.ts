import { roundToCents } from '../money.ts';
import { serverDate } from '../server-date.ts';
import type { Offer } from '../sports/offer.ts';
import { sports } from '../sports/tree.ts';
import { legState } from './bets.ts';
import type { Bet, BetLeg, BetState } from './bets.ts';
import { cashOutOffer, cashOutValue } from './cash-out.ts';
import { betTypes } from './slip.ts';

/** The codes of bet states, by which the history can be filtered. */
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

/** A placed bet in the format of the customer's history. */
export function betRecord(bet: Bet, offer: Offer, now: number) {
  const { type, size, legs, voucher } = bet;
  // A prize that has been added to the balance can't be collected in a shop any more.
  const state = bet.collected ? 'cashed' : bet.state;
  const isPaid = state === 'won' || state === 'cashed';
  // Winnings of a free bet exclude its stake, but the servers add it to the original winnings.
  const ownStake = voucher ? bet.stake : 0;
  return {
    TicketNumber: bet.ticket,
    TicketDatetime: serverDate(bet.time),
    BetType: typeNames[type],
    BetTypeNumber: String(type + 1),
    X: type === betTypes.system ? size : legs.length,
    Y: legs.length,
    TicketStatus: stateNames[state],
    TicketStatusNumber: stateCodes[state],
    Stake: bet.stake,
    PotentialWinnings: isPaid ? bet.paid : bet.winnings,
    PotentialWinningsOriginal: roundToCents((isPaid ? bet.paid : bet.plainWinnings) + ownStake),
    CashOutAmount: cashOutValue(bet, offer, now),
    VoucherCode: voucher ?? null,
    CancelationReason: null,
    betEvents: legs.map((leg) => legRecord(leg, offer, now)),
  };
}

/** One bet with its current cash-out offer, in hundredths. */
export const betDetail = (bet: Bet, offer: Offer, now: number) => ({
  BetHistoryInfo: betRecord(bet, offer, now),
  ...cashOutOffer(bet, offer, now),
});
