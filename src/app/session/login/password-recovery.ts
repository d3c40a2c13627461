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

/** For so long one request is enough. */
const TEN_MINUTES = 600_000;
const empty = { user: '', captcha: '' };

/** The part of the login dialog in which a customer asks for a new password. */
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

  /** While it is out of sight, what the customer has typed stays. */
  readonly shown = input.required<boolean>();
  /** The customer goes back to the login. */
  readonly left = output();
  /** The dialog is no longer needed. */
  readonly dismissed = output();

  protected readonly formData = form(
    signal(empty),
    (path) => {
      required(path.user);
      required(path.captcha);
    },
    { submission: { action: () => this.#doGetPassword(), onInvalid: () => this.#incomplete() } },
  );

  async #doGetPassword(): Promise<void> {
    if (this.#cookies.getCookie(CookieNames.ForgotPassword) !== null) return this.#tellSent();
    const { user, captcha } = this.formData().value();
    const request = this.#users.send(forgotPassword(user, captcha));
    // The root tells when the server can't be reached.
    const reply = await firstValueFrom(request).catch(() => undefined);
    if (reply?.status === 'ok') {
      this.#cookies.setCookie(CookieNames.ForgotPassword, 'send', TEN_MINUTES);
      await this.#tellSent();
    } else if (reply !== undefined) {
      void this.#utils.showError(await this.#explanation(reply));
    }
  }

  async #tellSent(): Promise<void> {
    await this.#prompts.inform('Info', 'm_reg_sendPassOk');
    this.formData().reset(empty);
    this.left.emit();
  }

  #explanation(reply: StatusReply | null): string | Promise<string> {
    const code = reply?.errCode;
    const unknown: string = this.#texts.of('m_reg_sendPassKo');
    if (code === 'CaptchaFailure') return this.#texts.of('captchaFail');
    if (code === undefined || code === null || code === '') return unknown;
    return isNaN(Number(code)) ? String(code) : this.#users.searchErrorCode(code).catch(() => unknown);
  }

  /** One word in place of a name opens the page on which the operator's staff tests the tracking. */
  #incomplete(): void {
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
