import { computed, inject, Service, signal } from '@angular/core';
import { EMPTY, firstValueFrom, Subject, Subscription, timeout, timer } from 'rxjs';
import { BaseService, isEnding, type Failure } from '../core/http/base.service';
import { payment, withoutTimeout } from '../core/http/server-request';
import type { C_User } from '../core/models/user';
import { OtherTabs } from '../core/other-tabs';
import { isStill } from './is-still';
import { C_TicketApuestas, OrderForm } from './ticket';
import { currentOrder, OrderRequest } from './ticket-operations';

/** After so long an answer counts as lost. */
export const patience = 10_000;

/** One thing to ask the server about the slip. */
export interface Step {
  /** Checked before anything is sent. */
  ready?(): Promise<boolean>;
  /** Makes the request when its turn has come, for the slip as it is by then; nothing when there is nothing left to do. */
  send?(ticket: C_TicketApuestas): OrderRequest | undefined;
  /** Changes the answer before it is shown. */
  reduce?(answer: C_TicketApuestas): C_TicketApuestas;
  /** Runs after the answer; if that was lost, when the slip shows that the request was carried out. */
  after?(now: C_TicketApuestas, before: C_TicketApuestas): void;
  /** The result that it puts into the slip or takes out. */
  readonly pick?: { readonly id: string; readonly wanted: boolean };
  /** The application's own wish, not the customer's. */
  readonly own?: boolean;
  /** May place a bet. */
  readonly places?: boolean;
  /** Its answer shows the present odds. After any other step, odds that the customer has yet to accept stay marked. */
  readonly newOdds?: boolean;
  /** How often it is sent when it gets neither an answer nor an effect; once by default. */
  readonly tries?: number;
}

interface AskedStep extends Step {
  readonly customer: C_User;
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
  readonly #tabs = inject(OtherTabs);
  readonly #empty = new C_TicketApuestas();
  readonly #answer = signal({ ticket: this.#empty, owner: this.globalVars.user });
  /** Whether the slip is known as the server has it. */
  #certain = false;
  #retry = Subscription.EMPTY;

  /** What is being asked, and after it what waits for its turn. */
  readonly #queue = signal<readonly AskedStep[]>([]);
  /** The wishes of a customer who has logged out are not those of the next one. */
  readonly steps = computed(() => this.#queue().filter((step) => this.#isPresent(step)));
  /** Something that the customer wished is under way: the bet button rests. */
  readonly busy = computed(() => this.steps().some(({ own }) => !own));
  /** A bet is on its way to the server. */
  readonly placing = computed(() => this.steps().some(({ places, own }) => places && !own));
  readonly answers = new Subject<Answer>();
  /** The slip as the server answered last. Whoever logs out leaves nothing to the next customer. */
  readonly ticket = computed(() => {
    const { ticket, owner } = this.#answer();
    return owner === this.globalVars.user ? ticket : this.#empty;
  });
  /** The server has told this customer's slip. */
  readonly known = computed(() => this.ticket() !== this.#empty);

  ask(step: Step): void {
    const asked = { ...step, customer: this.globalVars.user };
    this.#queue.update((steps) => [...steps, asked]);
    if (this.#queue().length === 1) this.#next();
  }

  /** Reads the slip again, whatever is known of it. */
  read(): void {
    this.#certain = false;
    this.ask({ own: true });
  }

  #isPresent({ customer }: AskedStep): boolean {
    return customer === this.globalVars.user;
  }

  #next(): void {
    this.#retry.unsubscribe();
    const [step] = this.#queue();
    if (!step) {
      if (!this.#certain) this.#retry = timer(this.globalVars.tk_rt).subscribe(() => this.read());
      return;
    }
    void this.#turn(step).finally(() => {
      this.#queue.update(([, ...waiting]) => waiting);
      this.#next();
    });
  }

  async #turn(step: AskedStep): Promise<void> {
    if (!this.#isPresent(step) || (step.ready && !(await step.ready()))) return;
    // He may have logged out in the meantime.
    if (!this.#isPresent(step)) return;
    // Another tab may have changed the slip since: what may place a bet is asked only of what the server holds now.
    if ((step.places || !this.#certain) && !(await this.#read(step.own))) return;
    const before = this.ticket();
    const request = step.send?.(before);
    if (!request) return;
    // A bet is waited for however long it takes.
    const { form, failure } = await this.#receive(request, step.places ? undefined : patience);
    if (!step.own || step.places) this.#tabs.send('slip:changed');
    // Even an emptied slip has something to say.
    if (!form || !Object.keys(form).length) return this.#lookAgain(step, before, failure);
    const answer = C_TicketApuestas.parse(form);
    this.#take(step.reduce?.(answer) ?? answer, step.newOdds);
    step.after?.(this.ticket(), before);
  }

  /** Nobody knows what the server has done. The customer hears of a failure only when nothing has come of his wish. */
  async #lookAgain(step: AskedStep, before: C_TicketApuestas, failure: Failure = {}): Promise<void> {
    const hasEnded = isEnding(failure);
    if (hasEnded) this.#tell(failure, step.own);
    let isKnown = await this.#read(true);
    while (!isKnown && step.places && !hasEnded && this.#isPresent(step)) {
      await firstValueFrom(timer(this.globalVars.tk_rt));
      isKnown = await this.#read(true);
    }
    if (hasEnded || !this.#isPresent(step)) return;
    const now = this.ticket();
    const { tries = 1 } = step;
    if (isKnown && !isStill(before, now)) step.after?.(now, before);
    else if (tries > 1) await this.#turn({ ...step, tries: tries - 1 });
    else this.#tell(failure, step.own);
  }

  /** Who has asked for nothing hears of the end of the session alone. */
  #tell(failure: Failure, quiet?: boolean): void {
    if (!quiet || failure.status === 401 || failure.status === 403) this.handleError(failure, EMPTY);
  }

  /** Quietly when the customer has been told already, or has not asked. */
  async #read(quiet?: boolean): Promise<boolean> {
    const { form, failure } = await this.#receive(currentOrder(), patience);
    if (form) this.#take(C_TicketApuestas.parse(form));
    else if (failure) this.#tell(failure, quiet);
    // What says nothing at all counts as an empty slip, but only until the next look.
    this.#certain &&= Object.keys(form!).length > 0;
    return form !== undefined && form !== null;
  }

  /** Neither an answer nor a failure when the customer has logged out since. */
  async #receive(request: OrderRequest, longest?: number): Promise<{ form?: OrderForm; failure?: Failure }> {
    const { user } = this.globalVars;
    this.#certain = false;
    let failure: Failure = {};
    // A bet is placed once, however often the browser sends it.
    const operation = longest ? withoutTimeout(request) : payment(request);
    const answer = this.send(operation, (reason) => void (failure = reason));
    try {
      const form = await firstValueFrom(longest ? answer.pipe(timeout(longest)) : answer);
      return user === this.globalVars.user ? { form } : {};
    } catch {
      return user === this.globalVars.user ? { failure } : {};
    }
  }

  #take(answer: C_TicketApuestas, newOdds?: boolean): void {
    const before = this.ticket();
    const now = newOdds ? answer : answer.askingLike(before);
    this.#certain = true;
    this.#answer.set({ ticket: now, owner: this.globalVars.user });
    this.answers.next({ now, before });
  }
}
