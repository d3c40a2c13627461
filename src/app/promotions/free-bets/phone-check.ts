/*
 * Offers up to two ways to unblock free bets, each shown only if its feature is switched on. A
 * submitted code goes from the form's model to the server, and the outcome is shown and then
 * announced through an output, since this component does not load the free bets itself. The other
 * way leads to the page for document verification. The phone number is loaded only to be displayed
 * beside the button that requests another code.
 */
import { Component, inject, output, signal } from '@angular/core';
import { form, FormRoot, required } from '@angular/forms/signals';
import { CustomerRequests } from '../../core/customer-requests';
import { GlobalVars } from '../../core/global-vars';
import { getUserData } from '../../core/operations/profile';
import { checkPhoneFreeBets, resendFBCode } from '../../core/operations/promotions';
import { Prompts } from '../../core/prompts';
import type { TextKey } from '../../core/text-key';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { Utils } from '../../core/utils';
import { showFirstError } from '../../ui/field-error/field-error';
import { TextField } from '../../ui/text-field/text-field';

/** Unblocks the customer's free bets with a code from an SMS, or by verified documents. */
@Component({
  selector: 'free-bets-phone-check',
  imports: [FormRoot, TextField, TranslatePipe],
  template: `
    @if (features.FreeBetSMSVerification) {
      <form class="card" [formRoot]="modelForm">
        <p>{{ 'fbverificamob01' | translate }}</p>
        <text-field
          label="fbverificamob02"
          inputmode="numeric"
          autocomplete="one-time-code"
          [field]="modelForm.smsCode"
        />
        <button class="button button--main" [attr.aria-busy]="modelForm().submitting()">OK</button>
        <hr />
        <p>
          <b>{{ 'fbverificamob03' | translate }}</b>
          <br />
          {{ 'fbverificamob04' | translate }} {{ phoneNumber() }}
        </p>
        <button type="button" class="button" [attr.aria-busy]="isSending()" (click)="reSendFBCode()">
          {{ 'fbverificamob05' | translate }}
        </button>
      </form>
    }
    @if (features.FreeBetAccountVerification) {
      <section class="card">
        <p>{{ 'fbfreebets' | translate }}</p>
        <button
          type="button"
          class="button"
          [class.button--main]="!features.FreeBetSMSVerification"
          (click)="goToVer()"
        >
          {{ 'check' | translate }}
        </button>
      </section>
    }
  `,
  styles: `
    :host,
    .card {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap-4);
    }

    .card {
      padding: var(--gap-4);
    }

    p {
      margin: 0;
    }

    hr {
      width: 100%;
      margin: 0;
      border: 0;
      border-top: 1px solid var(--line);
    }
  `,
})
export class PhoneCheck {
  readonly #globalVars = inject(GlobalVars);
  readonly #requests = inject(CustomerRequests);
  readonly #texts = inject(Texts);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);

  /** Emits when the server has checked a code: the free bets may be available now. */
  readonly checked = output();

  protected readonly features = this.#globalVars.features;
  protected readonly phoneNumber = signal('');
  protected readonly isSending = signal(false);
  /**
   * The form writes the typed code here, and #checkFBCode reads it from here on submission.
   */
  readonly #model = signal({ smsCode: '' });
  /**
   * The action runs only when the form is valid. With an empty field the required rule fails, and
   * showFirstError is called instead without a request to the server.
   */
  protected readonly modelForm = form(
    this.#model,
    (path) => required(path.smsCode, { message: 'Campo incorrecto' }),
    { submission: { action: () => this.#checkFBCode(), onInvalid: showFirstError } },
  );

  /**
   * The form can be used before the profile arrives. Without a profile or a number, the text
   * beside the button simply has no number.
   */
  constructor() {
    void this.#requests.load(getUserData).then((data) => this.phoneNumber.set(data?.NumMovil ?? ''));
  }

  /**
   * Runs as the form's submission action. The form counts as submitting until the returned promise
   * settles, which keeps the button marked as busy while the server checks the code.
   */
  async #checkFBCode(): Promise<void> {
    // Spaces around a pasted code are not sent.
    const code = this.#model().smsCode.trim();
    const reply = await this.#requests.send(checkPhoneFreeBets(code));
    // Without a reply nothing is known about the code, so there is neither a message here nor an
    // event.
    if (!reply) return;
    if (reply.success) this.#showMessage('correctcode');
    else void this.#utils.showError(this.#texts.of('incorrectcode'));
    // Emitted for a wrong code as well as a correct one. The messages above are not awaited, so
    // the event does not wait for the customer to close them.
    this.checked.emit();
  }

  /**
   * The button is marked as busy only during the request, not while the message is open. Without a
   * reply no message is shown from here; otherwise the text depends on whether the server reports
   * success.
   */
  protected async reSendFBCode(): Promise<void> {
    this.isSending.set(true);
    const reply = await this.#requests.send(resendFBCode());
    this.isSending.set(false);
    if (reply) this.#showMessage(reply.success ? 'regsmsrecib' : 'regsmsmore');
  }

  protected goToVer(): void {
    this.#globalVars.rootScope.gotoPage('DocumentVerificationPage');
  }

  /**
   * Does not wait for the message to be closed, so callers carry on at once.
   */
  #showMessage(key: TextKey): void {
    void this.#prompts.inform('', key);
  }
}
