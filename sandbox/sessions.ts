import type { Slip } from './betting/slip.ts';
import type { Customer } from './customers.ts';

/** The session of one browser, identified by a cookie. */
export interface Session {
  readonly id: string;
  /** Identifies the session in the address of the hosted sign-up form, which is on another site and gets no cookie. */
  readonly signUpKey: string;
  language: string;
  customer?: Customer;
  startedAt?: number;
  /** The bet slip, created at the first request for it. */
  slip?: Slip;
  /** The digits of the last captcha picture. */
  captcha?: string;
}

/** Identifies the customer on the page of a game. Each login has a new token. */
export const gameTokenOf = ({ signUpKey, customer, startedAt }: Session) =>
  customer && `${signUpKey}.${customer.idWYB}.${startedAt}`;

export class Sessions {
  readonly #sessions = new Map<string, Session>();

  /** The session of a cookie. A cookie from before a reset gets a new session. */
  of(id: string = crypto.randomUUID()): Session {
    const known = this.#sessions.get(id);
    if (known) return known;
    const session: Session = { id, signUpKey: crypto.randomUUID(), language: 'es' };
    this.#sessions.set(id, session);
    return session;
  }

  /** The customer who plays with a token. The token is valid as long as the session in which the game was opened. */
  byGameToken(token: string): Customer | undefined {
    return [...this.#sessions.values()].find((session) => gameTokenOf(session) === token)?.customer;
  }

  /** The sessions in which the customer is logged in, on all devices. */
  ofCustomer(customer: Customer): Session[] {
    return [...this.#sessions.values()].filter((session) => session.customer === customer);
  }

  bySignUpKey(key: string): Session | undefined {
    return [...this.#sessions.values()].find((session) => session.signUpKey === key);
  }

  /** The customer with the latest login. */
  get latestCustomer(): Customer | undefined {
    const open = [...this.#sessions.values()].filter(({ customer }) => customer);
    return open.sort((a, b) => a.startedAt! - b.startedAt!).at(-1)?.customer;
  }
}
