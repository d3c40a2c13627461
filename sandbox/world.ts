import { demoBets } from './betting/demo-bets.ts';
import { shopCards } from './cashier/loyalty-card.ts';
import type { LoyaltyCard } from './cashier/loyalty-card.ts';
import { demoCustomers } from './customers.ts';
import type { Customer } from './customers.ts';
import { defaultFeatures } from './features.ts';
import type { House, Verdict } from './house.ts';
import { licenceOf } from './licences.ts';
import type { Licence } from './licences.ts';
import { BadDay } from './manners/bad-day.ts';
import { merge } from './merge.ts';
import { Sessions } from './sessions.ts';
import type { Session } from './sessions.ts';
import { Offer } from './sports/offer.ts';

export interface WorldOptions {
  licence?: string | number;
  seed?: number;
  /** The moment at which the world begins, as milliseconds or a date text; its clock runs on from there. */
  now?: number | string;
  /** "smartphone", "tablet" or "Desktop"; by the browser when absent. */
  platform?: string;
  /** The clock stands: live events do not go on, and odds stay as they are. */
  still?: boolean;
  /** The seed of a bad day at the servers; 0 is a good one. */
  manners?: number;
  /** Where the clock takes the time that has passed; tests hand in their own. */
  elapsed?: () => number;
}

export interface WorldPatch {
  features?: Record<string, unknown>;
  globals?: Record<string, unknown>;
  customer?: Partial<Customer>;
  texts?: World['texts'];
  /** The seed of a bad day at the servers; 0 ends it. */
  manners?: number;
  /** Sets the clock, which runs on from there: matches end, and bets are paid. */
  now?: number | string;
  /** Odds by the id of their result; 0 closes the market, null lets them move again. */
  odds?: Record<string, number | null>;
  /** What the traders say to the next bets, whatever their stake. */
  traders?: World['traders'];
  /** The failure codes with which the next deposits and withdrawals are refused; 0 lets one pass. */
  refusals?: World['refusals'];
}

/** Everything the stand-in operator knows. A reset makes a new one. */
export class World implements House {
  readonly seed: number;
  readonly licence: Licence;
  readonly platform: string | undefined;
  readonly sessions = new Sessions();
  readonly customers: Customer[];
  /** Known cards that belong to no account. */
  shopCards: LoyaltyCard[];
  readonly features: Record<string, unknown>;
  /** Keys of the boot configuration that replace the served ones. */
  readonly globals: Record<string, unknown> = {};
  /** "keys": every text answers with its key. */
  texts: 'table' | 'keys' = 'table';
  traders: Verdict[] = [];
  refusals: number[] = [];
  tickets = 0;
  /** How the servers answer while they are in trouble. */
  badDay?: BadDay;
  #start: number;
  readonly #passed: () => number;
  readonly now = () => Math.floor(this.#start + this.#passed());
  readonly offer: Offer;

  constructor(options: WorldOptions = {}) {
    const { licence = 'nacional', seed = 1, now = Date.now(), platform, still, elapsed, manners } = options;
    this.licence = licenceOf(licence);
    this.seed = seed;
    this.platform = platform;
    this.#behave(manners);
    this.features = defaultFeatures(this.licence.code);
    const start = new Date(now).getTime();
    const opened = performance.now();
    this.#start = start;
    this.#passed = elapsed ?? (() => (still ? 0 : performance.now() - opened));
    this.offer = new Offer(seed, start);
    this.customers = demoCustomers(this.licence, start);
    this.shopCards = shopCards(start, this.licence.unit);
    this.customer('lucia')!.bets = demoBets(this.offer, start, this.licence.unit);
  }

  /**
   * Merges into the world. `customer` means the one it names; else the one of the session, which for a caller
   * without a browser is whoever logged in last.
   */
  patch(changes: WorldPatch, session: Session): void {
    const {
      features = {},
      globals = {},
      odds = {},
      customer,
      texts,
      now,
      traders,
      refusals,
      manners,
    } = changes;
    merge(this.features, features);
    merge(this.globals, globals);
    merge(this.offer.odds, odds);
    if (texts) this.texts = texts;
    if (now !== undefined) this.#start = new Date(now).getTime() - this.#passed();
    if (traders) this.traders = traders;
    if (refusals) this.refusals = refusals;
    if (manners !== undefined) this.#behave(manners);
    if (!customer) return;
    const account = customer.username
      ? this.customer(customer.username)
      : (session.customer ?? this.sessions.latestCustomer);
    if (!account) throw new Error('No such customer, or nobody is logged in');
    merge(account, customer);
  }

  #behave(seed: number | undefined): void {
    this.badDay = seed ? new BadDay(seed) : undefined;
  }

  /** The world as tests see it. */
  summary() {
    const { seed, licence, platform, features, globals, texts, customers } = this;
    return { now: this.now(), seed, licence: licence.code, platform, features, globals, texts, customers };
  }

  customer(username: string): Customer | undefined {
    const name = username.toLowerCase();
    return this.customers.find((customer) => customer.username === name);
  }
}
