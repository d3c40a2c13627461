/*
 * Replaces a card in three steps, each with its own form: the account password, the number of the
 * new card, then a PIN for it. The step signal selects the form and only moves forward, after the
 * server's reply to the current step allows it. The number accepted in step 2 is kept in
 * #newCardNumber, because step 3 needs it for the request and for recognizing the new card in a
 * balance.
 */
import { Component, inject, signal } from '@angular/core';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { PasswordField } from '../../ui/password-field/password-field';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { StepList } from '../../ui/step-list/step-list';
import { TextField } from '../../ui/text-field/text-field';
import { CardForm, cardForm, passwordForm } from '../card-form';
import { isCardNumber, withoutGroups } from '../card-numbers';
import { cardStatus, reuseCard, validatePasswordAndCard, type CardBalance } from '../card-operations';
import { CardRequests } from '../card-requests';
import { replacementCardPinRules, newPinRules, emptyNewPin } from '../pin-rules';

/** Replaces a lost card with a new one, which takes over its balance. */
@Component({
  selector: 'my-card-recover-2-page',
  imports: [CardForm, PageLayout, PasswordField, StepList, TextField, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="GetCardlost" />
      <step-list header [steps]="['1', '2', '3']" [current]="step()" />
      @switch (step()) {
        @case (1) {
          <card-form [of]="myForm1">
            <p [innerHTML]="'GetCardUnlockSecurity' | translate"></p>
            <password-field label="GetCardpassonline" [field]="myForm1.password" />
          </card-form>
        }
        @case (2) {
          <card-form takesFocus [of]="myForm2">
            <p>{{ 'GetCarstep2txt' | translate }}</p>
            <text-field
              label="TolvanCardToChecknumber"
              inputmode="numeric"
              [normalize]="withoutGroups"
              [field]="myForm2.cardNumber"
            />
          </card-form>
        }
        @default {
          <card-form takesFocus [of]="myForm3">
            <p [innerHTML]="'GetCarstep3txt' | translate"></p>
            <password-field pin label="PIN" [field]="myForm3.newPin" />
            <password-field pin label="GetCardRepeatPin" [field]="myForm3.reNewPin" />
          </card-form>
        }
      }
    </page-layout>
  `,
  styleUrl: '../card-pages.css',
})
export class MyCardRecover2Page {
  readonly #page = injectPage();
  readonly #requests = inject(CardRequests);
  readonly #texts = inject(Texts);

  /**
   * Templates reach only members of the class, so the imported function is exposed as a field. The
   * text field receives the function itself, not a result.
   */
  protected readonly withoutGroups = withoutGroups;
  protected readonly step = signal<1 | 2 | 3>(1);
  /** The number from step 2, which belongs to an unused card. */
  #newCardNumber = '';

  /**
   * The second argument of check is the key of the error text. When the check fails, the step
   * stays at 1 and the password form remains.
   */
  protected readonly myForm1 = passwordForm(async (password) => {
    if (await this.#requests.check(validatePasswordAndCard(password), 'GetCardpasswordKO')) this.step.set(2);
  });
  /**
   * The function in a rule returns true when the value breaks the rule, hence the negation of
   * isCardNumber.
   */
  protected readonly myForm2 = cardForm(
    { cardNumber: '' },
    { cardNumber: [['required', 'v2_errorTarj', (number) => !isCardNumber(number)]] },
    ({ cardNumber }) => this.#sendCard(cardNumber),
  );
  /**
   * These rules refuse runs such as 1234 or 4543 but accept 1111, unlike the rules for changing
   * the PIN of an existing card.
   */
  protected readonly myForm3 = cardForm(emptyNewPin, newPinRules(replacementCardPinRules), ({ newPin }) =>
    this.#setPin(newPin),
  );

  /**
   * The status 'Notexists' is the good case here, since a replacement must be a card that isn't in
   * use yet. Any other reply shows that only a new card is accepted, and an empty reply changes
   * nothing on this page.
   */
  async #sendCard(cardNumber: string): Promise<void> {
    const reply = await this.#requests.send(cardStatus(cardNumber));
    if (reply?.status === 'Notexists') {
      // Stored before the step changes, so that the PIN form never appears without a number for
      // #setPin.
      this.#newCardNumber = cardNumber;
      this.step.set(3);
    } else if (reply) {
      this.#requests.showError('GetCardnewcardonly');
    }
  }

  async #setPin(newPin: string): Promise<void> {
    // The comparison is exact, so the number in the balance must have the same form as the one
    // sent in step 2, without groups. A balance that still carries the old card's number doesn't
    // count as the replacement.
    const isAppliedTo = ({ cardnumber }: CardBalance) => cardnumber === this.#newCardNumber;
    const request = reuseCard(this.#newCardNumber, newPin);
    if (await this.#requests.change(request, 'GetCardNotMake', { isAppliedTo }))
      await this.#requests.showResult(this.#page, this.#texts.of('GetCarnewlink'));
  }
}
