import { inject, Service } from '@angular/core';
import { NativePlatform } from '../platform/native-platform';
import { bootConfiguration } from './globals';
import { LogService } from './log.service';
import type { CurrentUser } from './operations/account';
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

  /**
   * Only the pages in the shell's own files store a password, or log in with one. The operator's site does not, although
   * older shells show it after a payment: a logout in the shell could not delete a password that is stored there.
   */
  get storesPassword(): boolean {
    return bootConfiguration().CORDOVA === 1;
  }

  get encryptedPassword(): string {
    return (this.storesPassword && deviceStore.read('passNative')) || '';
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
   * True if a native shell has opened another site since the last login or session check. The customer may have come
   * from there to the operator's site and logged out. That logout can't delete these credentials, because browsers store
   * them for the site of the shell's files.
   */
  get mayBeLoggedOut(): boolean {
    return deviceStore.read('otherSiteOpened') !== null;
  }

  set mayBeLoggedOut(value: boolean) {
    store('otherSiteOpened', value ? 'yes' : '');
  }

  /** Call this before the window, or one that the shell shows above it, goes to another site. */
  beforeOpening(address: string | URL): void {
    if (!this.storesPassword) return;
    // The shell's files include pages that send customers to payment gateways, so only the application's own page is safe.
    const { origin, pathname } = new URL(address, location.href);
    if (origin !== location.origin || pathname !== location.pathname) this.mayBeLoggedOut = true;
  }

  /** Deletes the credentials if the customer has logged out on the operator's site. Expects the reply to a session check. */
  deleteAfterLogout({ status, sessionOut, username }: CurrentUser): void {
    // An empty reply does not say whether there is a session.
    if (!this.mayBeLoggedOut || !(status || sessionOut)) return;
    const hasSession = status === 'ok' && !sessionOut && username.toLowerCase() === this.username;
    if (!hasSession) this.username = this.encryptedPassword = '';
    this.mayBeLoggedOut = false;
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
