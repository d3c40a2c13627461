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
import { NewDocument, waitsForDocument } from './new-document';
import { SessionStart } from './session-start';

/**
 * Logs customers in: by the form of the login dialog, by fingerprint, or by what a native shell has kept. All
 * three roads end in the same handling of the server's answer.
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

  /** The form's road. Ends when the server has answered. */
  doLogin(username: string, password: string, rememberMe: boolean): Promise<void> {
    return this.#login({ road: 'form', username, password, rememberMe });
  }

  loginTouchId(username: string, password: string): Promise<void> {
    return this.#login({ road: 'fingerprint', username, password, rememberMe: true });
  }

  /** Gives the status of the server's answer, and fails when there was none. */
  async doAutoLoginNative(): Promise<string> {
    const { username, encryptedPassword } = this.#credentials;
    const reply = await this.#answer(this.#services.current.nativeAutoLogin(username, encryptedPassword));
    if (!reply?.status) {
      reportStep(this.#tracking, 'AutoLoginKO', username);
      throw new Error('No answer to the automatic login');
    }
    if (reply.status === 'ok') reportStep(this.#tracking, 'AutoLoginOk', username);
    this.#finishLogin(reply, { road: 'automatic', username, password: '', rememberMe: true });
    return reply.status;
  }

  async #login(attempt: LoginAttempt): Promise<void> {
    const { road, username, password } = attempt;
    const standalone = matchMedia('(display-mode: standalone)').matches;
    void this.#utils.loader();
    const reply = await this.#answer(
      this.#services.current.login(username.toLowerCase(), password, standalone),
    );
    this.#utils.closeLoader();
    // What says nothing is no refusal: there may be nothing wrong with what he has typed.
    if (!reply?.status) return this.#refusal.requestFailed();
    // A server in trouble, or a new document to accept, says nothing against what the fingerprint has released.
    const isRefused = reply.errorCode && !waitsForDocument(reply.status);
    if (road === 'fingerprint' && isRefused) void this.#credentials.forgetFingerprint();
    this.#keep(reply, attempt);
    this.#finishLogin(reply, attempt);
  }

  async #answer(request: Observable<LoginReply>): Promise<LoginReply | null> {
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

  /** What spares the customer the typing next time. Only credentials that the server knows are worth keeping. */
  #keep({ status }: LoginReply, { road, username, password, rememberMe }: LoginAttempt): void {
    const known = status === 'ok' || waitsForDocument(status);
    if (known && road === 'form') void this.#credentials.saveForFingerprint(username, password);
    if (this.#globalVars.deviceType === 'web') return;
    if (!rememberMe) this.#credentials.encryptedPassword = '';
    else if (known) this.#loginNative(username.toLowerCase(), password);
  }

  #loginNative(username: string, password: string): void {
    this.#services.current.nativeLogin(username, password).subscribe({
      next: (reply) => {
        if (!reply?.encryptedPassword) return;
        this.#credentials.username = username;
        this.#credentials.encryptedPassword = reply.encryptedPassword;
      },
      error: (failure) => this.#log.error('Error al obtener la passencriptada', failure),
    });
  }

  #finishLogin(reply: LoginReply, attempt: LoginAttempt): void {
    const { status } = reply;
    if (status === 'ok') return this.#sessionStart.run(reply, attempt);
    if (waitsForDocument(status)) void this.#loginOnceAccepted(status, reply, attempt);
    else void this.#refusal.explain(reply, attempt);
    const key = attempt.road === 'fingerprint' ? 'LoginKOTouchId' : 'LoginKO';
    reportStep(this.#tracking, key, attempt.username);
  }

  async #loginOnceAccepted(...refusal: Parameters<NewDocument['isAccepted']>): Promise<void> {
    if (!(await this.#newDocument.isAccepted(...refusal))) return;
    const attempt = refusal[2];
    const { username, encryptedPassword } = this.#credentials;
    const keptForHim = encryptedPassword && username === attempt.username.toLowerCase();
    if (attempt.road === 'fingerprint') this.#events.publish('user:openLogin');
    else if (this.#globalVars.deviceType !== 'web' && keptForHim) await this.doAutoLoginNative().catch(noop);
    else await this.#login(attempt);
  }
}
