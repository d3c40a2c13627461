import { computed, inject, Service, signal } from '@angular/core';
import { noop } from 'rxjs';
import { CustomerRequests } from '../core/customer-requests';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { settled } from '../core/http/with-fallback';
import { payment, type Operation } from '../core/http/server-request';
import type { C_User } from '../core/models/user';
import type { TransactionResult } from '../core/operations/transactions';
import { Prompts } from '../core/prompts';
import { UserService } from '../core/user.service';
import { BalancesService } from '../core/balances.service';
import { AmountDialogs } from './amount-dialogs';
import type { AcceptedOrRefused } from './accepted-or-refused';
import { RefusalDialogs } from './refusal-dialogs';
import type { Refusal, RefusalOptions } from './refusal';

/** One payment to send, with the values that the customer has confirmed. */
export interface Attempt<Done> extends RefusalOptions {
  /** Sent first, where taxes may be withheld. Returns the taxes and moves no money. */
  readonly check?: Operation<AcceptedOrRefused<TransactionResult>>;
  /** Shows a confirmation before `request` is sent. By default only taxes have to be confirmed. */
  readonly confirm?: (checked?: TransactionResult) => Promise<boolean>;
  /** Sent once, and never repeated, since a lost reply doesn't mean that the request was lost. */
  readonly request: Operation<AcceptedOrRefused<Done>>;
  /** The request changes the balance. */
  readonly movesMoney?: boolean;
}

/** Show the outcome of an attempt. No other attempt can start until the promise of the called handler is settled. */
export interface AttemptHandlers<Done> {
  /** Called as soon as the request has been sent. */
  sent?(): void;
  accepted(result: Done): unknown;
  refused(refusal: Refusal, stage: 'check' | 'request'): unknown;
  /**
   * Called after the message about a missing reply, since the server may finish the request while the customer reads it.
   * At the stage 'request' the money may have moved.
   */
  unanswered?(stage: 'check' | 'request'): unknown;
}

/** Sends all payments (deposits, withdrawals, card transfers), one at a time. */
@Service()
export class Attempts {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #amountDialogs = inject(AmountDialogs);
  readonly #balances = inject(BalancesService);
  readonly #events = inject(Events);
  readonly #refusals = inject(RefusalDialogs);
  readonly #requests = inject(CustomerRequests);
  readonly #prompts = inject(Prompts);
  /** The customer whose attempt is in progress. */
  readonly #activeCustomer = signal<C_User | undefined>(undefined);
  #running: Promise<void> = Promise.resolve();

  /** True while an attempt of the current customer is in progress. Buttons that start another one are inactive. */
  readonly busy = computed(() => this.#activeCustomer() === this.#globalVars.user);

  /** Does nothing while another attempt runs. */
  run<Done>(attempt: Attempt<Done>, handlers: AttemptHandlers<Done>): Promise<void> {
    if (this.busy()) return Promise.resolve();
    this.#running = this.#run(attempt, handlers);
    return this.#running;
  }

  /** Runs an attempt that must not be dropped: it waits until the current one has ended. */
  async runNext<Done>(attempt: Attempt<Done>, handlers: AttemptHandlers<Done>): Promise<void> {
    const { user } = this.#globalVars;
    do await this.#running.catch(noop);
    while (this.busy());
    if (user === this.#globalVars.user) await this.run(attempt, handlers);
  }

  async #run<Done>(attempt: Attempt<Done>, handlers: AttemptHandlers<Done>): Promise<void> {
    const { user } = this.#globalVars;
    this.#activeCustomer.set(user);
    // After a logout nothing more is sent or shown for this customer.
    const isStillLoggedIn = () => user === this.#globalVars.user && user.logged;
    try {
      const show = await this.#process(attempt, handlers, isStillLoggedIn);
      if (isStillLoggedIn()) await show?.();
    } finally {
      if (this.#activeCustomer() === user) this.#activeCustomer.set(undefined);
    }
  }

  /** Checks, confirms and sends. Returns the function that shows the outcome. */
  async #process<Done>(
    attempt: Attempt<Done>,
    handlers: AttemptHandlers<Done>,
    isStillLoggedIn: () => boolean,
  ): Promise<(() => unknown) | undefined> {
    const explainRefusal = async (refused: TransactionResult, stage: 'check' | 'request') => {
      const refusal = await this.#refusals.explain(refused, attempt);
      return () => handlers.refused(refusal, stage);
    };
    const { confirm = this.#confirmTaxes } = attempt;
    let checked: TransactionResult | undefined;
    if (attempt.check) {
      const { state, reply } = await this.#users.request(attempt.check);
      if (!reply) return this.#unanswered(state, 'check', handlers);
      if ('refused' in reply) {
        // The customer may have asked for too much because the balance on the screen was out of date.
        if (attempt.movesMoney) this.#balances.refreshBalance(true);
        return explainRefusal(reply.refused, 'check');
      }
      checked = reply.accepted;
    }
    if (!isStillLoggedIn() || !(await confirm(checked)) || !isStillLoggedIn()) return undefined;
    const request = attempt.movesMoney ? payment(attempt.request) : attempt.request;
    const pendingReply = this.#users.request(request);
    handlers.sent?.();
    const { state, reply } = await pendingReply;
    const isRefused = reply && 'refused' in reply;
    if (attempt.movesMoney && state !== 'ended' && isStillLoggedIn()) {
      this.#events.publish('badges:refresh');
      // A refusal refreshes the balance, too, because the one on the screen may have been out of date.
      const balance = this.#balances.refreshAfterPayment();
      if (reply && !isRefused && !attempt.byProvider) await settled(balance);
    }
    if (isRefused) return explainRefusal(reply.refused, 'request');
    if (!reply) return this.#unanswered(state, 'request', handlers, attempt.movesMoney);
    return () => handlers.accepted(reply.accepted);
  }

  /** Shows that there was no reply. When the session has ended, the customer already sees a message about that. */
  #unanswered(
    state: 'ended' | 'lost',
    stage: 'check' | 'request',
    { unanswered }: AttemptHandlers<never>,
    moved = false,
  ) {
    return async () => {
      const { user } = this.#globalVars;
      if (state === 'lost' && moved) {
        await this.#requests.showUnknownResult();
        this.#balances.refreshAfterPayment();
        this.#balances.refreshUntilApproved();
      } else if (state === 'lost') await this.#prompts.inform('Error', 'm_menu_serverFail');
      if (user === this.#globalVars.user) await unanswered?.(stage);
    };
  }

  /** Asks for confirmation when taxes are withheld from the amount. */
  readonly #confirmTaxes = async (checked?: TransactionResult): Promise<boolean> => {
    if (!checked) return true;
    const { amount, netAmount = amount, taxAmount } = checked;
    if (netAmount === amount) return true;
    return this.#amountDialogs.showAlertChargeWithTaxes(netAmount, taxAmount);
  };
}
