/*
 * Takes a successful login from the server's reply to the event `user:login`, by way of the
 * self-exclusion prompt, the limits prompt and the welcome message. The user object taken at the
 * start is compared again after the waits, because a logout can happen while a prompt is open. The
 * login dialog closes on the way, and the event waits until the welcome message is closed too. A
 * self-exclusion that is not declined ends the run without the event.
 */
import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { Events } from '../../core/events';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { GlobalVars } from '../../core/global-vars';
import type { Operation } from '../../core/http/server-request';
import { LicenseType } from '../../core/licence';
import { LogService } from '../../core/log.service';
import { updateLimitsColombia } from '../../core/operations/limits';
import type { SuccessReply } from '../../core/operations/replies';
import { Prompts } from '../../core/prompts';
import { UserService } from '../../core/user.service';
import type { LoginReply } from '../login-operations';
import { EndedExclusion } from './ended-exclusion';
import { LoginDialog } from './login-dialog';
import { PasswordAge } from './password-age';
import type { TextKey } from '../../core/text-key';

/** The prompts and messages between a successful login and the event `user:login`. */
@Service()
export class LoginPrompts {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #dates = inject(ExtractDatePipe);
  readonly #log = inject(LogService);
  readonly #dialog = inject(LoginDialog);
  readonly #exclusion = inject(EndedExclusion);
  readonly #passwordAge = inject(PasswordAge);

  async run(reply: LoginReply, isAutomatic: boolean): Promise<void> {
    const { user } = this.#globalVars;
    if (reply.selfExclusion) {
      if (!(await this.#exclusion.isDeclined())) {
        void this.#dialog.close();
        // The prompt may have been closed by a logout.
        if (user === this.#globalVars.user) this.#exclusion.extend();
        return;
      }
    } else {
      this.#exclusion.clear();
    }
    // Not awaited: the answer is sent on its own and does not hold up the login.
    if (reply.limitsExpired && !reply.selfExclusion) void this.#confirmLimits();
    // An automatic login with `selfExclusion` in its reply is not silent, so it gets the welcome
    // message and the password check like a typed one.
    const isSilent = isAutomatic && !reply.selfExclusion;
    // The message opens before the dialog starts to close. A failure to show it is swallowed, so
    // it cannot keep `user:login` from being published.
    const welcomeClosed = isSilent || this.#welcome(reply).catch(noop);
    await this.#dialog.close();
    await welcomeClosed;
    // The customer may have logged out meanwhile.
    if (this.#globalVars.user !== user || !user.logged) return;
    this.#events.publish('user:login');
    if (!isSilent) this.#passwordAge.check();
  }

  /** Asks the customer to confirm a pending change of limits. A click outside of the dialog decides nothing. */
  async #confirmLimits(): Promise<void> {
    const answer = await this.#prompts.ask({
      header: 'Importante',
      message: 'Existe un cambio de límites pendiente.<br>¿Desea confirmarlo?<br>',
      ok: 'Sí, deseo confirmarlo',
      cancel: 'NO',
      backdropDismiss: true,
    });
    if (!answer) return;
    // The answer 'ok' sends true. Any other answer that gets here sends false, so a refusal
    // reaches the server as well.
    const request = updateLimitsColombia(answer === 'ok');
    this.#send(request, 'Cambio de límites efectuado', 'Cambio de límites fallido');
  }

  /** Shows when the customer was last logged in. Resolves when the message is closed. */
  async #welcome({ lastLogin }: LoginReply): Promise<void> {
    const { licenseType } = this.#globalVars;
    if (licenseType === LicenseType.Mexico) return;
    const date = this.#dates.transform(lastLogin, licenseType === LicenseType.Colombia ? 'seconds' : 'short');
    const text = (key: TextKey) => this.#prompts.text(key);
    // An empty date leaves out the whole second line, label included.
    const message = text('m_reg_loginOk') + (date && `<br>${text('lastconex')} ${date}`);
    await this.#prompts.confirm({ header: 'm_reg_regOkT', messageText: message });
  }

  #send(operation: Operation<SuccessReply>, done: string, failed: string): void {
    // The outcome goes to the log only. A reply without `success` and a failed request log the
    // same text.
    this.#users.send(operation).subscribe({
      next: (reply) => (reply?.success ? this.#log.log(done) : this.#log.error(failed)),
      error: () => this.#log.error(failed),
    });
  }
}
