import { demoBets } from './betting/demo-bets.ts';
import { shopCards } from './cashier/loyalty-card.ts';
import type { LoyaltyCard } from './cashier/loyalty-card.ts';
import { demoCustomers } from './customers.ts';
import type { Customer } from './customers.ts';
import { FaultyReplies } from './faults/faulty-replies.ts';
import { defaultFeatures } from './features.ts';
import { licenceOf } from './licences.ts';
import type { Licence } from './licences.ts';
import { merge } from './merge.ts';
import type { OperatorContext, TraderDecision } from './operator-context.ts';
import { Sessions } from './sessions.ts';
import type { Session } from './sessions.ts';
import { Offer } from './sports/offer.ts';

export interface WorldOptions {
  licence?: string | number;
  seed?: number;
  /** The start time, in milliseconds or as a date text. The clock runs on from there. */
  now?: number | string;
  /** "smartphone", "tablet" or "Desktop"; detected by the browser when absent. */
  platform?: string;
  /** Stops the clock: live events and odds don't change. */
  still?: boolean;
  /** The seed for faulty replies; 0 turns them off. */
  faults?: number;
  /** The milliseconds since the start, for tests with a clock of their own. */
  elapsed?: () => number;
}

export interface WorldPatch {
  features?: Record<string, unknown>;
  globals?: Record<string, unknown>;
  customer?: Partial<Customer>;
  texts?: World['texts'];
  /** The seed for faulty replies; 0 turns them off. */
  faults?: number;
  /** Sets the clock, which runs on from there: matches end, and bets are settled. */
  now?: number | string;
  /** Odds by result id; 0 closes the market, null restores the ordinary odds. */
  odds?: Record<string, number | null>;
  /** Decisions of the traders on the next bets, whatever their stake. */
  traders?: World['traders'];
  /** Failure codes for the next deposits and withdrawals; 0 accepts one. */
  refusals?: World['refusals'];
}

/** The whole state of the simulated operator. A reset creates a new one. */
export class World implements OperatorContext {
  readonly seed: number;
  readonly licence: Licence;
  readonly platform: string | undefined;
  readonly sessions = new Sessions();
  readonly customers: Customer[];
  /** Known loyalty cards without an account. */
  shopCards: LoyaltyCard[];
  readonly features: Record<string, unknown>;
  /** Settings that override those of the boot configuration. */
  readonly globals: Record<string, unknown> = {};
  /** "keys" sends the key of every text in place of the text. */
  texts: 'table' | 'keys' = 'table';
  traders: TraderDecision[] = [];
  refusals: number[] = [];
  tickets = 0;
  /** Changes replies as unreliable servers would; undefined when replies are correct. */
  faultyReplies?: FaultyReplies;
  #start: number;
  readonly #elapsed: () => number;
  readonly now = () => Math.floor(this.#start + this.#elapsed());
  readonly offer: Offer;

  constructor(options: WorldOptions = {}) {
    const { licence = 'nacional', seed = 1, now = Date.now(), platform, still, elapsed } = options;
    this.licence = licenceOf(licence);
    this.seed = seed;
    this.platform = platform;
    this.#setFaults(options.faults);
    this.features = defaultFeatures(this.licence.code);
    const start = new Date(now).getTime();
    const opened = performance.now();
    this.#start = start;
    this.#elapsed = elapsed ?? (() => (still ? 0 : performance.now() - opened));
    this.offer = new Offer(seed, start);
    this.customers = demoCustomers(this.licence, start);
    this.shopCards = shopCards(start, this.licence.unit);
    this.customer('lucia')!.bets = demoBets(this.offer, start, this.licence.unit);
  }

  /**
   * Merges changes into the world. `customer` changes the account with its `username`; without one, that of the
   * session, or of the latest login when the caller has no session.
   */
  patch(changes: WorldPatch, session: Session): void {
    const { features = {}, globals = {}, odds = {}, customer, texts, now, traders, refusals } = changes;
    merge(this.features, features);
    merge(this.globals, globals);
    merge(this.offer.odds, odds);
    if (texts) this.texts = texts;
    if (now !== undefined) this.#start = new Date(now).getTime() - this.#elapsed();
    if (traders) this.traders = traders;
    if (refusals) this.refusals = refusals;
    if (changes.faults !== undefined) this.#setFaults(changes.faults);
    if (!customer) return;
    const account = customer.username
      ? this.customer(customer.username)
      : (session.customer ?? this.sessions.latestCustomer);
    if (!account) throw new Error('No such customer, or nobody is logged in');
    merge(account, customer);
  }

  #setFaults(seed: number | undefined): void {
    this.faultyReplies = seed ? new FaultyReplies(seed) : undefined;
  }

  /** The state, for `GET /sandbox/state`. */
  summary() {
    const { seed, licence, platform, features, globals, texts, customers } = this;
    return { now: this.now(), seed, licence: licence.code, platform, features, globals, texts, customers };
  }

  customer(username: string): Customer | undefined {
    const name = username.toLowerCase();
    return this.customers.find((customer) => customer.username === name);
  }
}
