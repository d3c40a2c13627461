import { computed, inject, Service, signal } from '@angular/core';
import { EMPTY, firstValueFrom, Subject, Subscription, timeout, timer } from 'rxjs';
import { BaseService, isEnding, type Failure } from '../core/http/base.service';
import { payment, withoutTimeout } from '../core/http/server-request';
import type { C_User } from '../core/models/user';
import { OtherTabs } from '../core/other-tabs';
import { isStill } from './is-still';
import { C_TicketApuestas, OrderForm } from './ticket';
import { currentOrder, OrderRequest } from './ticket-operations';

/** In milliseconds. */
export const patience = 10_000;

/** A queued request about the slip. Steps run one after another. */
export interface Step {
  /** Checked before the request is created. The step is dropped when this returns false. */
  ready?(): Promise<boolean>;
  /** Creates the request when the step runs, for the slip at that time. Returns undefined when nothing is left to do. */
  send?(ticket: C_TicketApuestas): OrderRequest | undefined;
  /** Changes the reply before it is shown. */
  reduce?(answer: C_TicketApuestas): C_TicketApuestas;
  /** Runs after the reply. If the reply was lost, runs when the reloaded slip shows that the request was carried out. */
  after?(now: C_TicketApuestas, before: C_TicketApuestas): void;
  /** The result that this step adds (`wanted`) or removes. */
  readonly pick?: { readonly id: string; readonly wanted: boolean };
  /** Started by the application, not by the customer. */
  readonly own?: boolean;
  /** The request may place a bet. */
  readonly places?: boolean;
  /** The reply removes the marks of changed odds. After other steps the marks stay until the customer accepts the odds. */
  readonly newOdds?: boolean;
  /** How often the request is sent while it has neither a reply nor an effect. 1 by default. */
  readonly tries?: number;
}

interface AskedStep extends Step {
  readonly customer: C_User;
}

/** A step that edits the slip. It is skipped once the bet has been placed or is under review. */
export const change = (send: NonNullable<Step['send']>, more?: Step): Step => ({
  ...more,
  send: (ticket) => (ticket.isOpen ? send(ticket) : undefined),
});

export interface Answer {
  readonly now: C_TicketApuestas;
  readonly before: C_TicketApuestas;
}

/**
 * Sends the requests about the slip, which the server stores in the session: one at a time, in order. A lost reply
 * leaves the state of the slip unknown, so the slip is loaded again before the next request.
 */
@Service()
export class TicketService extends BaseService {
  readonly #tabs = inject(OtherTabs);
  readonly #empty = new C_TicketApuestas();
  readonly #answer = signal({ ticket: this.#empty, owner: this.globalVars.user });
  /** False when the slip on the server may differ from `ticket`. */
  #certain = false;
  #retry = Subscription.EMPTY;

  /** The step in progress, followed by the waiting ones. */
  readonly #queue = signal<readonly AskedStep[]>([]);
  /** Without the steps of a customer who has logged out since. */
  readonly steps = computed(() => this.#queue().filter((step) => this.#isPresent(step)));
  /** A request of the customer is pending. */
  readonly busy = computed(() => this.steps().some(({ own }) => !own));
  /** A bet is being sent. */
  readonly placing = computed(() => this.steps().some(({ places, own }) => places && !own));
  readonly answers = new Subject<Answer>();
  /** The slip of the server's last reply. It is empty after a logout, also for the next customer. */
  readonly ticket = computed(() => {
    const { ticket, owner } = this.#answer();
    return owner === this.globalVars.user ? ticket : this.#empty;
  });
  /** Whether the slip of this customer has been loaded. */
  readonly known = computed(() => this.ticket() !== this.#empty);

  ask(step: Step): void {
    const asked = { ...step, customer: this.globalVars.user };
    this.#queue.update((steps) => [...steps, asked]);
    if (this.#queue().length === 1) this.#next();
  }

  /** Loads the slip again, even if it seems to be current. */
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
    // The customer may have logged out in the meantime.
    if (!this.#isPresent(step)) return;
    // Another tab may have changed the slip, so it is loaded again before a bet is placed.
    if ((step.places || !this.#certain) && !(await this.#read(step.own))) return;
    const before = this.ticket();
    const request = step.send?.(before);
    if (!request) return;
    // A request that places a bet has no timeout.
    const { form, failure } = await this.#receive(request, step.places ? undefined : patience);
    if (!step.own || step.places) this.#tabs.send('slip:changed');
    // An empty reply is a fault: even an empty slip has fields.
    if (!form || !Object.keys(form).length) return this.#lookAgain(step, before, failure);
    const answer = C_TicketApuestas.parse(form);
    this.#take(step.reduce?.(answer) ?? answer, step.newOdds);
    step.after?.(this.ticket(), before);
  }

  /** Loads the slip after a lost reply. The customer sees an error only if the request had no effect. */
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

  /** Reports failures of background steps only when the session has ended (401, 403). */
  #tell(failure: Failure, quiet?: boolean): void {
    if (!quiet || failure.status === 401 || failure.status === 403) this.handleError(failure, EMPTY);
  }

  /** `quiet` suppresses the error message: the customer has seen one already, or has not started the request. */
  async #read(quiet?: boolean): Promise<boolean> {
    const { form, failure } = await this.#receive(currentOrder(), patience);
    if (form) this.#take(C_TicketApuestas.parse(form));
    else if (failure) this.#tell(failure, quiet);
    // An empty reply means an empty slip, but it is loaded again before a bet is placed.
    this.#certain &&= Object.keys(form!).length > 0;
    return form !== undefined && form !== null;
  }

  /** Returns neither a form nor a failure when the customer has logged out since. */
  async #receive(request: OrderRequest, longest?: number): Promise<{ form?: OrderForm; failure?: Failure }> {
    const { user } = this.globalVars;
    this.#certain = false;
    let failure: Failure = {};
    // `payment` adds an id, so that the server places the bet once even if the browser repeats the request.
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
