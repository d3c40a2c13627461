import { inject, injectAsync, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { StoredCredentials } from '../core/stored-credentials';
import { NativeService } from '../core/native.service';

/** Logs the customer in with credentials that a native shell has stored. */
@Service()
export class NativeLogins {
  readonly #globalVars = inject(GlobalVars);
  readonly #native = inject(NativeService);
  readonly #credentials = inject(StoredCredentials);
  readonly #loginFlow = injectAsync(() =>
    import('../session/login/login-flow').then((file) => file.LoginFlow),
  );

  /** Logs in automatically at the start, when there is no session. Resolves when the login has succeeded or failed. */
  async logInAgain(): Promise<void> {
    if (this.#globalVars.deviceType === 'web') return;
    const { username, encryptedPassword, mayBeLoggedOut } = this.#credentials;
    if (!username || !encryptedPassword || mayBeLoggedOut) return;
    try {
      const loginFlow = await this.#loginFlow();
      await loginFlow.doAutoLoginNative();
    } catch {
      // The customer can still log in by hand.
    }
    this.#native.checkNotificationNative();
  }

  /** Called with the credentials that the shell has stored, after the customer has used the fingerprint. */
  async byFingerprint(username: string, password: string): Promise<void> {
    this.#native.fingerprintAnswered();
    // The customer may have logged in with the form meanwhile.
    if (this.#globalVars.user.logged) return;
    const loginFlow = await this.#loginFlow();
    await loginFlow.loginTouchId(username, password);
  }

  /** The shell reports whether it can check fingerprints. If not, the login form is opened. */
  onFingerprintAvailability(option: string): void {
    if (option.toLowerCase() === 'false' && !this.#globalVars.loginOpen) this.#native.reOpenLogin();
  }
}
