import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { noop } from 'rxjs';
import { Events } from '../../frame/events';
import { ExtractDatePipe } from '../../frame/format/date-pipes';
import { GlobalVars } from '../../frame/global-vars';
import type { Operation } from '../../frame/http/server-request';
import { LicenseType } from '../../frame/licence';
import { LogService } from '../../frame/log.service';
import { removeAutoExclusion, updateLimitsColombia } from '../../frame/operations/limits';
import type { SuccessReply } from '../../frame/operations/replies';
import { UserService } from '../../frame/user.service';
import { Utils } from '../../frame/utils.service';
import type { LoginReply } from '../login-operations';
import { LoginDialog } from './login-dialog';
import { PasswordAge } from './password-age';

/** What the customer is asked and told once he is logged in, until the application hears of the login. */
@Service()
export class AfterLogin {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  readonly #dates = inject(ExtractDatePipe);
  readonly #log = inject(LogService);
  readonly #dialog = inject(LoginDialog);
  readonly #passwordAge = inject(PasswordAge);

  run(reply: LoginReply, automatic: boolean): void {
    if (reply.selfExclusion) return this.#askAboutExclusion(reply);
    if (reply.limitsExpired) this.#askAboutLimits();
    if (!automatic) return void this.#welcome(reply);
    // The customer may have begun to type in the meantime.
    void this.#dialog.close();
    this.#announce(500);
  }

  /** Nothing goes on without an answer: who extends the exclusion is not to play. */
  #askAboutExclusion(reply: LoginReply): void {
    void this.#utils.confirm(
      this.#texts.instant('important'),
      'Ha finalizado tu periodo de Autoexclusion.<br>¿Desea prorrogarlo?<br>',
      'NO',
      () => {
        this.#send(removeAutoExclusion(), 'Autoexclusion eliminada', 'Eliminacion de Autoexclusion fallida');
        void this.#welcome(reply);
      },
      'Sí, deseo prorrogralo',
      () => {
        void this.#dialog.close();
        this.#globalVars.renewSelfExclusion = true;
        this.#globalVars.rootScope.gotoPage('SelfExclusion');
      },
    );
  }

  #askAboutLimits(): void {
    const answer = (accept: boolean) => () =>
      this.#send(updateLimitsColombia(accept), 'Cambio de límites efectuado', 'Cambio de límites fallido');
    void this.#utils.confirmPersistent(
      'Importante',
      'Existe un cambio de límites pendiente.<br>¿Desea confirmarlo?<br>',
      'NO',
      answer(false),
      'Sí, deseo confirmarlo',
      answer(true),
      true,
    );
  }

  /** The application hears of the login once the customer has read the welcome, or at once where there is none. */
  async #welcome({ lastLogin }: LoginReply): Promise<void> {
    const announce = (delay: number) => this.#announce(delay, () => this.#passwordAge.check());
    const inMexico = this.#globalVars.licenseType === LicenseType.Mexico;
    const welcome = inMexico ? undefined : this.#showWelcome(lastLogin, () => announce(500));
    void this.#dialog.close();
    // Another alert may have been in the way of this one, or the network.
    if (!(await welcome?.catch(noop))) announce(0);
  }

  #showWelcome(lastLogin: LoginReply['lastLogin'], afterwards: () => void) {
    const inColombia = this.#globalVars.licenseType === LicenseType.Colombia;
    const date = this.#dates.transform(lastLogin, [inColombia ? 3 : 0]);
    const text = (key: string): string => this.#texts.instant(key);
    const message = text('m_reg_loginOk') + (date && `<br>${text('lastconex')} ${date}`);
    return this.#utils.alert(text('m_reg_regOkT'), message, 'OK', afterwards);
  }

  #announce(delay: number, afterwards?: () => void): void {
    const { user } = this.#globalVars;
    setTimeout(() => {
      // The customer may have left in the meantime.
      if (this.#globalVars.user !== user || !user.logged) return;
      this.#events.publish('user:login');
      afterwards?.();
    }, delay);
  }

  #send(operation: Operation<SuccessReply>, done: string, failed: string): void {
    this.#userService.send(operation).subscribe({
      next: (reply) => (reply?.success ? this.#log.log(done) : this.#log.error(failed)),
      error: () => this.#log.error(failed),
    });
  }
}
