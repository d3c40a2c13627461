/*
 * Changes the PIN of a card with one form that holds the current PIN, the new one and its
 * repetition. The initial values, the rules and the callback all go into cardForm, and the
 * callback leads to #changePin, which makes a single request through CardRequests. Only a change
 * reported as done leads on to the result and then away from the page.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { Texts } from '../../core/texts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { PasswordField } from '../../ui/password-field/password-field';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { CardForm, cardForm } from '../card-form';
import { setNewPin } from '../card-operations';
import { CardRequests } from '../card-requests';
import { newPinRules, emptyNewPin, pinRules, changedPinRules } from '../pin-rules';

/** The page to change the PIN of the card. */
@Component({
  selector: 'my-card-pin-page',
  imports: [CardForm, PageLayout, PasswordField, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="TolvanLinkedCard" />
      <card-form button="GetCardChangePin" [of]="myForm" (submit)="trackSubmit()">
        <h2>{{ 'v2_intNewPin' | translate }}</h2>
        <p>{{ 'GetCardenterpintxt' | translate }}</p>
        <password-field pin label="GetCardPin" [field]="myForm.pin" />
        <password-field pin label="GetCardPinnew" [field]="myForm.newPin" />
        <password-field pin label="GetCardPinconfirm" [field]="myForm.reNewPin" />
      </card-form>
    </page-layout>
  `,
  styleUrl: '../card-pages.css',
})
export class MyCardPinPage {
  readonly #gNav = inject(GlobalVars).gNav;
  readonly #page = injectPage();
  readonly #requests = inject(CardRequests);
  readonly #texts = inject(Texts);
  readonly #tracking = inject(TrackingService);

  /**
   * The current PIN may be any four digits, so an old 1111 or 1234 can still be entered, while
   * both are refused as the new PIN. The rules already compare reNewPin with newPin, so the
   * callback leaves it out.
   */
  protected readonly myForm = cardForm(
    { pin: '', ...emptyNewPin },
    { pin: pinRules, ...newPinRules(changedPinRules) },
    ({ pin, newPin }) => this.#changePin(pin, newPin),
  );

  protected trackSubmit(): void {
    this.#tracking.event('changePinTolvanCard', { description: 'Cambiar PIN Tarjeta Tolvan' });
  }

  async #changePin(pin: string, newPin: string): Promise<void> {
    const request = setNewPin(pin, newPin);
    const isDone = await this.#requests.change(request, 'GetCardtryingPinKO', {
      hidesServerText: true,
      unknownResultText: 'pinUnknown',
    });
    if (!isDone) return;
    // The history is examined when this function runs, not when the result is shown. Without an
    // earlier page to pop to, this page is replaced instead.
    const goBack = () =>
      this.#gNav.canGoBack() ? void this.#gNav.pop() : this.#requests.replacePage(this.#page);
    await this.#requests.showResult(this.#page, this.#texts.of('GetCardPinOK'), { openNext: goBack });
  }
}
