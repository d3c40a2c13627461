import { computed, Service, signal } from '@angular/core';
import { firstValueFrom, noop, Subject, Subscription, timeout, timer } from 'rxjs';
import { BaseService, OnError } from '../frame/http/base.service';
import { C_TicketApuestas, OrderForm } from './ticket';
import { currentOrder, OrderRequest } from './ticket-operations';

/** How long a question that changes nothing may hold up the customer's wishes. */
const patience = 10_000;

/** One thing to ask the server about the slip. */
export interface Step {
  /** The request, made of the slip as it is when its turn has come; nothing when the reason has gone. */
  send?(ticket: C_TicketApuestas): OrderRequest | undefined;
  /** What the answer means, where that is more than it says. */
  reduce?(answer: C_TicketApuestas): C_TicketApuestas;
  /** Follows an answer, but not one that was lost. */
  after?(now: C_TicketApuestas, before: C_TicketApuestas): void;
  /** The result that it puts into the slip or takes out. */
  readonly pick?: { readonly id: string; readonly wanted: boolean };
  /** The application's own wish, not the customer's. */
  readonly own?: boolean;
  /** May place a bet. */
  readonly places?: boolean;
}

/** A change of what is bet on. A bet that is placed, or with the traders, no longer takes any. */
export const change = (send: NonNullable<Step['send']>, more?: Step): Step => ({
  ...more,
  send: (ticket) => (ticket.isOpen ? send(ticket) : undefined),
});

export interface Answer {
  readonly now: C_TicketApuestas;
  readonly before: C_TicketApuestas;
}

/**
 * Speaks to the server about the slip, which the server holds for the session: one request at a time, in the order
 * of the wishes. When an answer is lost nobody knows what the server has done, so the slip is read again before
 * anything else is asked.
 */
@Service()
export class TicketService extends BaseService {
  readonly #empty = new C_TicketApuestas();
  readonly #answer = signal({ ticket: this.#empty, owner: this.globalVars.user });
  /** Whether the slip is known as the server has it. */
  #certain = false;
  #retry = Subscription.EMPTY;

  /** What is being asked, and after it what waits for its turn. */
  readonly steps = signal<readonly Step[]>([]);
  readonly answers = new Subject<Answer>();
  /** The slip as the server answered last. Whoever logs out leaves nothing to the next customer. */
  readonly ticket = computed(() => {
    const { ticket, owner } = this.#answer();
    return owner === this.globalVars.user ? ticket : this.#empty;
  });
  /** The server has told this customer's slip. */
  readonly known = computed(() => this.ticket() !== this.#empty);

  ask(step: Step): void {
    this.steps.update((steps) => [...steps, step]);
    if (this.steps().length === 1) this.#next();
  }

  /** Reads the slip again, whatever is known of it. */
  read(): void {
    this.#certain = false;
    this.ask({ own: true });
  }

  #next(): void {
    this.#retry.unsubscribe();
    const [step] = this.steps();
    if (!step) {
      if (!this.#certain) this.#retry = timer(this.globalVars.tk_rt).subscribe(() => this.read());
      return;
    }
    void this.#turn(step).finally(() => {
      this.steps.update(([, ...waiting]) => waiting);
      this.#next();
    });
  }

  async #turn(step: Step): Promise<void> {
    if (!this.#certain && !(await this.#read(step.own))) return;
    const before = this.ticket();
    const request = step.send?.(before);
    if (!request) return;
    // A bet is waited for however long it takes.
    const longest = step.own && !step.places ? patience : undefined;
    const form = await this.#receive(request, longest, step.own ? this.#unlessLost : undefined);
    // Even an emptied slip has something to say.
    if (!form || !Object.keys(form).length) return void (await this.#read(true));
    const answer = C_TicketApuestas.parse(form);
    const now = step.reduce?.(answer) ?? answer;
    this.#take(now);
    step.after?.(now, before);
  }

  /** A customer who has asked for nothing need not hear that the network is gone. */
  readonly #unlessLost: OnError = (failure, reply) =>
    failure.status === 0 ? undefined : this.handleError(failure, reply);

  /** Quietly when the customer has been told already, or has not asked. */
  async #read(quiet = false): Promise<boolean> {
    const form = await (quiet
      ? this.#receive(currentOrder(), patience, noop)
      : this.#receive(currentOrder()));
    if (form) this.#take(C_TicketApuestas.parse(form));
    return this.#certain;
  }

  /** Nothing when the answer was lost, or is that of a customer who has logged out since. */
  async #receive(request: OrderRequest, longest?: number, onError?: OnError): Promise<OrderForm | undefined> {
    const { user } = this.globalVars;
    this.#certain = false;
    const answer = this.send(request, onError);
    try {
      const form = await firstValueFrom(longest ? answer.pipe(timeout(longest)) : answer);
      return user === this.globalVars.user ? (form ?? {}) : undefined;
    } catch {
      return undefined;
    }
  }

  #take(now: C_TicketApuestas): void {
    const before = this.ticket();
    this.#certain = true;
    this.#answer.set({ ticket: now, owner: this.globalVars.user });
    this.answers.next({ now, before });
  }
}
