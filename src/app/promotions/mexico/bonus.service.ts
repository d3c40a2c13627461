import { inject, Service } from '@angular/core';
import { finalize, firstValueFrom, noop } from 'rxjs';
import { CookieNames, CookiesService } from '../../core/cookies.service';
import { CustomerRequests } from '../../core/customer-requests';
import { BaseService } from '../../core/http/base.service';
import { Prompts } from '../../core/prompts';
import { mexico, siteAddress } from '../../core/site-addresses';
import { TrackingService } from '../../core/tracking/tracking.service';
import { declineSignUpPromotion, redeemSignUpPromotion, signUpPromotion } from '../bonus-operations';
import type { TextKey } from '../../core/text-key';

/** Offers the casino bonus that new Mexican customers can win with their sign-up. */
@Service()
export class BonusService extends BaseService {
  readonly #cookies = inject(CookiesService);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #requests = inject(CustomerRequests);
  /** True while the offer is being loaded or shown. */
  #isOffering = false;

  /** Shows the offer if a bonus is available. */
  async signUpBonusFlow(): Promise<void> {
    if (this.#isOffering) return;
    this.#isOffering = true;
    try {
      if (await this.checkBonus()) await this.confirmPopup();
    } catch (error) {
      console.error(error);
    } finally {
      this.#isOffering = false;
    }
  }

  /** Any content in the reply means that a bonus is available. */
  async checkBonus(): Promise<boolean> {
    const address = this.addressOf(signUpPromotion);
    return Boolean(await firstValueFrom(this.http.get(address, { responseType: 'text' })));
  }

  /**
   * Resolves when the dialog is closed. A click beside it is no answer: the offer is shown again after the next login.
   */
  async confirmPopup(): Promise<void> {
    const terms = siteAddress(mexico.signUpBonusTerms);
    const text = (key: TextKey) => this.#prompts.text(key);
    const answer = await this.#prompts.ask({
      header: '¡GANASTE UN PREMIO!',
      messageText: `${text('Obtuviste un bono gratis para jugar en Casino')}<br><br><a href="${terms}" target="_blank">${text('Términos y condiciones')}</a>`,
      ok: '¡Lo quiero!',
      cancel: 'No, gracias',
      backdropDismiss: true,
    });
    if (answer === 'ok') this.confimSignUpBonus();
    if (answer !== 'cancel') return;
    this.rejectSignUpBonus();
    this.goToCashier();
  }

  rejectSignUpBonus(): void {
    this.trace('rejected by the user');
    this.send(declineSignUpPromotion)
      .pipe(finalize(() => this.removeSignUpBonusCockie()))
      .subscribe({ error: noop });
  }

  confimSignUpBonus(): void {
    this.trace('confirmed by the user');
    this.send(redeemSignUpPromotion)
      .pipe(finalize(() => this.#openLobby()))
      .subscribe({
        next: ({ Result }) => {
          if (!Result) return;
          this.trace(`the back-end error ocrure with the confirmacion code : ${Result}`);
          void this.#prompts.inform('Error', 'm_menu_serverFail');
        },
        error: () => void this.#showUnknownResult(),
      });
  }

  goToCashier(): void {
    this.globalVars.rootScope.openModalOrPage('CashierPage');
  }

  /** Removes the cookie for the host and for the whole domain, since it may have been set for either. */
  removeSignUpBonusCockie(): void {
    this.#cookies.removeCookie(CookieNames.IforiumPromo, true);
    this.trace('cookie removed');
  }

  trace(description: string): void {
    const { username: id } = this.globalVars.user;
    this.#tracking.event('IforiumSignUpBonus', { id, description });
  }

  /** Removes the cookie, too, because the lobby would offer the bonus again. */
  #openLobby(): void {
    this.globalVars.rootScope.gotoPage('CasinoPage', { gameType: 'casino' });
    this.globalVars.rootScope.refreshBalance();
    this.removeSignUpBonusCockie();
  }

  /** Refreshes the balance after the message, since the server may give the prize while the customer reads it. */
  async #showUnknownResult(): Promise<void> {
    this.trace('error on the comunication with the backend ');
    await this.#requests.showUnknownResult();
    this.globalVars.rootScope.refreshBalance(true);
  }
}
