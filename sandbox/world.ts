import { demoCustomers } from './customers.ts';
import type { Customer } from './customers.ts';
import { defaultFeatures } from './features.ts';
import { Random } from './random.ts';
import { Sessions } from './sessions.ts';
import type { Session } from './sessions.ts';

export interface WorldOptions {
  licence?: string | number;
  seed?: number;
  /** The moment at which the world begins, in milliseconds; its clock runs on from there. */
  now?: number;
  /** "smartphone", "tablet" or "Desktop"; by the browser when absent. */
  platform?: string;
  /** Where the clock takes the time that has passed; tests hand in their own. */
  elapsed?: () => number;
}

export interface WorldPatch {
  features?: Record<string, unknown>;
  globals?: Record<string, unknown>;
  customer?: Partial<Customer>;
  texts?: World['texts'];
}

export const licenceCodes: Record<string, number> = {
  nacional: 0,
  madrid: 1,
  mexico: 4,
  colombia: 21,
  panama: 22,
};

/** The words by which the servers and the shipped files know the licences. */
const regions: Record<number, string> = {
  0: 'Nacional',
  1: 'Madrid',
  4: 'Mexico',
  21: 'Colombia',
  22: 'Panama',
};

/** Everything the stand-in operator knows. A reset makes a new one. */
export class World {
  readonly seed: number;
  readonly licence: number;
  readonly platform: string | undefined;
  readonly random: Random;
  readonly sessions = new Sessions();
  readonly customers: Customer[];
  readonly features: Record<string, unknown>;
  /** Keys of the boot configuration that replace the served ones. */
  readonly globals: Record<string, unknown> = {};
  /** "keys": every text answers with its key. */
  texts: 'table' | 'keys' = 'table';
  readonly now: () => number;

  constructor({ licence = 'nacional', seed = 1, now, platform, elapsed }: WorldOptions = {}) {
    this.licence = licenceCodes[String(licence).toLowerCase()] ?? Number(licence);
    this.seed = seed;
    this.platform = platform;
    this.random = new Random(seed);
    this.features = defaultFeatures(this.licence);
    const start = now ?? Date.now();
    const opened = performance.now();
    const passed = elapsed ?? (() => performance.now() - opened);
    this.now = () => Math.floor(start + passed());
    this.customers = demoCustomers(this.now());
  }

  get region(): string {
    return regions[this.licence] ?? 'Nacional';
  }

  /** Merges into the world; `customer` means the session's own unless it names another. */
  patch({ features, globals, customer, texts }: WorldPatch, session: Session): void {
    Object.assign(this.features, features);
    Object.assign(this.globals, globals);
    if (texts) this.texts = texts;
    if (customer) {
      const account = customer.username ? this.customer(customer.username) : session.customer;
      if (account) Object.assign(account, customer);
    }
  }

  /** The world as tests see it. */
  summary() {
    const { seed, licence, platform, features, globals, texts, customers } = this;
    return { now: this.now(), seed, licence, platform, features, globals, texts, customers };
  }

  customer(username: string): Customer | undefined {
    const name = username.toLowerCase();
    return this.customers.find((customer) => customer.username === name);
  }
}
