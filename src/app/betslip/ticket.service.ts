import { computed, inject, Service, signal } from '@angular/core';
import { EMPTY, firstValueFrom, Subject, Subscription, timeout, timer } from 'rxjs';
import { CustomerRequests } from '../core/customer-requests';
import { BaseService, isEnding, type Failure } from '../core/http/base.service';
import { payment, withoutTimeout } from '../core/http/server-request';
import type { C_User } from '../core/models/user';
import { OtherTabs } from '../core/other-tabs';
import { isSameBet } from './same-bet';
import { C_TicketApuestas, OrderForm } from './ticket';
import { currentOrder, OrderRequest } from './ticket-operations';

export const replyTimeoutMs = 10_000;

export type CreateRequest = (ticket: C_TicketApuestas) => OrderRequest | undefined;

/** A queued request about the slip. Steps run one after another. */
export interface Step {
  /** Checked before the request is created. The step is dropped when this returns false. */
  canSend?(): Promise<boolean>;
  /** Creates the request when the step runs, for the slip at that time. Returns undefined when nothing is left to do. */
  readonly createRequest?: CreateRequest;
  /** Changes the reply before it is shown. */
  mapAnswer?(answer: C_TicketApuestas): C_TicketApuestas;
  /** Runs after the reply. If the reply was lost, runs when the reloaded slip shows that the request was carried out. */
  onDone?(now: C_TicketApuestas, before: C_TicketApuestas): void;
  /** The result that this step adds or removes. */
  readonly toggled?: { readonly id: string; readonly isAdded: boolean };
  /** Started by the application, not by the customer. */
  readonly isBackground?: boolean;
  /** The request may place a bet. */
  readonly placesBet?: boolean;
  /** The reply removes the marks of changed odds. After other steps, the marks stay until the odds are accepted. */
  readonly refreshesOdds?: boolean;
  /** How often the request is sent while it has neither a reply nor an effect. 1 by default. */
  readonly maxAttempts?: number;
}

interface QueuedStep extends Step {
  readonly customer: C_User;
}

/** A step that edits the slip. It is skipped once the bet has been placed or is under review. */
export const editStep = (createRequest: CreateRequest, options?: Step): Step => ({
  ...options,
  createRequest: (ticket) => (ticket.isOpen ? createRequest(ticket) : undefined),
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
  readonly #requests = inject(CustomerRequests);
  readonly #tabs = inject(OtherTabs);
  readonly #empty = new C_TicketApuestas();
  readonly #answer = signal({ ticket: this.#empty, owner: this.globalVars.user });
  /** False when the slip on the server may differ from `ticket`. */
  #isCurrent = false;
  #reloadTimer = Subscription.EMPTY;

  /** The step in progress, followed by the waiting ones. */
  readonly #queue = signal<readonly QueuedStep[]>([]);
  /** The queued steps of the current customer. */
  readonly steps = computed(() => this.#queue().filter((step) => this.#isFromUser(step)));
  /** A request of the customer is pending. */
  readonly busy = computed(() => this.steps().some(({ isBackground }) => !isBackground));
  /** A bet is being sent. */
  readonly placing = computed(() =>
    this.steps().some(({ placesBet, isBackground }) => placesBet && !isBackground),
  );
  readonly answers = new Subject<Answer>();
  /** The slip of the server's last reply. It is empty after a logout, also for the next customer. */
  readonly ticket = computed(() => {
    const { ticket, owner } = this.#answer();
    return owner === this.globalVars.user ? ticket : this.#empty;
  });
  /** Whether the slip of this customer has been loaded. */
  readonly isLoaded = computed(() => this.ticket() !== this.#empty);

  enqueue(step: Step): void {
    const queued = { ...step, customer: this.globalVars.user };
    this.#queue.update((steps) => [...steps, queued]);
    if (this.#queue().length === 1) this.#runNext();
  }

  /** Loads the slip again, even if it seems to be current. */
  reload(): void {
    this.#isCurrent = false;
    this.enqueue({ isBackground: true });
  }

  #isFromUser({ customer }: QueuedStep): boolean {
    return customer === this.globalVars.user;
  }

  #runNext(): void {
    this.#reloadTimer.unsubscribe();
    const [step] = this.#queue();
    if (!step) {
      if (!this.#isCurrent) this.#reloadTimer = timer(this.globalVars.tk_rt).subscribe(() => this.reload());
      return;
    }
    void this.#run(step).finally(() => {
      this.#queue.update(([, ...waiting]) => waiting);
      this.#runNext();
    });
  }

  async #run(step: QueuedStep): Promise<void> {
    if (!this.#isFromUser(step) || (step.canSend && !(await step.canSend()))) return;
    // The customer may have logged out in the meantime.
    if (!this.#isFromUser(step)) return;
    // Another tab may have changed the slip, so it is loaded again before a bet is placed.
    if ((step.placesBet || !this.#isCurrent) && !(await this.#load(step.isBackground))) return;
    const before = this.ticket();
    const request = step.createRequest?.(before);
    if (!request) return;
    // A request that places a bet has no timeout.
    const { form, failure } = await this.#request(request, step.placesBet ? undefined : replyTimeoutMs);
    if (!step.isBackground || step.placesBet) this.#tabs.send('slip:changed');
    // An empty reply is a fault: even an empty slip has fields.
    if (!form || !Object.keys(form).length) return this.#checkResult(step, before, failure);
    const answer = C_TicketApuestas.parse(form);
    this.#update(step.mapAnswer?.(answer) ?? answer, step.refreshesOdds);
    step.onDone?.(this.ticket(), before);
  }

  /** Loads the slip after a lost reply. The customer sees a message only if the request had no effect so far. */
  async #checkResult(step: QueuedStep, before: C_TicketApuestas, failure: Failure = {}): Promise<void> {
    const hasSessionEnded = isEnding(failure);
    if (hasSessionEnded) this.#reportFailure(failure, step.isBackground);
    let isLoaded = await this.#load(true);
    while (!isLoaded && step.placesBet && !hasSessionEnded && this.#isFromUser(step)) {
      await firstValueFrom(timer(this.globalVars.tk_rt));
      isLoaded = await this.#load(true);
    }
    if (hasSessionEnded || !this.#isFromUser(step)) return;
    const now = this.ticket();
    const { maxAttempts = 1 } = step;
    if (isLoaded && !isSameBet(before, now)) step.onDone?.(now, before);
    else if (maxAttempts > 1) await this.#run({ ...step, maxAttempts: maxAttempts - 1 });
    // The server may still place the bet.
    else if (step.placesBet && !step.isBackground)
      void this.#requests.showUnknownResult().then(() => this.reload());
    else this.#reportFailure(failure, step.isBackground);
  }

  /** Reports failures of background steps only when the session has ended (401, 403). */
  #reportFailure(failure: Failure, quiet?: boolean): void {
    if (!quiet || failure.status === 401 || failure.status === 403) this.handleError(failure, EMPTY);
  }

  /** Returns whether the slip was loaded. `quiet` suppresses error messages, except when the session has ended. */
  async #load(quiet?: boolean): Promise<boolean> {
    const { form, failure } = await this.#request(currentOrder(), replyTimeoutMs);
    if (form) this.#update(C_TicketApuestas.parse(form));
    else if (failure) this.#reportFailure(failure, quiet);
    // An empty reply is shown as an empty slip, but may be a fault: the slip is loaded again before the next step.
    this.#isCurrent &&= Object.keys(form!).length > 0;
    return form !== undefined && form !== null;
  }

  /** Returns neither a form nor a failure when the customer has logged out since. */
  async #request(
    request: OrderRequest,
    timeoutMs?: number,
  ): Promise<{ form?: OrderForm; failure?: Failure }> {
    const { user } = this.globalVars;
    this.#isCurrent = false;
    let failure: Failure = {};
    // `withoutTimeout` turns off the default timeout, which `timeoutMs` replaces. A request without `timeoutMs` places
    // a bet: `payment` adds an id, so that the server places the bet once even if the browser repeats the request.
    const operation = timeoutMs ? withoutTimeout(request) : payment(request);
    const answer = this.send(operation, (reason) => void (failure = reason));
    try {
      const form = await firstValueFrom(timeoutMs ? answer.pipe(timeout(timeoutMs)) : answer);
      return user === this.globalVars.user ? { form } : {};
    } catch {
      return user === this.globalVars.user ? { failure } : {};
    }
  }

  #update(answer: C_TicketApuestas, refreshesOdds?: boolean): void {
    const before = this.ticket();
    const now = refreshesOdds ? answer : answer.keepOddsMarks(before);
    this.#isCurrent = true;
    this.#answer.set({ ticket: now, owner: this.globalVars.user });
    this.answers.next({ now, before });
  }
}
