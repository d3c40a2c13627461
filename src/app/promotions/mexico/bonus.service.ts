import { inject, Service } from '@angular/core';
import { finalize, firstValueFrom, noop } from 'rxjs';
import { CookieNames, CookiesService } from '../../core/cookies.service';
import { BaseService } from '../../core/http/base.service';
import { Prompts } from '../../core/prompts';
import { mexico, siteAddress } from '../../core/site-addresses';
import { TrackingService } from '../../core/tracking/tracking.service';
import { declineSignUpPromotion, redeemSignUpPromotion, signUpPromotion } from '../bonus-operations';

/** Offers the casino bonus that a new Mexican customer has won with his sign-up. */
@Service()
export class BonusService extends BaseService {
  readonly #cookies = inject(CookiesService);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  /** The customer is being asked, or is about to be. */
  #isAsking = false;

  /** Asks the customer if a bonus waits for him. */
  async signUpBonusFlow(): Promise<void> {
    if (this.#isAsking) return;
    this.#isAsking = true;
    try {
      if (await this.checkBonus()) await this.confirmPopup();
    } catch (error) {
      console.error(error);
    } finally {
      this.#isAsking = false;
    }
  }

  /** Any answer stands for a bonus, whatever it says. */
  async checkBonus(): Promise<boolean> {
    const address = this.addressOf(signUpPromotion);
    return Boolean(await firstValueFrom(this.http.get(address, { responseType: 'text' })));
  }

  /** Ends when it is closed. A tap beside it answers nothing: the offer comes again with the next login. */
  async confirmPopup(): Promise<void> {
    const terms = siteAddress(mexico.signUpBonusTerms);
    const text = (words: string) => this.#prompts.text(words);
    const answer = await this.#prompts.ask({
      header: '¡GANASTE UN PREMIO!',
      message: `${text('Obtuviste un bono gratis para jugar en Casino')}<br><br><a href="${terms}" target="_blank">${text('Términos y condiciones')}</a>`,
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
          if (Result) this.#fail(`the back-end error ocrure with the confirmacion code : ${Result}`);
        },
        error: () => this.#fail('error on the comunication with the backend '),
      });
  }

  goToCashier(): void {
    this.globalVars.rootScope.openModalOrPage('CashierPage');
  }

  /** It may have been written for the host or for the whole domain. */
  removeSignUpBonusCockie(): void {
    this.#cookies.removeCookie(CookieNames.IforiumPromo, true);
    this.trace('cookie removed');
  }

  trace(description: string): void {
    const { username: id } = this.globalVars.user;
    this.#tracking.event('IforiumSignUpBonus', { id, description });
  }

  /** With the cookie still there, the lobby would offer the bonus again. */
  #openLobby(): void {
    this.globalVars.rootScope.gotoPage('CasinoPage', { gameType: 'casino' });
    this.globalVars.rootScope.refreshBalance();
    this.removeSignUpBonusCockie();
  }

  #fail(description: string): void {
    this.trace(description);
    void this.#prompts.inform('Error', 'm_menu_serverFail');
  }
}
