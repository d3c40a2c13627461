/*
 * Links an existing card to the customer's account in one or two steps. Outside Mexico, the
 * server's status of the entered number decides which second form appears: one for the PIN of a
 * known card, or one to choose a PIN for a new card. In Mexico the number is sent at once, without
 * a second step. Each path ends in the same method, which sends the change, updates the shared
 * user and shows the result. Meanwhile a background request leaves the page if the account already
 * has a card.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, delay, EMPTY, filter, noop, switchMap, tap } from 'rxjs';
import type { RefusalOptions } from '../../cashier/refusal';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { background, type Operation } from '../../core/http/server-request';
import { LicenseType } from '../../core/licence';
import { loadTolvanCard } from '../../core/operations/card';
import { getUserData } from '../../core/operations/profile';
import type { ExplainedReply } from '../../core/operations/replies';
import { Texts } from '../../core/texts';
import { reportEntries } from '../../core/tracking/report-entries';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import { injectPage } from '../../platform/page';
import { injectShown } from '../../platform/shown';
import { isEmpty } from '../../ui/forms/form-rules';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { PasswordField } from '../../ui/password-field/password-field';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { StepList } from '../../ui/step-list/step-list';
import { TextField } from '../../ui/text-field/text-field';
import { CardForm, cardForm } from '../card-form';
import { isCardNumber, isMexicanCardNumber, regionOf, withoutGroups } from '../card-numbers';
import {
  addClientCard,
  addMexicoCard,
  addNewCardToClient,
  cardStatus,
  hasCardNIF,
  type CardBalance,
} from '../card-operations';
import { CardRequests, newCardRefusalActions } from '../card-requests';
import { CardTerms, termsRules } from '../card-terms';
import { CardPicture } from '../card-picture';
import { newPinRules, emptyNewPin, pinRules } from '../pin-rules';

/** Links a card to the account. A used card requires its PIN; for a new card the customer chooses one. */
@Component({
  selector: 'card-link-page',
  imports: [
    CardForm,
    CardTerms,
    CardPicture,
    NgTemplateOutlet,
    PageLayout,
    PasswordField,
    StepList,
    TextField,
    TranslatePipe,
    UserSectionTitle,
  ],
  templateUrl: './card-link-page.html',
  styleUrl: '../card-pages.css',
})
export class CardLinkPage {
  readonly #events = inject(Events);
  readonly #page = injectPage();
  readonly #requests = inject(CardRequests);
  readonly #texts = inject(Texts);
  readonly #tracking = inject(TrackingService);
  readonly #globalVars = inject(GlobalVars);

  protected readonly inMexico = this.#globalVars.licenseType === LicenseType.Mexico;
  protected readonly withoutGroups = withoutGroups;
  protected readonly step = signal<'number' | 'newCard' | 'knownCard'>('number');
  protected readonly cardNumber = signal('');
  /**
   * Follows `cardNumber`, which is set after the server has replied about the number, not while
   * the customer types.
   */
  protected readonly region = computed(() => regionOf(this.cardNumber()));

  /**
   * An empty number breaks the first rule. The second picks the check by licence, because Mexican
   * cards have numbers of another form. In Mexico the submitted number goes straight to `#link`,
   * so `step` stays at 'number'.
   */
  protected readonly numberForm = cardForm(
    { number: '' },
    {
      number: [
        ['required', 'error_form_requiered', isEmpty],
        [
          'valid',
          'GetCardChecknumKO',
          (number) => !(this.inMexico ? isMexicanCardNumber : isCardNumber)(number),
        ],
      ],
    },
    ({ number }) => (this.inMexico ? this.#link(number, addMexicoCard(number)) : this.#sendTarjeta(number)),
  );
  /**
   * Takes the card number from the signal, since this form contains just the new PIN and the
   * acceptance of the terms.
   */
  protected readonly newCardForm = cardForm(
    { ...emptyNewPin, legal: false },
    { ...newPinRules(pinRules), ...termsRules },
    ({ newPin }) =>
      this.#link(this.cardNumber(), addNewCardToClient(this.cardNumber(), newPin), {
        actions: newCardRefusalActions,
        hidesServerText: true,
      }),
  );
  protected readonly knownCardForm = cardForm(
    { pin: '', legal: false },
    { pin: pinRules, ...termsRules },
    ({ pin }) => {
      // Passed as a function, so that the activation is tracked after the server has accepted the
      // card and not when the form is sent.
      const report = () => this.#tracking.event('ActivateTar', { description: 'Activar Tarjeta Tolvan' });
      const request = addClientCard(this.cardNumber(), pin);
      return this.#link(this.cardNumber(), request, { actions: newCardRefusalActions }, report);
    },
  );

  constructor() {
    reportEntries('VinculateTolvanCard', { description: 'Vincular Tarjeta Tolvan' });
    // Must run during construction, because `inject` and `takeUntilDestroyed` without an argument
    // need an injection context.
    this.#showLinkedCard();
  }

  /** Opens the page of the linked card when the customer already has one and is still on this page. */
  #showLinkedCard(): void {
    // A failed request ends without a value, so the customer stays on the page and sees no error.
    // The refresh is published 800 ms before the page is replaced.
    const linked = inject(UserService)
      .send(background(loadTolvanCard()))
      .pipe(
        catchError(() => EMPTY),
        filter((reply) => reply.success),
        tap(() => this.#events.publish('card:refresh')),
        delay(800),
      );
    // Leaving the page unsubscribes from the request or its delay, so a late reply can't replace a
    // page that the customer has since opened. Returning starts again.
    injectShown()
      .pipe(
        switchMap((shown) => (shown ? linked : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.#requests.replacePage(this.#page));
  }

  /**
   * Stores the number before it changes the step, since the second form sends the stored number. A
   * status outside the three expected ones shows an error and keeps the first step.
   */
  async #sendTarjeta(number: string): Promise<void> {
    const reply = await this.#requests.send(cardStatus(number));
    if (!reply) return;
    this.cardNumber.set(number);
    if (['Exists', 'HasData'].includes(reply.status)) this.step.set('knownCard');
    else if (reply.status !== 'Notexists') this.#requests.showError('GetCardChecknumKO');
    else if (await this.#mayHaveCard(number)) this.step.set('newCard');
  }

  /** Checks that the customer has no other card. */
  async #mayHaveCard(number: string): Promise<boolean> {
    const data = await this.#requests.send(getUserData);
    // The NIF from the profile is needed to ask for other cards, so without a profile this request
    // is skipped.
    const other = data && (await this.#requests.send(hasCardNIF(number, data.NIF)));
    if (other?.success) this.#requests.showError('checkhasdnierror');
    // Compares with false, because an undefined reply after a failed request must not count as
    // having no card.
    return other?.success === false;
  }

  /**
   * Sends the change and, if it was accepted, records the card. The tracking, the update of the
   * user and the result are skipped otherwise.
   */
  async #link(
    number: string,
    request: Operation<ExplainedReply>,
    options: RefusalOptions = {},
    report = noop,
  ): Promise<void> {
    // A card on the account proves that this change was applied only if it has the requested
    // number. A different card doesn't.
    const isAppliedTo = ({ cardnumber }: CardBalance) => cardnumber === number;
    if (!(await this.#requests.change(request, 'GetCardActivateTarKO', { ...options, isAppliedTo }))) return;
    report();
    const { tolvanCard } = this.#globalVars.user;
    // Set before the refresh is published, so that listeners find the new card in the shared user.
    tolvanCard.cardNumber = number;
    tolvanCard.active = true;
    this.#events.publish('card:refresh');
    const [title, before, after] = (['GetCardLink', 'TolvanLinkedCard01', 'TolvanLinkedCard02'] as const).map(
      (key) => this.#texts.of(key),
    );
    await this.#requests.showResult(this.#page, `${before} ${number} ${after}`, { header: `¡${title}!` });
  }
}
