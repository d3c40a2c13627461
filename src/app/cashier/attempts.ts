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
import type { Answer } from './answer';
import { RefusalDialogs } from './refusal-dialogs';
import type { Refusal, Wording } from './refusal';

/** One wish to move money, with the values that the customer has confirmed. */
export interface Attempt<Done> extends Wording {
  /** Asked first, where taxes may be withheld. It moves nothing. */
  readonly check?: Operation<Answer<TransactionResult>>;
  /** The customer's last word. Without it he is asked only when the check has found taxes. */
  readonly confirm?: (checked?: TransactionResult) => Promise<boolean>;
  /** Sent once, whatever comes of it. */
  readonly request: Operation<Answer<Done>>;
  /** The balance changes with the request. */
  readonly movesMoney?: boolean;
}

/** How an attempt can end. What is shown then is there when the handler ends: until then nothing else can begin. */
export interface Ends<Done> {
  /** The request has just been sent. */
  sent?(): void;
  accepted(result: Done): unknown;
  refused(refusal: Refusal, stage: 'check' | 'request'): unknown;
  /** The customer has been told; after a request nobody knows what the server has done. */
  unanswered?(stage: 'check' | 'request'): unknown;
}

/** Everything that moves money runs through here, one attempt at a time. */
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
  /** Whose attempt runs. */
  readonly #customer = signal<C_User | undefined>(undefined);
  #running: Promise<void> = Promise.resolve();

  /** Whatever could begin another attempt rests. */
  readonly busy = computed(() => this.#customer() === this.#globalVars.user);

  /** Does nothing while another attempt runs. */
  run<Done>(attempt: Attempt<Done>, ends: Ends<Done>): Promise<void> {
    if (this.busy()) return Promise.resolve();
    this.#running = this.#run(attempt, ends);
    return this.#running;
  }

  /** For what must not be lost: what the customer has begun before comes to its end first. */
  async runNext<Done>(attempt: Attempt<Done>, ends: Ends<Done>): Promise<void> {
    const { user } = this.#globalVars;
    do await this.#running.catch(noop);
    while (this.busy());
    if (user === this.#globalVars.user) await this.run(attempt, ends);
  }

  async #run<Done>(attempt: Attempt<Done>, ends: Ends<Done>): Promise<void> {
    const { user } = this.#globalVars;
    this.#customer.set(user);
    // What belongs to a customer who has logged out is neither sent nor shown.
    const isPresent = () => user === this.#globalVars.user && user.logged;
    try {
      const show = await this.#pass(attempt, ends, isPresent);
      if (isPresent()) await show?.();
    } finally {
      if (this.#customer() === user) this.#customer.set(undefined);
    }
  }

  /** Asks, sends, and tells what is to be shown. */
  async #pass<Done>(
    attempt: Attempt<Done>,
    ends: Ends<Done>,
    isPresent: () => boolean,
  ): Promise<(() => unknown) | undefined> {
    const refuse = async (refused: TransactionResult, stage: 'check' | 'request') => {
      const refusal = await this.#refusals.explain(refused, attempt);
      return () => ends.refused(refusal, stage);
    };
    const { confirm = this.#acceptsTaxes } = attempt;
    let checked: TransactionResult | undefined;
    if (attempt.check) {
      const { state, reply } = await this.#users.request(attempt.check);
      if (!reply) return this.#unanswered(state, 'check', ends);
      if ('refused' in reply) {
        // As below: the balance that the customer sees may be why.
        if (attempt.movesMoney) this.#balances.refreshBalance(true);
        return refuse(reply.refused, 'check');
      }
      checked = reply.accepted;
    }
    if (!isPresent() || !(await confirm(checked)) || !isPresent()) return undefined;
    const request = attempt.movesMoney ? payment(attempt.request) : attempt.request;
    const asked = this.#users.request(request);
    ends.sent?.();
    const { state, reply } = await asked;
    const isRefused = reply && 'refused' in reply;
    if (attempt.movesMoney && state !== 'ended' && isPresent()) {
      this.#events.publish('badges:refresh');
      // Also after a refusal: the balance that the customer sees may be why he has asked for too much.
      const balance = this.#balances.followPayment();
      if (reply && !isRefused && !attempt.byProvider) await settled(balance);
    }
    if (isRefused) return refuse(reply.refused, 'request');
    if (!reply) return this.#unanswered(state, 'request', ends, attempt.movesMoney);
    return () => ends.accepted(reply.accepted);
  }

  /** Without an answer, unless the customer is told already that his session has ended. */
  #unanswered(
    state: 'ended' | 'lost',
    stage: 'check' | 'request',
    { unanswered }: Ends<never>,
    moved = false,
  ) {
    return async () => {
      await unanswered?.(stage);
      if (state === 'ended') return;
      if (moved) await this.#requests.showUnknownResult();
      else await this.#prompts.inform('Error', 'm_menu_serverFail');
    };
  }

  /** Asks when taxes leave less than the amount. */
  readonly #acceptsTaxes = async (checked?: TransactionResult): Promise<boolean> => {
    if (!checked) return true;
    const { amount, netAmount = amount, taxAmount } = checked;
    if (netAmount === amount) return true;
    return this.#amountDialogs.showAlertChargeWithTaxes(netAmount, taxAmount);
  };
}
