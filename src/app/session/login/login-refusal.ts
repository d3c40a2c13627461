import { inject, Service } from '@angular/core';
import { Events } from '../../core/events';
import { Prompts } from '../../core/prompts';
import type { TextKey } from '../../core/text-key';
import { Texts } from '../../core/texts';
import { UserService } from '../../core/user.service';
import type { LoginReply } from '../login-operations';
import { StoredCredentials } from '../../core/stored-credentials';
import type { LoginAttempt } from './login-attempt';
import { LoginDialog } from './login-dialog';

const BLOCKED = '143';

/** Refusals that end with the offer to set a new password. */
const recoverable: Partial<Record<string, TextKey>> = {
  107: 'usernameIncorrect',
  [BLOCKED]: 'accountBlocked',
};
/** Refusals that the server's failure texts explain. */
const explained = ['100', '101', '105', '112', '704', '705', '706', '707', '708'];

/** Tells the customer why he is not logged in, and what he can do about it. */
@Service()
export class LoginRefusal {
  readonly #events = inject(Events);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);
  readonly #dialog = inject(LoginDialog);
  readonly #credentials = inject(StoredCredentials);

  async explain({ errorCode }: LoginReply, { road }: LoginAttempt): Promise<void> {
    const code = String(errorCode);
    const text = recoverable[code];
    if (text) return this.#offerRecovery(code, text, road === 'fingerprint');

    // Whoever came with a fingerprint has to type now.
    if (road === 'fingerprint') await this.#dialog.open();
    this.#events.publish('user:refreshToken');
    if (explained.includes(code)) await this.#alert(await this.#explanation(code));
    else await this.#offerHelp();
  }

  /** The server could not be asked: there is nothing wrong with what the customer has typed. */
  async requestFailed(): Promise<void> {
    this.#events.publish('user:refreshToken');
    // He may be reading already that the servers have closed for a while.
    await this.#prompts.informOnce({ header: 'fail_login_title', message: 'm_menu_serverFail' });
    // It may have let him in all the same: a session that he doesn't see would be open to whoever comes next.
    this.#events.publish('lists:restart');
  }

  async #offerRecovery(code: string, text: TextKey, byFingerprint: boolean): Promise<void> {
    const recovers = await this.#prompts.confirm({
      header: 'fail_login_title',
      message: this.#texts.of(text),
      ok: 'Recupérala',
      cancel: 'tCancel',
    });
    if (recovers) return this.#dialog.openRecovery();
    if (!byFingerprint) return;
    if (code === BLOCKED) this.#credentials.encryptedPassword = '';
    await this.#dialog.open();
  }

  async #offerHelp(): Promise<void> {
    const hasForgotten = await this.#prompts.confirm({
      header: 'fail_login_title',
      message: this.#texts.of('m_reg_loginKo'),
      ok: '¿Olvidó su contraseña?',
      cancel: 'OK',
    });
    if (hasForgotten) this.#dialog.openRecovery();
  }

  #explanation(code: string): Promise<string> {
    return this.#users.searchErrorCode(code).catch(() => this.#texts.of('m_reg_loginKo'));
  }

  #alert(message: string): Promise<boolean> {
    return this.#prompts.confirm({ header: 'fail_login_title', message });
  }
}
