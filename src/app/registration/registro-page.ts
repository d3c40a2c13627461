/*
 * Runs the Spanish sign-up: personal data, login data, registration, then the welcome bonus and
 * the first login. The draft's `spain` signal holds the values, and residence decides which fields
 * the first step shows and which terms are loaded. A failed request for terms is swallowed inside
 * `switchMap`, so the last loaded terms stay and the next change can still load new ones. After
 * the server's reply, control goes either to `#finishSignUp` or to `RegistrationRefusal`.
 */
import { Component, computed, DestroyRef, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormField, required, validate } from '@angular/forms/signals';
import { catchError, EMPTY, map, noop, switchMap, type Observable } from 'rxjs';
import { ContactChat } from '../core/contact-chat';
import { background } from '../core/http/server-request';
import { isSpanish } from '../core/licence';
import { findFriendByID, setFriendship } from '../core/operations/friends';
import { TranslatePipe } from '../core/translate-pipe';
import { getTable, register } from './registration-operations';
import { getLastTermsAndConditionsUrlbyRegion } from '../core/operations/terms';
import { TrackEvent } from '../core/tracking/track-event';
import { SbNavbar } from '../ui/bars/sb-navbar';
import { FieldError } from '../ui/field-error/field-error';
import { PageLayout } from '../ui/page-layout/page-layout';
import { registrationOf } from './registration-request';
import { RegistrationRefusal } from './registration-refusal';
import { SignUpPage } from './sign-up-page';
import { sendSignUpPixel } from './sign-up-pixel';
import { SignUpSteps } from './sign-up-steps';
import { brokenRuleOfPassword, isResident, SpanishForm, spanishRules } from './spanish-rules';
import { accountStep, personalStep } from './spanish-steps';

/** The Spanish sign-up form, with two steps: personal data and login data. */
@Component({
  selector: 'registro-page',
  imports: [FieldError, FormField, PageLayout, SbNavbar, SignUpSteps, TrackEvent, TranslatePipe],
  templateUrl: './registro-page.html',
})
export class RegistroPage extends SignUpPage<SpanishForm> {
  readonly #refusal = inject(RegistrationRefusal);
  readonly #form = this.draft.spain;
  readonly #isResident = computed(() => isResident(this.#form()));
  readonly #countries = this.loadNames(() => getTable('TLV_OL_PAIS'));
  readonly #nationalities = this.loadNames(() => getTable('TLV_OL_NACIONALIDAD'));

  protected readonly isRightLicense = isSpanish(this.globalVars.licenseType);
  protected readonly steps = computed(() => [
    personalStep(this.#isResident(), {
      countries: this.translatedChoices(this.#countries()),
      nationalities: this.translatedChoices(this.#nationalities().toSorted()),
    }),
    accountStep(this.globalVars.features.AddFriends === true),
  ]);

  protected readonly myForm = this.createForm(
    this.#form,
    spanishRules,
    {
      ...this.serverRules,
      dni: ['error_checkDNI', (dni) => this.isTaken('NIF', dni.toUpperCase())],
      friendsid: ['v2_errorCodigoPromo', (code) => this.#isUnknownFriend(code)],
    },
    (path) => {
      // The rule reads the whole form and not just the password, so the password is checked again
      // when another field that the rule uses changes. Without a broken rule the result is falsy,
      // which means valid.
      validate(path.password, ({ valueOf }) => {
        const rule = brokenRuleOfPassword(valueOf(path));
        return rule && { kind: rule.code, message: rule.message };
      });
      required(path.edad, { message: 'error_form_check_ct' });
    },
  );

  /** The terms can depend on residence, postal code and promotion code, so each change of these loads them again. */
  protected readonly legalTerms = toSignal(
    toObservable(
      computed(() => {
        const [zipCode, code] = [this.myForm.zipCode(), this.myForm.promoCode()];
        // Joined into one text, because a computed signal compares by identity and a new array
        // would count as a change every time. An invalid postal code contributes `false`: a
        // resident at step 0 with nothing valid yet gives "0,true,false,false", and typing the
        // first digits leaves that text, and so the terms, as they are.
        return [
          this.step(),
          this.#isResident(),
          zipCode.valid() && zipCode.value(),
          this.isServerValidated() && code.valid() && code.value(),
        ].join();
      }),
    ).pipe(
      switchMap(() =>
        this.users
          .send(background(getLastTermsAndConditionsUrlbyRegion('Nacional')))
          .pipe(catchError(() => EMPTY)),
      ),
    ),
  );

  constructor() {
    super();
    const friendsid = this.codeOf('friendsid');
    // A code from the link replaces the one in the draft. Without a code in the link the draft
    // keeps its own.
    if (friendsid) this.#form.update((form) => ({ ...form, friendsid }));
    const chat = inject(ContactChat);
    // The refusal can load the chat on this page, so it is removed when the customer leaves.
    inject(DestroyRef).onDestroy(() => chat.unloadContactChat());
  }

  protected async submitStep(): Promise<void> {
    if (this.step() === 0) return this.step.set(1);
    const form = this.#form();
    const { devicePlatform: device } = this.globalVars;
    // The terms are sent with the version that is loaded at this moment, or without a version if
    // none has arrived.
    const reply = await this.register(
      register(registrationOf(form, { terms: this.legalTerms()?.Code, device })),
      form.username,
      { status: 'ok' },
    );
    // Undefined ends the attempt here, without a refusal message. Other replies without a usable
    // status go on to the refusal.
    if (reply === undefined) return;
    // "ok" counts in any letter case, but must be the whole text. For a missing reply the pattern
    // tests the word "undefined" and fails, so the refusal is shown without a code.
    if (/^ok$/i.test(reply?.status)) await this.#finishSignUp(form.username, form.friendsid);
    else await this.#refusal.show(reply?.errCode);
  }

  async #finishSignUp(username: string, friend: string): Promise<void> {
    const { features, rootScope } = this.globalVars;
    this.finish();
    this.tracking.event('FinishRegister', { id: 'OK', second: username });
    sendSignUpPixel('complete_registration', this.globalVars);
    // Not awaited: the friendship is an extra, and neither its delay nor its failure may hold up
    // the login.
    if (friend) this.#saveFriendship(username, friend);
    // Without the promotion there is no bonus to choose, so the customer goes directly to the
    // cashier.
    if (!features.Prom10x30Enabled) return this.firstLogin.loginAndGoto('spain', 'CashierPage');
    // `SelectPromotion` closes with `true` when the customer has chosen and then logs in by
    // itself. Logging in here as well would do it twice, so this method does it for other results
    // only.
    const { closed } = await rootScope.openDialog('SelectPromotion', {}, { backdropDismiss: false });
    // A customer who closes the dialog without a choice keeps the default bonus.
    if ((await closed) !== true) await this.firstLogin.loginAndGoto('spain', 'HomePage');
  }

  /** Validates the code first, since a code from a link was not validated if its field is hidden. */
  #saveFriendship(username: string, friend: string): void {
    // For an unknown code `EMPTY` ends the chain, so neither the request nor the tracking event
    // happens.
    this.#isUnknownFriend(friend)
      .pipe(
        switchMap((isUnknown) => (isUnknown ? EMPTY : this.users.send(background(setFriendship(friend))))),
      )
      .subscribe({
        next: () =>
          this.tracking.event('setFriendship', {
            id: username,
            second: friend,
            description: 'Registro con cod de amigo',
          }),
        error: noop,
      });
  }

  #isUnknownFriend(friend: string): Observable<boolean> {
    // Only an explicit `false` makes a code unknown. A reply without `success`, or no reply data
    // at all, lets the code pass.
    return this.users.send(background(findFriendByID(friend))).pipe(map((reply) => reply?.success === false));
  }
}
