/*
 * Runs the Colombian sign-up from the first field to the first login. The draft's `colombia`
 * signal holds the values: the step definitions, the validation and the place lists derive from
 * it, so changing a department or municipality flows on to the lists below it. A migration code in
 * the link can fill the form with shop data while the customer is already typing. `submitStep`
 * moves through the steps, asks for confirmation of the phone number before the last one, and
 * finally sends the registration.
 */
import { Component, computed, DestroyRef, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormField, readonly, required } from '@angular/forms/signals';
import { firstValueFrom, noop } from 'rxjs';
import { ParseMoney } from '../core/format/parse-money';
import { background } from '../core/http/server-request';
import { retryUntilAnswered } from '../core/http/retry-until-answered';
import { TranslatePipe } from '../core/translate-pipe';
import {
  getDepartamentsColombia,
  getMigrationUser,
  getMunicipalitiesColombia,
  getTable,
  getZipcodesColombia,
  registerColombia,
} from './registration-operations';
import {
  getLastPrivacyPoliticsUrlbyRegion,
  getLastTermsAndConditionsUrlbyRegion,
} from '../core/operations/terms';
import { TrackEvent } from '../core/tracking/track-event';
import { FieldError } from '../ui/field-error/field-error';
import { colombianRegistrationOf } from './colombian-request';
import { isCardNumber } from '../card/card-numbers';
import { ColombianForm, colombianRules, isCitizen } from './colombian-rules';
import { accessStep, contactStep, identityStep } from './colombian-steps';
import { withShopData } from './shop-customer';
import { SignUpPage } from './sign-up-page';
import { SignUpSteps } from './sign-up-steps';

/** The Colombian sign-up form, with three steps: identity, contact, login data. */
@Component({
  selector: 'registroCO-page',
  imports: [FieldError, FormField, SignUpSteps, TrackEvent, TranslatePipe],
  templateUrl: './registro-co-page.html',
  styles: `
    p::first-letter {
      text-transform: uppercase;
    }
  `,
})
export class RegistroCOPage extends SignUpPage<ColombianForm> {
  readonly #destroyed = inject(DestroyRef);
  readonly #money = inject(ParseMoney);
  readonly #form = this.draft.colombia;
  readonly #isCitizen = computed(() => isCitizen(this.#form()));
  readonly #departament = computed(() => this.#form().Departament);
  readonly #municipality = computed(() => this.#form().Municipality);

  readonly #countries = this.loadNames(() => getTable('TLV_OL_PAIS'));
  readonly #nationalities = this.loadNames(() => getTable('TLV_OL_NACIONALIDAD'));
  readonly #departaments = this.loadNames(() => getDepartamentsColombia());
  /**
   * Without a department there is nothing to ask for, so the loader returns undefined instead of a
   * request.
   */
  readonly #municipalities = this.loadNames(() => {
    const departament = this.#departament();
    return departament ? getMunicipalitiesColombia(departament) : undefined;
  });
  /**
   * The department is read untracked, so that the municipality alone triggers this loader. A
   * tracked read would ask for the postal codes of the new department with the old municipality
   * before that field is cleared.
   */
  readonly #zipcodes = this.loadNames(() => {
    const municipality = this.#municipality();
    return municipality ? getZipcodesColombia(untracked(this.#departament), municipality) : undefined;
  });

  /**
   * Recomputed when a list arrives or the document type changes, so the steps can be shown before
   * the server has sent the names.
   */
  protected readonly steps = computed(() => [
    identityStep({
      isCitizen: this.#isCitizen(),
      countries: this.translatedChoices(this.#countries()),
      nationalities: this.translatedChoices(this.#nationalities().toSorted()),
      openTown: () => void this.#openTown(),
      // Citizens get their nationality filled in. Switching to a foreign document empties it
      // again, so that "Colombiano" does not stay behind as a wrong answer.
      documentTypeChosen: () => this.myForm.nationality().reset(this.#isCitizen() ? 'Colombiano' : ''),
    }),
    contactStep({
      isCitizen: this.#isCitizen(),
      departaments: this.#departaments(),
      municipalities: this.#municipalities(),
      zipcodes: this.#zipcodes(),
      // A municipality belongs to one department and a postal code to one municipality, so both
      // lose their meaning here. `reset` also clears the touched state, which keeps the emptied
      // fields from looking like mistakes of the customer.
      departamentChosen: () => {
        this.myForm.Municipality().reset('');
        this.myForm.zipCode().reset('');
      },
      municipalityChosen: () => this.myForm.zipCode().reset(''),
      asMoney: (amount) => this.#money.transform(amount, 'any'),
    }),
    accessStep(this.draft.tlvcode() !== ''),
  ]);

  protected readonly myForm = this.createForm(
    this.#form,
    colombianRules,
    {
      ...this.serverRules,
      NumberDocument: ['error_user_number', (number) => this.isTaken('NIF', number.toUpperCase())],
    },
    (path) => {
      // The field is locked while the draft says that its number came from the shops and passed
      // `isCardNumber`.
      readonly(path.cardnumber, { when: () => this.draft.autoCardNumber() });
      required(path.edad, { message: 'error_form_check_ct' });
    },
  );

  protected readonly legalTerms = this.#loadTerms(getLastTermsAndConditionsUrlbyRegion);
  protected readonly policyTerms = this.#loadTerms(getLastPrivacyPoliticsUrlbyRegion);

  constructor() {
    super();
    // The shops' data can contain a department under another name, for which the server has no towns or postal codes.
    effect(() => {
      // The list is empty until the server has answered, so without the length check the effect
      // would wipe a correct department during loading. Once the value is empty the condition is
      // false, so the effect does not keep triggering itself.
      const { value } = this.myForm.Departament();
      const names = this.#departaments();
      if (names.length && value() && !names.includes(value())) value.set('');
    });
    // The code is compared with the draft, which receives it only after a successful request. A
    // failed request is therefore tried again when the page is next created.
    const code = this.codeOf('tlvcode');
    // After back navigation the draft already contains the shop data.
    if (code && code !== this.draft.tlvcode()) void this.#getDataMigrationuser(code);
  }

  /**
   * Step 0 leads straight to step 1, step 1 leads to step 2 only through the phone confirmation,
   * and step 2 registers.
   */
  protected submitStep(): unknown {
    if (this.step() === 0) return this.step.set(1);
    return this.step() === 1 ? this.#confirmPhone() : this.#doRegister();
  }

  async #confirmPhone(): Promise<void> {
    // The no-break space keeps the question mark on the same line as the phone number.
    const number = `${this.text('regstep2mob02')} (${this.#form().phone})\u00a0?`;
    const isConfirmed = await this.prompts.confirm({
      header: 'important',
      messageText: `${this.text('regstep2mob')}<br><br><b>${number}</b>`,
      ok: 'btnyescont',
      cancel: 'btnnomodif',
    });
    if (isConfirmed) this.step.set(2);
  }

  async #doRegister(): Promise<unknown> {
    const form = this.#form();
    const request = colombianRegistrationOf(form, this.globalVars.isMobile);
    const reply = await this.register(registerColombia(request), form.username, { success: true });
    // Undefined ends the attempt here without a message or tracking. A null reply is different: it
    // passes this check and is reported below as a refusal with the general text.
    if (reply === undefined) return undefined;
    if (reply?.success) return this.#finishSignUp(form.username);
    const reason = reply?.Message;
    this.tracking.event('FinishRegister', { id: 'KO', second: reason, description: 'Fin Registro KO' });
    return this.prompts.confirm({
      header: 'm_reg_regKoT',
      messageText: reason || this.text('m_reg_regKo'),
    });
  }

  async #finishSignUp(username: string): Promise<void> {
    this.finish();
    this.tracking.event('FinishRegister', { id: 'OK', second: username, description: 'Fin Registro OK' });
    const wantsToDeposit = await this.prompts.confirm({
      header: 'm_reg_regOkT',
      messageText: this.text('m_reg_regOk'),
      ok: 'depositBalance',
      cancel: 'nothanks',
    });
    // Declining leads to the home page, but the customer is logged in either way.
    const page = wantsToDeposit ? 'CashierPage' : 'HomePage';
    await this.firstLogin.loginAndGoto('colombia', page, { name: 'PAYU' });
  }

  async #openTown(): Promise<void> {
    const { closed } = await this.globalVars.rootScope.openDialog(
      'ModalPueblosBuscador',
      {},
      { cssClass: 'modalh800' },
    );
    const town = await closed;
    // A dialog that closes without a choice yields no string, and the place of birth keeps its
    // value.
    if (typeof town === 'string') this.myForm.PlaceBirth().value.set(town);
  }

  /** Fills in the form with the data that the shops have of the customer. An unknown code is ignored. */
  async #getDataMigrationuser(code: string): Promise<void> {
    // Taken before the request, because the customer can edit the form while waiting.
    // `withShopData` receives this snapshot together with the current form.
    const formAtRequest = this.#form();
    const request = this.users
      .send(background(getMigrationUser(code)))
      .pipe(takeUntilDestroyed(this.#destroyed));
    // Leaving the page ends the request without a value, which makes `firstValueFrom` reject.
    // `noop` turns that, like a server failure, into undefined, so the draft stays untouched.
    const user = await firstValueFrom(request).catch(noop);
    if (!user) return;
    this.draft.tlvcode.set(code);
    this.#form.update((form) => withShopData(form, user, formAtRequest));
    // An invalid number stays editable.
    this.draft.autoCardNumber.set(isCardNumber(user.CardNumber));
  }

  /** Repeats the request until it succeeds, since the customer can't accept terms without their link. */
  #loadTerms(operation: typeof getLastTermsAndConditionsUrlbyRegion) {
    // The signal is undefined until the first answer. `toSignal` needs an injection context, so
    // this method has to be called while the page is being constructed, as the two fields above
    // do.
    return toSignal(
      this.users.send(background(operation('Colombia'))).pipe(retryUntilAnswered(this.globalVars)),
    );
  }
}
