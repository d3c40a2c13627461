import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Events } from '../../frame/events';
import { UserService } from '../../frame/user.service';
import { Utils } from '../../frame/utils.service';
import type { LoginReply } from '../login-operations';
import { KeptCredentials } from '../../frame/kept-credentials';
import type { LoginAttempt } from './login-attempt';
import { LoginDialog } from './login-dialog';

const BLOCKED = '143';

/** Refusals that end with the offer to set a new password. */
const recoverable: Partial<Record<string, string>> = {
  107: 'usernameIncorrect',
  [BLOCKED]: 'accountBlocked',
};
/** Refusals that the server's failure texts explain. */
const explained = ['100', '101', '105', '112', '704', '705', '706', '707', '708'];

/** Tells the customer why he is not logged in, and what he can do about it. */
@Service()
export class LoginRefusal {
  readonly #events = inject(Events);
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  readonly #dialog = inject(LoginDialog);
  readonly #kept = inject(KeptCredentials);

  async explain({ errorCode }: LoginReply, { road }: LoginAttempt): Promise<void> {
    const code = String(errorCode);
    const text = recoverable[code];
    if (text) return this.#offerRecovery(code, text, road === 'fingerprint');

    // Whoever came with a fingerprint has to type now.
    if (road === 'fingerprint') await this.#dialog.open();
    if (explained.includes(code)) await this.#alert(await this.#explanation(code));
    else await this.#offerHelp();
    this.#events.publish('user:refreshToken');
  }

  /** The server could not be asked. */
  async requestFailed(): Promise<void> {
    await this.#alert(this.#text('m_reg_loginKo'));
    this.#events.publish('user:refreshToken');
  }

  async #offerRecovery(code: string, text: string, byFingerprint: boolean): Promise<void> {
    const cancelled = () => {
      if (!byFingerprint) return;
      void this.#dialog.open();
      if (code === BLOCKED) this.#kept.encryptedPassword = '';
    };
    await this.#utils.confirm(
      this.#text('fail_login_title'),
      this.#text(text),
      this.#text('tCancel'),
      cancelled,
      'Recupérala',
      () => setTimeout(() => this.#dialog.openRecovery(), 300),
    );
  }

  async #offerHelp(): Promise<void> {
    await this.#utils.alertLoginError(this.#text('fail_login_title'), this.#text('m_reg_loginKo'), [
      { text: '¿Olvidó su contraseña?', cssClass: 'orange', handler: () => this.#dialog.openRecovery() },
      { text: 'OK' },
    ]);
  }

  #explanation(code: string): Promise<string> {
    return this.#userService.searchErrorCode(code).catch(() => this.#text('m_reg_loginKo'));
  }

  #alert(message: string) {
    return this.#utils.alert(this.#text('fail_login_title'), message, 'OK');
  }

  #text(key: string): string {
    return this.#texts.instant(key);
  }
}
