import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { Events } from '../frame/events';
import type { OnError } from '../frame/http/base.service';
import { unhurried, type Operation } from '../frame/http/server-request';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';
import { BalancesService } from '../session/balances.service';

/** The end of the session, and of the server's working hours. */
const endings: readonly unknown[] = [401, 403, 410];

interface Answer {
  readonly sessionOut?: boolean;
}

/**
 * What every payment for a bet goes through: the customer's word, one request, and the look at what has become of it.
 * An answer can be lost, and then nobody knows.
 */
@Service()
export class MoneySteps {
  readonly #balances = inject(BalancesService);
  readonly #events = inject(Events);
  readonly #texts = inject(TranslateService);
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);
  /** The bets for which a word of the customer, or of the server, is awaited. */
  readonly #underWay = new Set<string>();

  /** One payment at a time for each bet, however often its button is pressed. */
  async alone(ticketNumber: string, pay: () => Promise<void>): Promise<void> {
    if (this.#underWay.has(ticketNumber)) return;
    this.#underWay.add(ticketNumber);
    await pay().finally(() => this.#underWay.delete(ticketNumber));
  }

  async isAgreed(title: string, message: string, agree: string): Promise<boolean> {
    let isAgreed = false;
    const question = await this.#utils.confirm(
      this.#texts.instant(title),
      message,
      this.#texts.instant('tCancel'),
      undefined,
      agree,
      () => (isAgreed = true),
    );
    await question?.onWillDismiss();
    return isAgreed;
  }

  /** The answer; nothing when it was lost, and "ended" when the customer is told so by the root. */
  async send<Reply extends Answer | null>(payment: Operation<Reply>): Promise<Reply | 'ended' | undefined> {
    let hasEnded = false;
    const onError: OnError = (failure, reply) => {
      hasEnded = endings.includes(failure.status);
      return hasEnded ? this.#users.handleError(failure, reply) : undefined;
    };
    const reply = await firstValueFrom(this.#users.send(unhurried(payment), onError)).catch(() => undefined);
    if (reply?.sessionOut) this.#events.publish('user:sessionTimeout');
    return hasEnded || reply?.sessionOut ? 'ended' : reply;
  }

  /** Whatever the answer was: the bets and the balance that the customer sees may be out of date. */
  lookAgain(): void {
    this.#events.publish('ticket:statusChanged');
    this.#balances.followPayment();
  }

  /** `reason` is a text; without one the server could not be reached. */
  tellRefusal(reason?: string): void {
    void this.#utils.showError(reason || this.#texts.instant('m_menu_serverFail'));
  }
}
