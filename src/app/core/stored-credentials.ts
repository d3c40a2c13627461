import { inject, Service } from '@angular/core';
import { NativePlatform } from '../platform/native-platform';
import { LogService } from './log.service';
import { deviceStore } from './storage';
import { Texts } from './texts';

const keychainEntry = 'cordovaTouchKey';

/**
 * What this device keeps of earlier logins: the name, the encrypted password with which a native shell logs in by
 * itself, and in the shell's keychain what a fingerprint releases.
 */
@Service()
export class StoredCredentials {
  readonly #platform = inject(NativePlatform);
  readonly #log = inject(LogService);
  readonly #texts = inject(Texts);

  get username(): string {
    return deviceStore.read('userNative') ?? '';
  }

  set username(value: string) {
    keep('userNative', value);
  }

  get encryptedPassword(): string {
    return deviceStore.read('passNative') ?? '';
  }

  /** Without a value the shell no longer logs in by itself. */
  set encryptedPassword(value: string) {
    keep('passNative', value);
  }

  /** The customer has logged out, and the server has not heard of it. */
  get isLogoutPending(): boolean {
    return deviceStore.read('owesLogout') !== null;
  }

  set isLogoutPending(value: boolean) {
    keep('owesLogout', value ? 'yes' : '');
  }

  /** An earlier entry may be somebody else's, or closed for good since the phone knows other fingers. */
  async saveForFingerprint(username: string, password: string): Promise<void> {
    if (!this.#platform.isPluginShell) return;
    try {
      await this.#platform.saveSecret(keychainEntry, JSON.stringify({ username, password }));
    } catch (failure) {
      this.#log.error('Fingerprint credentials not saved', failure);
      await this.forgetFingerprint();
    }
  }

  /** What an earlier login left for a fingerprint, once the customer has shown it. */
  async readByFingerprint(): Promise<{ username: string; password: string } | undefined> {
    if (!(await this.#platform.hasSecret(keychainEntry))) return undefined;
    return JSON.parse(
      await this.#platform.readSecret(keychainEntry, this.#texts.of('Accede con tu huella dactilar')),
    );
  }

  async forgetFingerprint(): Promise<void> {
    await this.#platform
      .deleteSecret(keychainEntry)
      .catch((failure) => this.#log.error('Fingerprint credentials not deleted', failure));
  }
}

function keep(key: string, value: string): void {
  if (value) deviceStore.write(key, value);
  else deviceStore.remove(key);
}
