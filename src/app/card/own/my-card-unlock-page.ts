/*
 * Unlocks a card in two steps: the account password first, then a new PIN. After the password is
 * accepted, the server is asked about the lock, and its reply decides between the PIN form, a
 * message that leads to the contact page, and a refusal. The step signal moves to 2 only in the
 * first case, so #setPin is reached only after both replies were favourable.
 */
import { Component, inject, signal } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { Texts } from '../../core/texts';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { PasswordField } from '../../ui/password-field/password-field';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { StepList } from '../../ui/step-list/step-list';
import { CardForm, cardForm, passwordForm } from '../card-form';
import { checkCardLocked, unlockedCard, validatePassword, type CardBalance } from '../card-operations';
import { CardRequests } from '../card-requests';
import { newPinRules, emptyNewPin, pinRules } from '../pin-rules';

/** Unlocks a card that was locked after wrong PINs. Requires the password of the online account. */
@Component({
  selector: 'my-card-unlock-page',
  imports: [CardForm, PageLayout, PasswordField, StepList, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="GetCardUnlock" />
      <step-list header [steps]="['1', '2']" [current]="step()" />
      @if (step() === 1) {
        <card-form [of]="myForm1">
          <p [innerHTML]="'GetCardUnlockSecurity' | translate"></p>
          <password-field label="GetCardpassonline" [field]="myForm1.password" />
        </card-form>
      } @else {
        <card-form takesFocus [of]="myForm2">
          <p [innerHTML]="'GetCardNewPin' | translate"></p>
          <password-field pin label="PIN" [field]="myForm2.newPin" />
          <password-field pin label="GetCardRepeatPin" [field]="myForm2.reNewPin" />
        </card-form>
      }
    </page-layout>
  `,
  styleUrl: '../card-pages.css',
})
export class MyCardUnlockPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #page = injectPage();
  readonly #requests = inject(CardRequests);
  readonly #texts = inject(Texts);

  protected readonly step = signal<1 | 2>(1);
  protected readonly myForm1 = passwordForm((password) => this.#checkPassword(password));
  /**
   * Any four digits are allowed here, even 1111 or 1234, because these are the plain rules that
   * MyCardPinPage uses for the current PIN.
   */
  protected readonly myForm2 = cardForm(emptyNewPin, newPinRules(pinRules), ({ newPin }) =>
    this.#setPin(newPin),
  );

  constructor() {
    reportEntries('AccessToTolvanCardActive', { description: 'Acceso Tarjeta Tolvan' });
  }

  /**
   * The lock is queried only after the password check succeeds, so a wrong password ends here with
   * its own error text.
   */
  async #checkPassword(password: string): Promise<void> {
    if (!(await this.#requests.check(validatePassword(password), 'GetCardpasswordKO'))) return;
    const lockState = await this.#requests.send(checkCardLocked());
    // The order of the branches matters: success wins over locked, and locked is tested before the
    // general refusal, which would otherwise replace the way to the contact page. Without a reply
    // none of the branches runs, and the page stays at step 1.
    if (lockState?.success) this.step.set(2);
    else if (lockState?.locked) await this.#showContact();
    else if (lockState) await this.#requests.showRefusal(lockState, { fallbackText: 'GetCardnotunblocked' });
  }

  /**
   * Ends the attempt for a card that can't be unlocked here. The two texts are joined with a line
   * break tag into one message, and the ContactPage opens through openNext rather than at once.
   */
  async #showContact(): Promise<void> {
    const text = (['GetCardNotUnlock', 'GetCardhelp'] as const).map((key) => this.#texts.of(key));
    const openContact = () => this.#globalVars.rootScope.gotoPage('ContactPage', {}, 'push');
    await this.#requests.showResult(this.#page, text.join('<br/>'), {
      header: 'Error',
      openNext: openContact,
    });
  }

  async #setPin(newPin: string): Promise<void> {
    // The new PIN itself can't be read from a balance, so the test looks at the card's state
    // instead: 'Activa' counts as unlocked, and any other state doesn't. The string must match
    // exactly, including the capital letter.
    const options = { hidesServerText: true, isAppliedTo: ({ state }: CardBalance) => state === 'Activa' };
    if (await this.#requests.change(unlockedCard(newPin), 'GetCardError', options))
      await this.#requests.showResult(this.#page, this.#texts.of('GetCardUnblocked'));
  }
}
