import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BalancesService } from '../frame/balances.service';
import { CustomerRequests } from '../frame/customer-requests';
import { Events } from '../frame/events';
import type { Outcome } from '../frame/http/base.service';
import { payment, unasked, type Operation } from '../frame/http/server-request';
import { Questions } from '../frame/questions';
import { UserService } from '../frame/user.service';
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
  readonly #questions = inject(Questions);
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
    return this.#users.ask(payment(operation));
  }

  /** The bet as the server has it now; nothing when it can't be had. */
  look(ticketNumber: string, source: BetSource): Promise<BetHistoryDetail | undefined> {
    const detail = source.detail((operation) => this.#users.send(unasked(operation)), ticketNumber);
    return firstValueFrom(detail).catch(() => undefined);
  }

  /** Whatever the answer was: the bets and the balance that the customer sees may be out of date. */
  lookAgain(): void {
    this.#events.publish('ticket:statusChanged');
    this.#balances.followPayment();
  }

  tellUnknown(): Promise<void> {
    return this.#requests.tellUnknown();
  }

  /** Nothing has been asked for yet. The end of the session speaks for itself. */
  async tellUnreachable(): Promise<void> {
    await this.#questions.mention({ header: 'Error', message: this.#questions.text('m_menu_serverFail') });
  }

  /** `reason` is a text; without one the server could not be reached. */
  tellRefusal(reason?: string): void {
    const message = reason || this.#questions.text('m_menu_serverFail');
    void this.#questions.ask({ header: 'Error', message });
  }
}
