import { inject, Service } from '@angular/core';
import { NativePlatform } from '../platform/native-platform';
import { LogService } from './log.service';
import { deviceStore } from './storage';
import { Texts } from './texts';

const keychainEntry = 'cordovaTouchKey';

/**
 * The credentials of the last login on this device: the user name, the encrypted password for the automatic login in
 * native shells, and the credentials for the login by fingerprint in the shell's keychain.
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
    store('userNative', value);
  }

  get encryptedPassword(): string {
    return deviceStore.read('passNative') ?? '';
  }

  /** An empty value ends the automatic login in native shells. */
  set encryptedPassword(value: string) {
    store('passNative', value);
  }

  /** True if the customer has logged out, but the request to the server has failed. */
  get isLogoutPending(): boolean {
    return deviceStore.read('owesLogout') !== null;
  }

  set isLogoutPending(value: boolean) {
    store('owesLogout', value ? 'yes' : '');
  }

  /**
   * Saves the credentials in the keychain. If that fails, the earlier entry is deleted, because it may belong to another
   * customer or be unreadable after a change of the phone's fingerprints.
   */
  async saveForFingerprint(username: string, password: string): Promise<void> {
    if (!this.#platform.isPluginShell) return;
    try {
      await this.#platform.saveSecret(keychainEntry, JSON.stringify({ username, password }));
    } catch (error) {
      this.#log.error('Fingerprint credentials not saved', error);
      await this.forgetFingerprint();
    }
  }

  /** Asks for the fingerprint and resolves to the credentials in the keychain, if there are any. */
  async readByFingerprint(): Promise<{ username: string; password: string } | undefined> {
    if (!(await this.#platform.hasSecret(keychainEntry))) return undefined;
    return JSON.parse(
      await this.#platform.readSecret(keychainEntry, this.#texts.of('Accede con tu huella dactilar')),
    );
  }

  async forgetFingerprint(): Promise<void> {
    await this.#platform
      .deleteSecret(keychainEntry)
      .catch((error) => this.#log.error('Fingerprint credentials not deleted', error));
  }
}

function store(key: string, value: string): void {
  if (value) deviceStore.write(key, value);
  else deviceStore.remove(key);
}
