import { inject, Service } from '@angular/core';
import { firstValueFrom, noop, Observable } from 'rxjs';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { LogService } from '../../core/log.service';
import { TrackingService } from '../../core/tracking/tracking.service';
import { Utils } from '../../core/utils';
import type { LoginReply } from '../login-operations';
import { LoginServices } from '../login-services';
import { StoredCredentials } from '../../core/stored-credentials';
import { LoginAttempt, reportStep } from './login-attempt';
import { LoginDialog } from './login-dialog';
import { LoginRefusal } from './login-refusal';
import { NewDocument, requiresDocument } from './new-document';
import { SessionStart } from './session-start';

/**
 * Logs customers in: by the form of the login dialog, by fingerprint, or automatically with credentials that a native
 * shell has stored. The server's reply is handled in the same way for all three methods.
 */
@Service()
export class LoginFlow {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #services = inject(LoginServices);
  readonly #utils = inject(Utils);
  readonly #log = inject(LogService);
  readonly #tracking = inject(TrackingService);
  readonly #credentials = inject(StoredCredentials);
  readonly #dialog = inject(LoginDialog);
  readonly #refusal = inject(LoginRefusal);
  readonly #newDocument = inject(NewDocument);
  readonly #sessionStart = inject(SessionStart);

  /** Logs in with the form. Resolves when the server has replied. */
  doLogin(username: string, password: string, rememberMe: boolean): Promise<void> {
    return this.#login({ method: 'form', username, password, rememberMe });
  }

  loginTouchId(username: string, password: string): Promise<void> {
    return this.#login({ method: 'fingerprint', username, password, rememberMe: true });
  }

  /** Returns the status of the server's reply, and rejects if there is none. */
  async doAutoLoginNative(): Promise<string> {
    const { username, encryptedPassword } = this.#credentials;
    const reply = await this.#request(this.#services.current.nativeAutoLogin(username, encryptedPassword));
    if (!reply?.status) {
      reportStep(this.#tracking, 'AutoLoginKO', username);
      throw new Error('No answer to the automatic login');
    }
    if (reply.status === 'ok') reportStep(this.#tracking, 'AutoLoginOk', username);
    this.#finishLogin(reply, { method: 'automatic', username, password: '', rememberMe: true });
    return reply.status;
  }

  async #login(attempt: LoginAttempt): Promise<void> {
    const { method, username, password } = attempt;
    const standalone = matchMedia('(display-mode: standalone)').matches;
    void this.#utils.loader();
    const reply = await this.#request(
      this.#services.current.login(username.toLowerCase(), password, standalone),
    );
    this.#utils.closeLoader();
    // An empty reply is a failed request, not a refusal: the credentials may be right.
    if (!reply?.status) return this.#refusal.showRequestFailure();
    // The stored credentials are removed only when they are wrong, not after a server failure or for a new document.
    const isRefused = reply.errorCode && !requiresDocument(reply.status);
    if (method === 'fingerprint' && isRefused) void this.#credentials.forgetFingerprint();
    this.#storeCredentials(reply, attempt);
    this.#finishLogin(reply, attempt);
  }

  async #request(request: Observable<LoginReply>): Promise<LoginReply | null> {
    this.#globalVars.loginOpen = true;
    try {
      return await firstValueFrom(request);
    } catch (failure) {
      this.#log.error('Login without an answer', failure);
      return null;
    } finally {
      this.#globalVars.loginOpen = this.#dialog.isOpen;
    }
  }

  /** Stores the credentials for the next login, if the server has accepted them. */
  #storeCredentials({ status }: LoginReply, { method, username, password, rememberMe }: LoginAttempt): void {
    const isValid = status === 'ok' || requiresDocument(status);
    if (isValid && method === 'form') void this.#credentials.saveForFingerprint(username, password);
    // The stored password may belong to another customer.
    if (isValid || !rememberMe) this.#credentials.encryptedPassword = '';
    if (this.#globalVars.deviceType === 'web' || !this.#credentials.storesPassword) return;
    if (isValid && rememberMe) this.#loginNative(username.toLowerCase(), password);
  }

  #loginNative(username: string, password: string): void {
    const { user } = this.#globalVars;
    this.#services.current.nativeLogin(username, password).subscribe({
      next: (reply) => {
        // The customer may have logged out in the meantime.
        const hasLeft = user !== this.#globalVars.user || this.#credentials.isLogoutPending;
        if (!reply?.encryptedPassword || hasLeft) return;
        this.#credentials.username = username;
        this.#credentials.encryptedPassword = reply.encryptedPassword;
      },
      error: (failure) => this.#log.error('Error al obtener la passencriptada', failure),
    });
  }

  #finishLogin(reply: LoginReply, attempt: LoginAttempt): void {
    const { status } = reply;
    if (status === 'ok') return this.#sessionStart.run(reply, attempt);
    if (requiresDocument(status)) void this.#loginAfterAcceptance(status, reply, attempt);
    else void this.#refusal.show(reply, attempt);
    const key = attempt.method === 'fingerprint' ? 'LoginKOTouchId' : 'LoginKO';
    reportStep(this.#tracking, key, attempt.username);
  }

  async #loginAfterAcceptance(...refusedLogin: Parameters<NewDocument['isAccepted']>): Promise<void> {
    if (!(await this.#newDocument.isAccepted(...refusedLogin))) return;
    const [, , attempt] = refusedLogin;
    const { username, encryptedPassword } = this.#credentials;
    const hasStored = encryptedPassword && username === attempt.username.toLowerCase();
    if (attempt.method === 'fingerprint') this.#events.publish('user:openLogin');
    else if (this.#globalVars.deviceType !== 'web' && hasStored) await this.doAutoLoginNative().catch(noop);
    else await this.#login(attempt);
  }
}
