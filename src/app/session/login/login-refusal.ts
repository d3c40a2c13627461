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

/** For these error codes, the message offers the password recovery. */
const recoverable: Partial<Record<string, TextKey>> = {
  107: 'usernameIncorrect',
  [BLOCKED]: 'accountBlocked',
};
/** For these error codes, the server has an error text. */
const withServerText = ['100', '101', '105', '112', '704', '705', '706', '707', '708'];

/** Shows why a login has failed, and offers the password recovery. */
@Service()
export class LoginRefusal {
  readonly #events = inject(Events);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);
  readonly #dialog = inject(LoginDialog);
  readonly #credentials = inject(StoredCredentials);

  async show({ errorCode }: LoginReply, { method }: LoginAttempt): Promise<void> {
    const code = String(errorCode);
    const text = recoverable[code];
    if (text) return this.#offerRecovery(code, text, method === 'fingerprint');

    // After a failed login by fingerprint, the customer has to use the form.
    if (method === 'fingerprint') await this.#dialog.open();
    this.#events.publish('user:refreshToken');
    if (withServerText.includes(code)) await this.#alert(await this.#errorText(code));
    else await this.#offerHelp();
  }

  /** Shows that the server could not be reached, so that the customer does not doubt the credentials. */
  async showRequestFailure(): Promise<void> {
    this.#events.publish('user:refreshToken');
    // A message about maintenance may be open already.
    await this.#prompts.informOnce({ header: 'fail_login_title', message: 'm_menu_serverFail' });
    // The server may have started a session all the same. After this event, `SharedSession` checks who is logged in.
    this.#events.publish('lists:restart');
  }

  async #offerRecovery(code: string, text: TextKey, isFingerprint: boolean): Promise<void> {
    const isAccepted = await this.#prompts.confirm({
      header: 'fail_login_title',
      messageText: this.#texts.of(text),
      ok: 'Recupérala',
      cancel: 'tCancel',
    });
    if (isAccepted) return this.#dialog.openRecovery();
    if (!isFingerprint) return;
    if (code === BLOCKED) this.#credentials.encryptedPassword = '';
    await this.#dialog.open();
  }

  async #offerHelp(): Promise<void> {
    const hasForgotten = await this.#prompts.confirm({
      header: 'fail_login_title',
      messageText: this.#texts.of('m_reg_loginKo'),
      ok: '¿Olvidó su contraseña?',
      cancel: 'OK',
    });
    if (hasForgotten) this.#dialog.openRecovery();
  }

  #errorText(code: string): Promise<string> {
    return this.#users.searchErrorCode(code).catch(() => this.#texts.of('m_reg_loginKo'));
  }

  #alert(message: string): Promise<boolean> {
    return this.#prompts.confirm({ header: 'fail_login_title', messageText: message });
  }
}
