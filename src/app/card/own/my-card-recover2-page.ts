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
import { carefulPinRules, newPinRules, noNewPin } from '../pin-rules';

/** A card that nobody has used yet takes the place of a lost one, and takes over what was on it. */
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
          <card-form next [of]="myForm2">
            <p>{{ 'GetCarstep2txt' | translate }}</p>
            <text-field
              label="TolvanCardToChecknumber"
              inputmode="numeric"
              [tidy]="withoutGroups"
              [field]="myForm2.cardNumber"
            />
          </card-form>
        }
        @default {
          <card-form next [of]="myForm3">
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

  protected readonly withoutGroups = withoutGroups;
  protected readonly step = signal<1 | 2 | 3>(1);
  /** What step 2 has found to be free. */
  #newCardNumber = '';

  protected readonly myForm1 = passwordForm(async (password) => {
    if (await this.#requests.ask(validatePasswordAndCard(password), 'GetCardpasswordKO')) this.step.set(2);
  });
  protected readonly myForm2 = cardForm(
    { cardNumber: '' },
    { cardNumber: [['required', 'v2_errorTarj', (number) => !isCardNumber(number)]] },
    ({ cardNumber }) => this.#sendCard(cardNumber),
  );
  protected readonly myForm3 = cardForm(noNewPin, newPinRules(carefulPinRules), ({ newPin }) =>
    this.#setPin(newPin),
  );

  async #sendCard(cardNumber: string): Promise<void> {
    const reply = await this.#requests.send(cardStatus(cardNumber));
    if (reply?.status === 'Notexists') {
      this.#newCardNumber = cardNumber;
      this.step.set(3);
    } else if (reply) {
      this.#requests.showError('GetCardnewcardonly');
    }
  }

  async #setPin(newPin: string): Promise<void> {
    const showsIn = ({ cardnumber }: CardBalance) => cardnumber === this.#newCardNumber;
    const request = reuseCard(this.#newCardNumber, newPin);
    if (await this.#requests.change(request, 'GetCardNotMake', { showsIn }))
      await this.#requests.tell(this.#page, this.#texts.of('GetCarnewlink'));
  }
}
