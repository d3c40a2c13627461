import { roundToCents } from '../money.ts';
import type { Selection } from '../sports/betting-event.ts';
import type { Offer } from '../sports/offer.ts';

export const betTypes = { single: 0, combined: 1, system: 2 } as const;
export type BetType = (typeof betTypes)[keyof typeof betTypes];

interface EntryBase {
  /** The stake when each entry is a separate bet. */
  amount: number;
  /** The number of the ticket when the entry has been placed as a single. */
  ticket?: string;
  errors: string[];
  /** True when the customer has unticked the entry: it stays in the slip, but is not part of the bet. */
  isExcluded?: boolean;
}

/** One result in the slip. */
export interface Leg extends EntryBase {
  readonly id: number;
  /** The result as last offered. */
  selection: Selection;
  /** The odds last shown to the customer; -1 is the starting price of a runner. */
  odd: number;
  /** The last change of the odds: up (1), down (-1) or none. */
  change: -1 | 0 | 1;
  banked: boolean;
  /** For a runner: to win (1) or to be placed (2). */
  readonly place?: number;
}

/** A forecast or tricast on a race, with the field names of the application's request. */
export interface RaceBet extends EntryBase {
  readonly Id: number | string;
  readonly BetType: string;
  readonly Ordered: boolean;
  readonly Date: string;
  readonly Paddock: string;
  readonly SportHandle: string;
  readonly Participants: readonly { Id: number | string; Name: string; Place: number }[];
}

export type Entry = Leg | RaceBet;

/** A review by the traders of a bet with a high stake. */
export interface Review {
  /** The reviewed bet, when the slip has several singles. */
  readonly single?: Entry;
  readonly since: number;
  status: 'pending' | 'offer' | 'accepted' | 'rejected';
  readonly decision: 'offer' | 'accepted' | 'rejected';
  readonly maxStake: number;
}

/** The order form that the server stores for a session. */
export class Slip {
  legs: Leg[] = [];
  raceBets: RaceBet[] = [];
  type: BetType = betTypes.single;
  /** The number of selections in each line of a system. */
  size = 2;
  /** The stake of the whole ticket. */
  total: number;
  voucher?: { readonly code: string; readonly amount: number; readonly minimumOdds: number };
  /** The errors that prevent the bet, by code. */
  errors: Record<string, string> = {};
  review?: Review;
  /** The number of the placed ticket. */
  ticket?: string;
  readonly defaultStake: number;

  constructor(firstStake: number) {
    this.defaultStake = this.total = firstStake;
  }

  get entries(): Entry[] {
    return [...this.legs, ...this.raceBets];
  }

  /** The ticked results. */
  get ticked(): Leg[] {
    return this.legs.filter(({ isExcluded }) => !isExcluded);
  }

  /** True when each entry is a separate bet. */
  get severalSingles(): boolean {
    return this.type === betTypes.single && this.entries.length > 1;
  }

  get placed(): boolean {
    return this.ticket !== undefined || this.entries.some(({ ticket }) => ticket !== undefined);
  }

  /** True while the traders review a bet, or wait for the customer's answer to a counter-offer. */
  get underReview(): boolean {
    return this.review?.status === 'pending' || this.review?.status === 'offer';
  }

  /** Adds a result, or removes it when the slip has it already. */
  toggle(id: number, offer: Offer, now: number): void {
    const index = this.legs.findIndex((leg) => leg.id === id);
    if (index >= 0) this.removeLeg(index + 1);
    else {
      const selection = offer.selection(id, now);
      if (selection) this.#add({ id, selection, odd: selection.result.odd });
    }
  }

  /** Adds a runner to win or to be placed, or removes it when the slip has it already. */
  toggleRunner(id: number, place: number, openPrice: boolean, offer: Offer, now: number): void {
    const same = (leg: Leg) => leg.id === id && leg.place === place && (leg.odd === -1) === openPrice;
    const index = this.legs.findIndex(same);
    if (index >= 0) return this.removeLeg(index + 1);
    const selection = offer.selection(id, now);
    if (selection) this.#add({ id, selection, place, odd: openPrice ? -1 : selection.result.odd });
  }

  #add(leg: Pick<Leg, 'id' | 'selection' | 'odd' | 'place'>): void {
    this.legs.push({ ...leg, change: 0, banked: false, amount: this.defaultStake, errors: [] });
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
    if (this.ticked.length < 2) this.type = betTypes.single;
    if (this.size >= this.ticked.length) this.size = 2;
  }

  /** Ticks or unticks an entry. */
  toggleTick(entry: Entry | undefined): void {
    if (!entry) return;
    entry.isExcluded = !entry.isExcluded;
    this.#afterRemoval();
  }

  /** Sets the stake of the ticket, and that of each single. */
  changeTotal(total: number): void {
    this.total = total;
    for (const entry of this.entries) entry.amount = total;
  }

  changeAmount(entry: Entry | undefined, amount: number | undefined): void {
    if (!entry || amount === undefined) return;
    entry.amount = amount;
    if (this.entries.length === 1) this.total = amount;
  }

  /** The total cost of the ticket. */
  get stake(): number {
    if (this.voucher) return this.voucher.amount;
    if (this.type !== betTypes.single) return this.total;
    return roundToCents(
      this.entries.reduce((sum, { amount, isExcluded }) => (isExcluded ? sum : sum + amount), 0),
    );
  }

  /** Updates all odds, and returns the selections whose odds have changed. */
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
