import { roundToCents } from '../money.ts';
import type { Offer } from '../sports/offer.ts';
import { bonusOf, linesOf, product } from './lines.ts';
import { betTypes } from './slip.ts';
import type { BetType } from './slip.ts';

export type BetState = 'open' | 'won' | 'lost' | 'cashed';

/** One result of a placed bet, with what was written on the ticket. */
export interface BetLeg {
  readonly id: number;
  readonly odd: number;
  readonly banked: boolean;
  readonly place?: number;
  /** For a bet on the first runners of a race: their ids. */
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
  /** What it may pay, with and without the bonus for its legs. */
  readonly winnings: number;
  readonly plainWinnings: number;
  readonly voucher?: string;
  /** Placed in a shop with the customer's card. */
  readonly shop?: true;
  state: BetState;
  /** What has been paid out. */
  paid: number;
  /** A prize from a shop is paid there, or into the balance of whoever brings the ticket. */
  collected?: true;
}

/** A free bet that the customer can stake. */
export interface Voucher {
  code: string;
  name: string;
  amount: number;
  minimumOdds: number;
  expires: number;
  /** Only for the betting terminals of the shops. */
  inShops?: true;
}

/** A customer, as far as betting is concerned. */
export interface Bettor {
  balance: number;
  bets: Bet[];
  vouchers: Voucher[];
}

/** The state of one leg; whoever counts on it waits until its event is over. */
export function legState(leg: BetLeg, offer: Offer, now: number): BetState {
  const won = leg.arrival
    ? offer.arrived(leg.arrival.runners, leg.arrival.ordered, now)
    : offer.won(leg.id, now, leg.place);
  return won === undefined ? 'open' : won ? 'won' : 'lost';
}

/** The odds at which a leg is paid; those without odds of their own get the starting price. */
function paidOdds({ id, odd, place, arrival }: BetLeg, offer: Offer): number {
  if (odd !== -1) return odd;
  if (arrival) return product(arrival.runners.map((runner) => offer.startingPrice(runner))) / 2;
  const price = offer.startingPrice(id);
  return place === 2 ? 1 + (price - 1) / 4 : price;
}

/** What the winning lines pay. */
function payout(bet: Bet, offer: Offer, won: (leg: BetLeg) => boolean): number {
  const { legs, type, size, stake, voucher } = bet;
  const lines = linesOf(legs, type, size);
  const paying = lines.filter((line) => line.every(won));
  const odds = paying.map((line) => product(line.map((leg) => paidOdds(leg, offer))));
  const gross = (stake / lines.length) * odds.reduce((sum, odd) => sum + odd, 0);
  const net = voucher && paying.length ? gross - stake : gross;
  return roundToCents(net * (type === betTypes.combined ? bonusOf(legs.map(({ odd }) => odd)).current : 1));
}

/** Pays the bets whose events have ended since. */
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
