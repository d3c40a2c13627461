import type { Customer } from './customers.ts';

/** One browser's session with the operator, known by its cookie. */
export interface Session {
  readonly id: string;
  language: string;
  customer?: Customer;
  startedAt?: number;
}

export class Sessions {
  readonly #sessions = new Map<string, Session>();
  #last = 0;

  of(id: string | undefined): Session {
    const known = id ? this.#sessions.get(id) : undefined;
    if (known) return known;
    const session: Session = { id: `s${++this.#last}-${crypto.randomUUID()}`, language: 'es' };
    this.#sessions.set(session.id, session);
    return session;
  }
}
