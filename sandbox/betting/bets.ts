import { roundToCents } from '../money.ts';
import type { Offer } from '../sports/offer.ts';
import { bonusOf, linesOf, product } from './lines.ts';
import { betTypes } from './slip.ts';
import type { BetType } from './slip.ts';

export type BetState = 'open' | 'won' | 'lost' | 'cashed';

/** One selection of a placed bet, as written on the ticket. */
export interface BetLeg {
  readonly id: number;
  readonly odd: number;
  readonly banked: boolean;
  readonly place?: number;
  /** The ids of the first runners, for a forecast or tricast on a race. */
  readonly arrival?: { readonly runners: readonly number[]; readonly ordered: boolean };
  readonly sport: string;
  readonly league: string;
  readonly event: string;
  readonly start: number;
  readonly market: string;
  readonly result: string;
}

export interface Bet {
  readonly ticket: string;
  readonly time: number;
  readonly type: BetType;
  readonly size: number;
  readonly legs: readonly BetLeg[];
  readonly stake: number;
  /** The possible winnings, with the bonus for combined bets. */
  readonly winnings: number;
  /** The possible winnings without the bonus. */
  readonly plainWinnings: number;
  readonly voucher?: string;
  /** True when the bet was placed in a shop with the customer's card. */
  readonly shop?: true;
  state: BetState;
  /** The amount paid out so far. */
  paid: number;
  /** True when the prize of a shop ticket has been added to a customer's balance. */
  collected?: true;
}

/** A free bet that the customer has not used yet. */
export interface Voucher {
  code: string;
  name: string;
  amount: number;
  minimumOdds: number;
  expires: number;
  /** True when the free bet is only valid on the betting terminals of the shops. */
  inShops?: true;
}

/** The part of a customer that betting needs. */
export interface Bettor {
  balance: number;
  bets: Bet[];
  vouchers: Voucher[];
}

/** The state of one selection; "open" until its event is over. */
export function legState(leg: BetLeg, offer: Offer, now: number): BetState {
  const won = leg.arrival
    ? offer.finishedFirst(leg.arrival.runners, leg.arrival.ordered, now)
    : offer.won(leg.id, now, leg.place);
  return won === undefined ? 'open' : won ? 'won' : 'lost';
}

/** The odds at which a selection is paid. Odds of -1 stand for the starting price. */
function paidOdds({ id, odd, place, arrival }: BetLeg, offer: Offer): number {
  if (odd !== -1) return odd;
  if (arrival) return product(arrival.runners.map((runner) => offer.startingPrice(runner))) / 2;
  const price = offer.startingPrice(id);
  return place === 2 ? 1 + (price - 1) / 4 : price;
}

/** The total that the winning lines pay. */
function payout(bet: Bet, offer: Offer, won: (leg: BetLeg) => boolean): number {
  const { legs, type, size, stake, voucher } = bet;
  const lines = linesOf(legs, type, size);
  const paying = lines.filter((line) => line.every(won));
  const odds = paying.map((line) => product(line.map((leg) => paidOdds(leg, offer))));
  const gross = (stake / lines.length) * odds.reduce((sum, odd) => sum + odd, 0);
  const net = voucher && paying.length ? gross - stake : gross;
  return roundToCents(net * (type === betTypes.combined ? bonusOf(legs.map(({ odd }) => odd)).current : 1));
}

/** Settles the open bets whose events have ended, and pays the winnings. */
export function settle(customer: Pick<Bettor, 'bets' | 'balance'>, offer: Offer, now: number): void {
  for (const bet of customer.bets) {
    if (bet.state !== 'open') continue;
    const states = new Map(bet.legs.map((leg) => [leg, legState(leg, offer, now)]));
    const lost = bet.type !== betTypes.system && [...states.values()].includes('lost');
    if (!lost && [...states.values()].includes('open')) continue;
    bet.paid = lost ? 0 : payout(bet, offer, (leg) => states.get(leg) === 'won');
    bet.state = bet.paid > 0 ? 'won' : 'lost';
    if (!bet.shop) customer.balance = roundToCents(customer.balance + bet.paid);
  }
}
