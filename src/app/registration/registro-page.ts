import { Component, computed, DestroyRef, effect, inject, signal, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FieldTree, form, FormField, FormRoot, hidden, required, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, firstValueFrom, map, noop, switchMap } from 'rxjs';
import { ContactChat } from '../frame/contact-chat';
import { decodeText } from '../frame/decode-text';
import { GlobalVars } from '../frame/global-vars';
import { unasked } from '../frame/http/server-request';
import { isSpanish } from '../frame/licence';
import { findFriendByID, setFriendship } from '../frame/operations/friends';
import { getTable, register, verifyCode } from '../frame/operations/registration';
import { getLastTermsAndConditionsUrlbyRegion } from '../frame/operations/terms';
import { AnalyticsEventType } from '../frame/tracking/analytics-event-type';
import { TrackEvent } from '../frame/tracking/track-event';
import { TrackedPage } from '../frame/tracking/tracked-page';
import { TrackingService } from '../frame/tracking/tracking.service';
import { UserService } from '../frame/user.service';
import { injectPage } from '../platform/page';
import { SbNavbar } from '../ui/bars/sb-navbar';
import { DateField } from '../ui/date-field/date-field';
import { FieldError, showFirstError } from '../ui/field-error/field-error';
import { FieldHelp } from '../ui/field-help/field-help';
import { PageLayout } from '../ui/page-layout/page-layout';
import { PasswordField } from '../ui/password-field/password-field';
import { SelectField } from '../ui/select-field/select-field';
import { TextField } from '../ui/text-field/text-field';
import { FirstLogin } from './first-login';
import { applyRules } from './form-rules';
import { PromotionCode } from './promotion-code';
import { registrationOf } from './registration-request';
import { RegistrationRefusal } from './registration-refusal';
import { ServerChecks } from './server-checks';
import { SignUpDraft } from './sign-up-draft';
import { countSignUp } from './sign-up-pixel';
import { accountRules, brokenRuleOfPassword, isResident, personalRules } from './spanish-rules';
import * as choices from './spanish-choices';

/** Where somebody in Spain opens an account: first who he is, then how he will log in. */
@Component({
  selector: 'registro-page',
  imports: [
    DateField,
    FieldError,
    FieldHelp,
    FormField,
    FormRoot,
    PageLayout,
    PasswordField,
    SbNavbar,
    SelectField,
    TextField,
    TrackEvent,
    TranslatePipe,
  ],
  templateUrl: './registro-page.html',
  styleUrl: './registro-page.css',
})
export class RegistroPage extends TrackedPage {
  readonly #page = injectPage<{ item: { codepromotion?: string; friendsid?: string } }>();
  readonly #draft = inject(SignUpDraft);
  readonly #firstLogin = inject(FirstLogin);
  readonly #refusal = inject(RegistrationRefusal);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);
  readonly #personalChecks = new ServerChecks({
    dni: ['error_checkDNI', (dni) => this.#isTaken('NIF', dni.toUpperCase())],
    phone: ['error_checkTel', (phone) => this.#isTaken('TELEFONO', phone)],
    email: ['error_checkMail', (email) => this.#isTaken('CORREO', email)],
  });
  readonly #accountChecks = new ServerChecks({
    username: ['error_checkUsername', (name) => this.#isTaken('USUARIO', name)],
    promoCode: [
      'v2_errorCodigoPromo',
      (code) => this.#users.send(unasked(verifyCode(code))).pipe(map((reply) => /^ko$/i.test(reply?.status))),
    ],
    friendsid: [
      'v2_errorCodigoPromo',
      (code) =>
        this.#users.send(unasked(findFriendByID(code))).pipe(map((reply) => reply?.success === false)),
    ],
  });
  protected readonly globalVars = inject(GlobalVars);
  private readonly layout = viewChild(PageLayout);

  protected readonly isRightLicense = isSpanish(this.globalVars.licenseType);
  protected readonly choices = choices;
  protected readonly step = signal<1 | 2>(1);
  protected readonly isResident = computed(() => isResident(this.#draft.personal()));

  protected readonly myForm = form(
    this.#draft.personal,
    (path) => {
      hidden(path.dni, ({ valueOf }) => valueOf(path.fromSpain) === '0');
      for (const field of [path.country, path.regNotResidDocumentType, path.regNotResidDocumentNumber])
        hidden(field, ({ valueOf }) => valueOf(path.fromSpain) === '1');
      applyRules(path, personalRules);
      this.#personalChecks.heed(path);
    },
    {
      submission: {
        action: (fields): Promise<void> => this.#whenRight(fields, () => this.#goTo(2)),
        onInvalid: showFirstError,
      },
    },
  );

  protected readonly myForm2 = form(
    this.#draft.account,
    (path) => {
      hidden(path.friendsid, () => !this.globalVars.features.AddFriends);
      applyRules(path, accountRules);
      validate(path.password, ({ valueOf }) => {
        const rule = brokenRuleOfPassword(valueOf(path), this.#draft.personal());
        return rule && { kind: rule.code, message: rule.message };
      });
      required(path.edad, { message: 'error_form_check_ct' });
      this.#accountChecks.heed(path);
    },
    {
      submission: {
        action: (fields): Promise<void> => this.#whenRight(fields, () => this.#doRegister()),
        onInvalid: showFirstError,
      },
    },
  );

  /** The terms may depend on where the customer lives and on his code: they are asked for again with each of these. */
  protected readonly legalTerms = toSignal(
    toObservable(
      computed(() => {
        const [zipCode, code] = [this.myForm.zipCode(), this.myForm2.promoCode()];
        return [
          this.step(),
          this.isResident(),
          zipCode.valid() && zipCode.value(),
          !this.#accountChecks.pending() && code.valid() && code.value(),
        ].join();
      }),
    ).pipe(
      switchMap(() =>
        this.#users
          .send(unasked(getLastTermsAndConditionsUrlbyRegion('Nacional')))
          .pipe(catchError(() => EMPTY)),
      ),
    ),
  );

  protected readonly countries = this.#names('TLV_OL_PAIS', (names) =>
    names.filter((name) => name !== 'España'),
  );
  protected readonly nationalities = this.#names('TLV_OL_NACIONALIDAD', (names) => names.sort(), ['Español']);

  constructor() {
    super();
    this.#personalChecks.watch(this.myForm);
    this.#accountChecks.watch(this.myForm2);
    this.trackForm(this.myForm);
    this.trackForm(this.myForm2);
    this.#tracking.trackEvent(['AccessToRegisterFromButton', '', '', 'Registro desde boton', 'event']);
    this.#tracking.track({ eventType: AnalyticsEventType.Lead });
    this.#takeCodes(inject(PromotionCode));
    // A step back leads to the step before.
    effect(() => (this.#page.stepBack = this.step() === 2 ? () => this.#goTo(1) : undefined));
    const chat = inject(ContactChat);
    inject(DestroyRef).onDestroy(() => {
      this.#draft.forgetPasswords();
      chat.unloadContactChat();
    });
  }

  protected goBack(): void {
    this.#goTo(1);
  }

  /** Also as phones keep it and fill it in: with the country before it, and blanks. */
  protected readonly tidyPhone = (phone: string) => {
    const bare = phone.replace(/[\s().]/g, '');
    return this.isResident() ? bare.replace(/-/g, '').replace(/^(\+|00)34/, '') : bare;
  };

  protected readonly tidyDocument = (document: string) => document.replace(/[\s.-]/g, '').toUpperCase();

  #takeCodes(promotion: PromotionCode): void {
    const { codepromotion = '', friendsid = '' } = this.#page.params.item ?? {};
    const promoCode = promotion.settle(decodeText(codepromotion));
    this.#draft.account.update((account) => ({
      ...account,
      promoCode: promoCode || account.promoCode,
      friendsid: decodeText(friendsid) || account.friendsid,
    }));
    // Whoever comes with a code sees at once whether it is good.
    if (promoCode) this.myForm2.promoCode().markAsTouched();
  }

  #goTo(step: 1 | 2): void {
    this.step.set(step);
    this.layout()?.scrollToTop();
  }

  /** The server may still be looking at what was typed last: the press waits for it. */
  async #whenRight(fields: FieldTree<unknown>, goOn: () => unknown): Promise<void> {
    await (fields === this.myForm ? this.#personalChecks : this.#accountChecks).done();
    if (fields().valid()) await goOn();
    else showFirstError(fields);
  }

  async #doRegister(): Promise<void> {
    const account = this.myForm2().value();
    const request = registrationOf(this.myForm().value(), account, {
      terms: this.legalTerms()?.Code,
      device: this.globalVars.devicePlatform,
    });
    const reply = await firstValueFrom(this.#users.send(register(request))).catch(() => undefined);
    // The request itself has told the customer that nothing came back.
    if (reply === undefined)
      this.#tracking.trackEvent(['FinishRegister', 'KO', 'ERR', 'Fin Registro KO', 'event']);
    else if (/^ok$/i.test(reply?.status)) await this.#welcome(account.username, account.friendsid);
    else await this.#refusal.tell(reply?.errCode);
  }

  async #welcome(username: string, friend: string): Promise<void> {
    const { features, rootScope } = this.globalVars;
    this.#tracking.trackEvent(['FinishRegister', 'OK', username, '', 'event']);
    countSignUp('complete_registration', this.globalVars);
    if (friend) this.#tellFriend(username, friend);
    if (!features.Prom10x30Enabled) return this.#firstLogin.loginAndGoto('spain', 'CashierPage');
    const { closed } = await rootScope.openDialog('SelectPromotion', {}, { backdropDismiss: false });
    // Who steps back from the choice keeps the usual bonus.
    if (!(await closed)) await this.#firstLogin.loginAndGoto('spain', 'HomePage');
  }

  #tellFriend(username: string, friend: string): void {
    this.#users.send(unasked(setFriendship(friend))).subscribe({
      next: () =>
        this.#tracking.trackEvent(['setFriendship', username, friend, 'Registro con cod de amigo', 'event']),
      error: noop,
    });
  }

  #isTaken(field: 'USUARIO' | 'TELEFONO' | 'CORREO' | 'NIF', value: string) {
    return this.#users.checkDataAvailability(field, value).pipe(map((refusal) => refusal !== null));
  }

  #names(
    table: 'TLV_OL_PAIS' | 'TLV_OL_NACIONALIDAD',
    arrange: (names: string[]) => string[],
    first: string[] = [],
  ) {
    const names = signal(first);
    this.#users.send(unasked(getTable(table))).subscribe({
      next: (sent) => sent.length && names.set(arrange(sent)),
      error: noop,
    });
    return computed(() => names().map((name) => ({ value: name, name })));
  }
}
