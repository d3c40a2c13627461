import { Component, inject, input, output, signal } from '@angular/core';
import { form, FormField, FormRoot, required } from '@angular/forms/signals';
import { firstValueFrom } from 'rxjs';
import { CookieNames, CookiesService } from '../../core/cookies.service';
import { GlobalVars } from '../../core/global-vars';
import { bootConfiguration } from '../../core/globals';
import { forgotPassword } from '../../core/operations/account';
import type { StatusReply } from '../../core/operations/replies';
import { Prompts } from '../../core/prompts';
import { Texts } from '../../core/texts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import { Utils } from '../../core/utils';
import { CaptchaField } from '../../ui/captcha-picture/captcha-field';
import { FieldError } from '../../ui/field-error/field-error';

/** After a request, further ones are not sent for this time. */
const requestPauseMs = 600_000;
const empty = { user: '', captcha: '' };

/** The section of the login dialog in which the customer requests a new password. */
@Component({
  selector: 'password-recovery',
  imports: [CaptchaField, FieldError, FormField, FormRoot, TranslatePipe],
  templateUrl: './password-recovery.html',
  styleUrl: './password-recovery.css',
})
export class PasswordRecovery {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #cookies = inject(CookiesService);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);

  /** While the section is hidden, the form keeps its values. */
  readonly shown = input.required<boolean>();
  /** Emits when the login form is to be shown again. */
  readonly back = output();
  /** Emits when the whole dialog is to be closed. */
  readonly dismissed = output();

  protected readonly formData = form(
    signal(empty),
    (path) => {
      required(path.user);
      required(path.captcha);
    },
    { submission: { action: () => this.#doGetPassword(), onInvalid: () => this.#onInvalid() } },
  );

  async #doGetPassword(): Promise<void> {
    if (this.#cookies.getCookie(CookieNames.ForgotPassword) !== null) return this.#showSent();
    const { user, captcha } = this.formData().value();
    const request = this.#users.send(forgotPassword(user, captcha));
    // `SessionEvents` shows the message when the server cannot be reached.
    const reply = await firstValueFrom(request).catch(() => undefined);
    if (reply?.status === 'ok') {
      this.#cookies.setCookie(CookieNames.ForgotPassword, 'send', requestPauseMs);
      await this.#showSent();
    } else if (reply !== undefined) {
      void this.#utils.showError(await this.#errorText(reply));
    }
  }

  async #showSent(): Promise<void> {
    await this.#prompts.inform('Info', 'm_reg_sendPassOk');
    this.formData().reset(empty);
    this.back.emit();
  }

  #errorText(reply: StatusReply | null): string | Promise<string> {
    const code = reply?.errCode;
    const fallback: string = this.#texts.of('m_reg_sendPassKo');
    if (code === 'CaptchaFailure') return this.#texts.of('captchaFail');
    if (code === undefined || code === null || code === '') return fallback;
    return isNaN(Number(code)) ? String(code) : this.#users.searchErrorCode(code).catch(() => fallback);
  }

  /** Typing TRACKING_TEST_WORD as the user name opens the page on which the operator's staff tests the tracking. */
  #onInvalid(): void {
    const word = bootConfiguration().TRACKING_TEST_WORD;
    if (word && this.formData.user().value().toLowerCase() === word) {
      this.#globalVars.rootScope.gotoPage('InformationPage', { type: word });
      this.#tracking.event('TrackingTestPage', { second: 'hidelink', description: 'TrackingTestPage' });
      this.dismissed.emit();
    } else {
      void this.#utils.alert(this.#texts.of('tRemPass'), this.#texts.of('checkField'), 'OK');
    }
  }
}
