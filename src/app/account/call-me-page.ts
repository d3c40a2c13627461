/*
 * Takes a phone number, consent and captcha, and asks the server to register a request for a call.
 * One signal holds the form's value: the fields write to it, the rules check it, and a submission
 * without broken rules runs `#doCallMe`, which reads it back. A reply with status `ok` empties the
 * form and leads to the home page. With other replies the customer stays here and gets a new
 * captcha.
 */
import { Component, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { form, FormRoot, required } from '@angular/forms/signals';
import { GlobalVars } from '../core/global-vars';
import { Texts } from '../core/texts';
import { TranslatePipe } from '../core/translate-pipe';
import { phoneCallRegister } from './contact-operations';
import { Prompts } from '../core/prompts';
import { Utils } from '../core/utils';
import { injectPage } from '../platform/page';
import { applyRules } from '../ui/forms/form-rules';
import { CaptchaField } from '../ui/captcha-picture/captcha-field';
import { showFirstError } from '../ui/field-error/field-error';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { TextField } from '../ui/text-field/text-field';
import { CustomerRequests } from '../core/customer-requests';
import { callRules, emptyCall, nationalPhone } from './contact-rules';
import { PrivacyConsent } from './privacy-consent';

/** The page on which a customer or visitor requests a call from the customer service. */
@Component({
  selector: 'call-me-page',
  imports: [CaptchaField, FormRoot, PageLayout, PrivacyConsent, TextField, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="rResTelA" />
      <p [innerHTML]="'tRegTel1' | translate"></p>
      <p>
        <b>{{ 'horario_llamar1' | translate }} | {{ 'horario_llamar2' | translate }}</b>
      </p>
      <form class="card form" novalidate [formRoot]="myForm">
        <p [innerHTML]="'tRegTel2' | translate"></p>
        <text-field
          label="v2_phone"
          type="tel"
          autocomplete="tel"
          [normalize]="normalizePhone"
          [field]="myForm.phone"
        />
        <privacy-consent [field]="myForm.legal" (read)="showLegal()" />
        <captcha-field [field]="myForm.captcha" [serverError]="refusal()" />
        <button
          class="button button--main"
          [attr.aria-busy]="myForm().submitting()"
          [innerHTML]="'tRegTel4' | translate"
        ></button>
      </form>
      <p class="field__help" [innerHTML]="'tRegTel5' | translate"></p>
    </page-layout>
  `,
  styles: `
    p {
      margin: 0 0 var(--gap-3);
    }

    form p {
      margin: 0;
    }

    .field__help {
      margin-top: var(--gap-3);
    }
  `,
})
export class CallMePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #requests = inject(CustomerRequests);
  readonly #page = injectPage();
  readonly #texts = inject(Texts);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);
  /**
   * A required query throws when it is read before the view exists. The only read is in
   * `#doCallMe`, which runs after a submission from the rendered form.
   */
  private readonly captcha = viewChild.required(CaptchaField);

  /**
   * The form keeps no copy of its own but writes each edit to this signal, so `#doCallMe` and
   * `refusal` can read from it directly.
   */
  readonly #call = signal(emptyCall);
  protected readonly myForm = form(
    this.#call,
    (path) => {
      // The phone rule depends on the licence: 612345678 is accepted under `Nacional` but not
      // under `Panama`, where 61234567 is.
      applyRules(path, callRules(this.#globalVars.licenseType));
      // `callRules` covers only the phone and the captcha, so the consent needs its own rule here.
      required(path.legal, { message: 'v2_acepPolitica' });
    },
    { submission: { action: () => this.#doCallMe(), onInvalid: showFirstError } },
  );
  /** The server's error for the captcha, until the form changes. */
  protected readonly refusal = linkedSignal<unknown, string | undefined>({
    source: this.#call,
    // Runs again whenever the form's value changes, which drops a refusal that was set by hand. An
    // edit to any field is enough, not just one to the captcha.
    computation: () => undefined,
  });

  protected readonly normalizePhone = nationalPhone(this.#globalVars.licenseType);

  protected showLegal(): void {
    void this.#utils.showMsg(this.#texts.of('tRegTelCond'));
  }

  async #doCallMe(): Promise<void> {
    // The consent is not sent. It is certainly given at this point, as the action does not run
    // while a rule is broken.
    const { phone, captcha } = this.#call();
    const reply = await this.#requests.send(phoneCallRegister(phone, captcha), 'm_reg_telKo');
    if (reply === undefined) return;
    // A null reply gets past the check for undefined and is handled as a failure, hence the `?.`.
    if (reply?.status === 'ok') {
      await this.#prompts.inform('Info', 'm_reg_telOk');
      this.myForm().reset(emptyCall);
      this.#page.isDone = true;
      return this.#globalVars.rootScope.gotoPage('HomePage');
    }
    // The new captcha comes before the refusal is set, because a change to the form after that
    // would clear the message again.
    this.captcha().newCaptcha();
    if (reply?.errMessage === 'CaptchaFailure') this.refusal.set('captchaFail');
    else void this.#utils.showError(this.#texts.of('m_reg_telKo'));
  }
}
