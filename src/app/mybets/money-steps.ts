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
 * What every payment for a bet goes through: the customer's word, one request, and the look at what has become of it.
 * An answer can be lost, and then nobody knows.
 */
@Service()
export class MoneySteps {
  readonly #balances = inject(BalancesService);
  readonly #events = inject(Events);
  readonly #prompts = inject(Prompts);
  readonly #requests = inject(CustomerRequests);
  readonly #users = inject(UserService);
  /** The bets for which a word of the customer, or of the server, is awaited. */
  readonly #underWay = new Set<string>();

  /** One payment at a time for each bet, however often its button is pressed. */
  async alone(ticketNumber: string, pay: () => Promise<void>): Promise<void> {
    if (this.#underWay.has(ticketNumber)) return;
    this.#underWay.add(ticketNumber);
    await pay().finally(() => this.#underWay.delete(ticketNumber));
  }

  send<Reply>(operation: Operation<Reply>): Promise<Outcome<NonNullable<Reply>>> {
    return this.#users.request(payment(operation));
  }

  /** The bet as the server has it now; nothing when it can't be had. */
  look(ticketNumber: string, source: BetSource): Promise<BetHistoryDetail | undefined> {
    const detail = source.detail((operation) => this.#users.send(background(operation)), ticketNumber);
    return firstValueFrom(detail).catch(() => undefined);
  }

  /** Whatever the answer was: the bets and the balance that the customer sees may be out of date. */
  lookAgain(): void {
    this.#events.publish('ticket:statusChanged');
    this.#balances.followPayment();
  }

  tellUnknown(): Promise<void> {
    return this.#requests.showUnknownResult();
  }

  /** Nothing has been asked for yet. The end of the session speaks for itself. */
  async tellUnreachable(): Promise<void> {
    await this.#prompts.informOnce({ header: 'Error', message: this.#prompts.text('m_menu_serverFail') });
  }

  /** `reason` is a text; without one the server could not be reached. */
  tellRefusal(reason?: string): void {
    const message = reason || this.#prompts.text('m_menu_serverFail');
    void this.#prompts.confirm({ header: 'Error', message });
  }
}
