/*
 * Leads from a successful login to the event `user:login`, asking about an ended self-exclusion
 * first and about pending limits next, then greeting the customer. Each wait may outlast the
 * session, so the user object from the start has to be the current one, and still logged in,
 * before the event goes out. The question about limits runs beside this path and does not delay
 * it.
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

/** What the customer is asked and told once he is logged in, until the application hears of the login. */
@Service()
export class LoginQuestions {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #dates = inject(ExtractDatePipe);
  readonly #log = inject(LogService);
  readonly #dialog = inject(LoginDialog);
  readonly #exclusion = inject(EndedExclusion);
  readonly #passwordAge = inject(PasswordAge);

  async run(reply: LoginReply, automatic: boolean): Promise<void> {
    const { user } = this.#globalVars;
    if (reply.selfExclusion) {
      // Everything below waits for this answer. Unless it is true, the run stops here: the dialog
      // closes and `user:login` is not published.
      if (!(await this.#exclusion.isOver())) {
        void this.#dialog.close();
        // A logout closes the question as well.
        if (user === this.#globalVars.user) this.#exclusion.extend();
        return;
      }
    } else {
      this.#exclusion.settle();
    }
    // With `selfExclusion` in the reply, the limits are not asked about, even if they have
    // expired.
    if (reply.limitsExpired && !reply.selfExclusion) void this.#askAboutLimits();
    const isSilent = automatic && !reply.selfExclusion;
    // For a silent login this is simply true, and awaiting it below passes at once. Otherwise it
    // is the promise of the greeting, whose errors are caught here so that the login goes on.
    const isRead = isSilent || this.#welcome(reply).catch(noop);
    await this.#dialog.close();
    await isRead;
    // The customer may have left in the meantime.
    if (this.#globalVars.user !== user || !user.logged) return;
    this.#events.publish('user:login');
    if (!isSilent) this.#passwordAge.check();
  }

  /** A tap beside the question leaves it open. */
  async #askAboutLimits(): Promise<void> {
    const answer = await this.#prompts.ask({
      header: 'Importante',
      message: 'Existe un cambio de límites pendiente.<br>¿Desea confirmarlo?<br>',
      ok: 'Sí, deseo confirmarlo',
      cancel: 'NO',
      backdropDismiss: true,
    });
    // No answer sends nothing, so the change of limits stays pending.
    if (!answer) return;
    const request = updateLimitsColombia(answer === 'ok');
    this.#send(request, 'Cambio de límites efectuado', 'Cambio de límites fallido');
  }

  /** Ends when the customer has read it: the application hears of the login then. */
  async #welcome({ lastLogin }: LoginReply): Promise<void> {
    const { licenseType } = this.#globalVars;
    // Returning early resolves at once, so in this region the event follows as soon as the dialog
    // has closed.
    if (licenseType === LicenseType.Mexico) return;
    const date = this.#dates.transform(lastLogin, licenseType === LicenseType.Colombia ? 'seconds' : 'short');
    const text = (key: string) => this.#prompts.text(key);
    const message = text('m_reg_loginOk') + (date && `<br>${text('lastconex')} ${date}`);
    await this.#prompts.confirm({ header: 'm_reg_regOkT', message });
  }

  #send(operation: Operation<SuccessReply>, done: string, failed: string): void {
    // Nothing is shown to the customer for either outcome; both end in the log.
    this.#users.send(operation).subscribe({
      next: (reply) => (reply?.success ? this.#log.log(done) : this.#log.error(failed)),
      error: () => this.#log.error(failed),
    });
  }
}
