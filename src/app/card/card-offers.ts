import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { Events } from '../frame/events';
import { GlobalVars } from '../frame/global-vars';
import { hasDeposit } from '../frame/operations/account';
import { checkCanSendTolvan } from '../frame/operations/card';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';

/** The ways to a loyalty card, for customers whose documents are verified. */
@Service()
export class CardOffers {
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(TranslateService);
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);

  /** A new card comes by post, to those who have ever deposited. */
  async checkCanSendTolvanCard(): Promise<void> {
    if (!(await this.#isVerified('GetCardOnlylink_send'))) return;
    const reply = await firstValueFrom(this.#userService.send(hasDeposit())).catch(() => undefined);
    if (!reply) this.#events.publish('user:serverfail:soft');
    else if (reply.success) this.#globalVars.rootScope.gotoPage('CardRequestFormPage', {}, 'push');
    else this.#offerCashier();
  }

  /** Links a card that the customer has got in a shop. */
  async accessToCheckTolvanCard(): Promise<void> {
    if (await this.#isVerified('GetCardOnlylink'))
      this.#globalVars.rootScope.gotoPage('CardLinkPage', {}, 'push');
  }

  async #isVerified(failureKey: string): Promise<boolean> {
    const reply = await firstValueFrom(this.#userService.send(checkCanSendTolvan())).catch(() => undefined);
    if (reply?.success === false) return true;
    if (reply) this.#askForDocuments();
    else void this.#utils.showError(this.#text(failureKey));
    return false;
  }

  #askForDocuments(): void {
    this.#ask('tFail', 'tolvancardverifdocum', 'check', 800, () =>
      this.#globalVars.rootScope.gotoPage('DocumentVerificationPage'),
    );
  }

  #offerCashier(): void {
    this.#ask('INFO', 'GetCardnodeposit', 'IcoDeposit', 500, () =>
      this.#globalVars.rootScope.openModalOrPage(
        'CashierPage',
        {},
        { backdropDismiss: true, cssClass: 'modalCashier' },
      ),
    );
  }

  /** What follows waits until the question is gone. */
  #ask(title: string, message: string, yes: string, delay: number, action: () => void): void {
    const [header, text, cancel, ok] = [title, message, 'tCancel', yes].map((key) => this.#text(key));
    void this.#utils.confirm(header, text, cancel, undefined, ok, () => setTimeout(action, delay));
  }

  #text(key: string): string {
    return this.#texts.instant(key);
  }
}
