/*
 * Offers chat, phone and a contact form, with the phone number and the number format chosen by
 * licence. The form's value lives in one signal, which the customer's edits and the loaded profile
 * both fill. A valid submission passes it to `#send`, which either empties the form or shows why
 * the mail was not accepted. The chat is loaded and unloaded along with the visibility of the
 * page.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { form, FormField, FormRoot, required } from '@angular/forms/signals';
import { noop } from 'rxjs';
import { ContactChat } from '../core/contact-chat';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { LicenseType } from '../core/licence';
import type { TextKey } from '../core/text-key';
import { TranslatePipe } from '../core/translate-pipe';
import { sendHelpMail } from './contact-operations';
import { getUserData, PersonalData } from '../core/operations/profile';
import { Prompts } from '../core/prompts';
import { TrackEvent } from '../core/tracking/track-event';
import { UserService } from '../core/user.service';
import { mexico, panama, siteAddress, spain } from '../core/site-addresses';
import { whileShown } from '../platform/shown';
import { applyRules } from '../ui/forms/form-rules';
import { CaptchaField } from '../ui/captcha-picture/captcha-field';
import { FieldError, showFirstError } from '../ui/field-error/field-error';
import { TolvanIcon } from '../ui/icon/icon';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { TextField } from '../ui/text-field/text-field';
import { CustomerRequests } from '../core/customer-requests';
import { emptyMail, isUnusualPhone, mailRules, nationalPhone } from './contact-rules';
import { PrivacyConsent } from './privacy-consent';

const freeCall = { name: 'callFree', number: spain.phone } as const;
/**
 * Partial, since not every licence has a number here: for the others the lookup gives undefined.
 */
const phones: Partial<Record<LicenseType, { readonly name: TextKey; readonly number: string }>> = {
  [LicenseType.Nacional]: freeCall,
  [LicenseType.Madrid]: freeCall,
  [LicenseType.Mexico]: { name: 'helplinea', number: mexico.helpline },
};

/** The page with the ways to reach the customer service: chat, phone and a contact form. */
@Component({
  selector: 'contact-page',
  imports: [
    CaptchaField,
    FieldError,
    FormField,
    FormRoot,
    PageLayout,
    PrivacyConsent,
    TextField,
    TolvanIcon,
    TrackEvent,
    TranslatePipe,
    UserSectionTitle,
  ],
  templateUrl: './contact-page.html',
  styles: `
    p {
      margin: 0 0 var(--gap-3);
    }

    .chat {
      width: 100%;
      margin-bottom: var(--gap-3);
    }
  `,
})
export class ContactPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #requests = inject(CustomerRequests);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  /**
   * Must stay above the fields that use it, since initialisers run from top to bottom.
   */
  readonly #licence = this.#globalVars.licenseType;
  protected readonly chat = inject(ContactChat);

  protected readonly phone = phones[this.#licence];
  protected readonly normalizePhone = nationalPhone(this.#licence);
  protected readonly withForm = this.#globalVars.features.contactEnabled;
  protected readonly privacyAddress =
    this.#licence === LicenseType.Panama ? siteAddress(panama.privacy) : undefined;

  readonly #mail = signal(emptyMail);
  protected readonly myForm = form(
    this.#mail,
    (path) => {
      // `mailRules` has no rule for `movil`, so an unusual or empty number never blocks the form.
      // `phoneWarning` is all the customer sees about it.
      applyRules(path, mailRules);
      required(path.privacidad, { message: 'v2_acepPolitica' });
    },
    { submission: { action: () => this.#send(), onInvalid: showFirstError } },
  );
  /**
   * Waits until the customer has left the field, so that a half-typed number gives no warning.
   * Under `Nacional`, 512345678 then gives one and 812345678 does not. An empty number gives one
   * only under `Mexico`.
   */
  protected readonly phoneWarning = computed(() => {
    const { touched, value } = this.myForm.movil();
    return touched() && isUnusualPhone(value(), this.#licence) ? 'error_mvlRule' : undefined;
  });
  /** The server's error for the captcha, until the form changes. */
  protected readonly refusal = linkedSignal<unknown, string | undefined>({
    source: this.#mail,
    // Ignores the value and only reacts to its change, so a refusal set in `#send` lasts until the
    // next edit.
    computation: () => undefined,
  });

  constructor() {
    // The callback returns its own counterpart. Keep the two calls paired, or the chat would stay
    // loaded after the page is hidden.
    whileShown(() => {
      this.chat.loadContactChat();
      return () => this.chat.unloadContactChat();
    });
    if (this.#globalVars.user.logged) this.#loadUserData();
  }

  /** Fills the form with the customer's data, except for fields that the customer has filled already. */
  #loadUserData(): void {
    // Prefilling is only a convenience: when the request fails, the empty handler leaves the form
    // as it is and keeps RxJS from reporting an unhandled error.
    this.#users.send(background(getUserData)).subscribe({
      next: (data) => {
        // `Object` turns a null reply into an empty object, which can be destructured.
        const { Nombre, PrimerApellido, Direccion_Correo, NumMovil } = Object(data) as Partial<PersonalData>;
        // Read when the reply arrives, not when the request is sent, so that whatever the customer
        // typed in the meantime is kept.
        const { nombre, email, movil } = this.#mail();
        // The name is joined only from the parts that exist: with a first name alone there is no
        // trailing space. Missing data becomes an empty string, as the fields need text.
        this.#mail.update((mail) => ({
          ...mail,
          nombre: nombre || [Nombre, PrimerApellido].filter(Boolean).join(' '),
          email: email || (Direccion_Correo ?? ''),
          movil: movil || (NumMovil ?? ''),
        }));
      },
      error: noop,
    });
  }

  protected openPoliticaPrivacidad(): void {
    this.#globalVars.rootScope.gotoPage('InformationPage', { type: 'politicapriv' }, 'push');
  }

  async #send(): Promise<void> {
    // Translates the form's field names into those of the request. `privacidad` stays behind, as
    // the form cannot be submitted without it.
    const { nombre: name, email: emailAdress, movil: phone, comentarios: comment, captcha } = this.#mail();
    const reply = await this.#requests.send(sendHelpMail({ name, emailAdress, phone, comment, captcha }));
    if (reply === undefined) return;
    // Undefined has already ended the method, but null can still get here. It has no status and so
    // ends in the general error. Both failures leave the typed text in place.
    if (reply?.errCode === 'CaptchaFailure') this.refusal.set('captchaFail');
    else if (reply?.status !== 'ok') await this.#prompts.inform('Error', 'm_menu_serverFail');
    else {
      await this.#prompts.inform('Info', 'm_menu_mailOk');
      // Also clears the touched state, so that the emptied form does not show errors at once.
      this.myForm().reset(emptyMail);
    }
  }
}
