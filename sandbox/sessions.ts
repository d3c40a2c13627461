import type { Slip } from './betting/slip.ts';
import type { Customer } from './customers.ts';

/** One browser's session with the operator, known by its cookie. */
export interface Session {
  readonly id: string;
  /** By which the sign-up forms of another site know the session. */
  readonly ticket: string;
  language: string;
  customer?: Customer;
  startedAt?: number;
  /** The bet slip; a new one comes with the first question for it. */
  slip?: Slip;
  /** The digits of the picture that the session saw last. */
  captcha?: string;
}

/** By which the page of a game knows the customer. Each login has its own. */
export const gameTokenOf = ({ ticket, customer, startedAt }: Session) =>
  customer && `${ticket}.${customer.idWYB}.${startedAt}`;

export class Sessions {
  readonly #sessions = new Map<string, Session>();

  /** The session of a cookie. A cookie from before a reset stays good, for a session that begins anew. */
  of(id: string = crypto.randomUUID()): Session {
    const known = this.#sessions.get(id);
    if (known) return known;
    const session: Session = { id, ticket: crypto.randomUUID(), language: 'es' };
    this.#sessions.set(id, session);
    return session;
  }

  /** Whoever plays with this token. It ends with the session in which the game was opened. */
  playerOf(token: string): Customer | undefined {
    return [...this.#sessions.values()].find((session) => gameTokenOf(session) === token)?.customer;
  }

  ofTicket(ticket: string): Session | undefined {
    return [...this.#sessions.values()].find((session) => session.ticket === ticket);
  }

  /** The customer who logged in last. */
  get latestCustomer(): Customer | undefined {
    const open = [...this.#sessions.values()].filter(({ customer }) => customer);
    return open.sort((a, b) => a.startedAt! - b.startedAt!).at(-1)?.customer;
  }
}
