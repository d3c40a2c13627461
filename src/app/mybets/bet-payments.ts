import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BalancesService } from '../core/balances.service';
import { CustomerRequests } from '../core/customer-requests';
import { Events } from '../core/events';
import type { Outcome } from '../core/http/base.service';
import { payment, background, type Operation } from '../core/http/server-request';
import { Prompts } from '../core/prompts';
import { UserService } from '../core/user.service';
import type { BetHistoryDetail } from './bet-records';
import type { BetSource } from './bet-sources';

/**
 * The common steps of payments for bets: cash-outs and the prizes of paper tickets. Replies can be lost, so callers
 * load the bet afterwards to find out whether it was paid.
 */
@Service()
export class BetPayments {
  readonly #balances = inject(BalancesService);
  readonly #events = inject(Events);
  readonly #prompts = inject(Prompts);
  readonly #requests = inject(CustomerRequests);
  readonly #users = inject(UserService);
  /** The ticket numbers of payments in progress. */
  readonly #pending = new Set<string>();

  /** Runs one payment at a time for each bet, and ignores further clicks until it has ended. */
  async runOnce(ticketNumber: string, pay: () => Promise<void>): Promise<void> {
    if (this.#pending.has(ticketNumber)) return;
    this.#pending.add(ticketNumber);
    await pay().finally(() => this.#pending.delete(ticketNumber));
  }

  send<Reply>(operation: Operation<Reply>): Promise<Outcome<NonNullable<Reply>>> {
    return this.#users.request(payment(operation));
  }

  /** Loads the current state of the bet; undefined when that fails. */
  loadBet(ticketNumber: string, source: BetSource): Promise<BetHistoryDetail | undefined> {
    const detail = source.detail((operation) => this.#users.send(background(operation)), ticketNumber);
    return firstValueFrom(detail).catch(() => undefined);
  }

  /** Refreshes all lists of bets and the balance. Needed after every payment request, even a failed one. */
  refresh(): void {
    this.#events.publish('ticket:statusChanged');
    this.#balances.refreshAfterPayment();
  }

  /** Refreshes again after the message, since the server may finish the payment while the customer reads it. */
  async showUnknownResult(): Promise<void> {
    await this.#requests.showUnknownResult();
    this.refresh();
    this.#balances.refreshUntilApproved();
  }

  /** For a failure before the payment was sent. Skipped while another message is open, such as a session timeout. */
  async showConnectionError(): Promise<void> {
    await this.#prompts.informOnce({ header: 'Error', messageText: this.#prompts.text('m_menu_serverFail') });
  }

  /** `reason` is a translated text. Without one, the message says that the server could not be reached. */
  showRefusal(reason?: string): void {
    const message = reason || this.#prompts.text('m_menu_serverFail');
    void this.#prompts.confirm({ header: 'Error', messageText: message });
  }
}
