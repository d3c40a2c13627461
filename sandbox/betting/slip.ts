import { roundToCents } from '../money.ts';
import type { Selection } from '../sports/betting-event.ts';
import type { Offer } from '../sports/offer.ts';

export const betTypes = { single: 0, combined: 1, system: 2 } as const;
export type BetType = (typeof betTypes)[keyof typeof betTypes];

interface Own {
  /** The stake, where each entry is a bet of its own. */
  amount: number;
  /** The number of the ticket that it was placed with. */
  ticket?: string;
  errors: string[];
  /** The customer leaves it out of the bet, though it stays in the slip. */
  off?: boolean;
}

/** One result in the slip. */
export interface Leg extends Own {
  readonly id: number;
  /** The result as it was offered last. */
  selection: Selection;
  /** The odds that the customer was shown last; -1 is the starting price of a runner. */
  odd: number;
  /** Whether they rose (1) or fell (-1) when they last changed. */
  change: -1 | 0 | 1;
  banked: boolean;
  /** For a runner: to win (1) or to be placed (2). */
  readonly place?: number;
}

/** A bet on the first runners of a race, as the application sent it. */
export interface RaceBet extends Own {
  readonly Id: number | string;
  readonly BetType: string;
  readonly Ordered: boolean;
  readonly Date: string;
  readonly Paddock: string;
  readonly SportHandle: string;
  readonly Participants: readonly { Id: number | string; Name: string; Place: number }[];
}

export type Entry = Leg | RaceBet;

/** What the traders have said about a bet that was too high for them. */
export interface Review {
  /** The bet, where the slip holds several. */
  readonly single?: Entry;
  readonly since: number;
  status: 'pending' | 'offer' | 'accepted' | 'rejected';
  readonly verdict: 'offer' | 'accepted' | 'rejected';
  readonly maxStake: number;
}

/** The order form that the server holds for a session. */
export class Slip {
  legs: Leg[] = [];
  raceBets: RaceBet[] = [];
  type: BetType = betTypes.single;
  /** How many legs each bet of a system has. */
  size = 2;
  /** The stake of a combined or system bet. */
  total: number;
  voucher?: { readonly code: string; readonly amount: number; readonly minimumOdds: number };
  /** What keeps the bet from being placed, by code. */
  errors: Record<string, string> = {};
  review?: Review;
  /** The number of the placed ticket. */
  ticket?: string;
  readonly firstStake: number;

  constructor(firstStake: number) {
    this.firstStake = this.total = firstStake;
  }

  get entries(): Entry[] {
    return [...this.legs, ...this.raceBets];
  }

  /** The results that count in the bet. */
  get playing(): Leg[] {
    return this.legs.filter(({ off }) => !off);
  }

  /** Each entry is a bet of its own. */
  get severalSingles(): boolean {
    return this.type === betTypes.single && this.entries.length > 1;
  }

  get placed(): boolean {
    return this.ticket !== undefined || this.entries.some(({ ticket }) => ticket !== undefined);
  }

  /** The traders look at a bet, or wait for the answer to their offer. */
  get underReview(): boolean {
    return this.review?.status === 'pending' || this.review?.status === 'offer';
  }

  /** Adds a result, or takes it out when it is in the slip. */
  toggle(id: number, offer: Offer, now: number): void {
    const known = this.legs.findIndex((leg) => leg.id === id);
    if (known >= 0) this.removeLeg(known + 1);
    else {
      const selection = offer.selection(id, now);
      if (selection) this.#add({ id, selection, odd: selection.result.odd });
    }
  }

  /** Adds a runner to win or to be placed, or takes it out. */
  toggleRunner(id: number, place: number, openPrice: boolean, offer: Offer, now: number): void {
    const same = (leg: Leg) => leg.id === id && leg.place === place && (leg.odd === -1) === openPrice;
    const known = this.legs.findIndex(same);
    if (known >= 0) return this.removeLeg(known + 1);
    const selection = offer.selection(id, now);
    if (selection) this.#add({ id, selection, place, odd: openPrice ? -1 : selection.result.odd });
  }

  #add(leg: Pick<Leg, 'id' | 'selection' | 'odd' | 'place'>): void {
    this.legs.push({ ...leg, change: 0, banked: false, amount: this.firstStake, errors: [] });
  }

  /** `index` counts from 1. */
  removeLeg(index: number): void {
    this.legs.splice(index - 1, 1);
    this.#afterRemoval();
  }

  removeRaceBet(index: number): void {
    this.raceBets.splice(index - 1, 1);
    this.#afterRemoval();
  }

  #afterRemoval(): void {
    if (this.playing.length < 2) this.type = betTypes.single;
    if (this.size >= this.playing.length) this.size = 2;
  }

  /** Leaves an entry out of the bet, or takes it in again. */
  tick(entry: Entry | undefined): void {
    if (!entry) return;
    entry.off = !entry.off;
    this.#afterRemoval();
  }

  /** One stake for the ticket; several singles take it each. */
  changeTotal(total: number): void {
    this.total = total;
    for (const entry of this.entries) entry.amount = total;
  }

  changeAmount(entry: Entry | undefined, amount: number | undefined): void {
    if (!entry || amount === undefined) return;
    entry.amount = amount;
    if (this.entries.length === 1) this.total = amount;
  }

  /** What the ticket costs. */
  get stake(): number {
    if (this.voucher) return this.voucher.amount;
    if (this.type !== betTypes.single) return this.total;
    return roundToCents(this.entries.reduce((sum, { amount, off }) => (off ? sum : sum + amount), 0));
  }

  /** Takes over the odds on offer now, and tells which legs have changed. */
  reprice(offer: Offer, now: number): Leg[] {
    return this.legs.filter((leg) => {
      const selection = offer.selection(leg.id, now);
      const closed = !selection || selection.market.locked;
      leg.errors = closed ? ['Este mercado está cerrado.'] : [];
      if (closed) return false;
      leg.selection = selection;
      if (leg.odd === -1) return false;
      const { odd } = selection.result;
      leg.change = odd > leg.odd ? 1 : odd < leg.odd ? -1 : 0;
      leg.odd = odd;
      return leg.change !== 0;
    });
  }
}
