import { inject, injectAsync, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { StoredCredentials } from '../core/stored-credentials';
import { NativeService } from '../core/native.service';

/** Logins with what a native shell has kept for the customer. */
@Service()
export class NativeLogins {
  readonly #globalVars = inject(GlobalVars);
  readonly #native = inject(NativeService);
  readonly #credentials = inject(StoredCredentials);
  readonly #loginFlow = injectAsync(() =>
    import('../session/login/login-flow').then((file) => file.LoginFlow),
  );

  /** At the start, where no session is left. Ends when the server has answered, whatever the answer. */
  async logInAgain(): Promise<void> {
    if (this.#globalVars.deviceType === 'web') return;
    if (!this.#credentials.username || !this.#credentials.encryptedPassword) return;
    try {
      const loginFlow = await this.#loginFlow();
      await loginFlow.doAutoLoginNative();
    } catch {
      // The customer can still log in by hand.
    }
    this.#native.checkNotificationNative();
  }

  /** The shell releases the credentials after it has seen the customer's fingerprint. */
  async byFingerprint(username: string, password: string): Promise<void> {
    this.#native.fingerprintAnswered();
    // Nobody takes the place of who has used the form meanwhile.
    if (this.#globalVars.user.logged) return;
    const loginFlow = await this.#loginFlow();
    await loginFlow.loginTouchId(username, password);
  }

  /** The shell tells whether it can check a fingerprint. Only "false" needs an answer. */
  takeAvailability(option: string): void {
    if (option.toLowerCase() === 'false' && !this.#globalVars.loginOpen) this.#native.reOpenLogin();
  }
}
