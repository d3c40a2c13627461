/*
 * Turns a successful login into a running session. The native shell is told first, then the reply
 * is written into the shared user state, and the later steps work on that state. The login prompts
 * come last in the chain: directly, or as a callback handed to the account migration when one is
 * required. The remaining steps do not wait for the prompts or the migration.
 */
import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../../core/cookies.service';
import { GlobalVars } from '../../core/global-vars';
import { NativeService } from '../../core/native.service';
import { TrackingService } from '../../core/tracking/tracking.service';
import { Utils } from '../../core/utils';
import { OddsChangeSetting } from '../odds-change-setting';
import type { LoginReply } from '../login-operations';
import { UserMigrationService } from '../user-migration.service';
import { StoredCredentials } from '../../core/stored-credentials';
import { LoginAttempt, reportStep } from './login-attempt';
import { LoginDialog } from './login-dialog';
import { LoginPrompts } from './login-prompts';

/** Fills the application's state after a successful login, and continues with the prompts that follow. */
@Service()
export class SessionStart {
  readonly #globalVars = inject(GlobalVars);
  readonly #cookies = inject(CookiesService);
  readonly #native = inject(NativeService);
  readonly #tracking = inject(TrackingService);
  readonly #utils = inject(Utils);
  readonly #oddsChangeSetting = inject(OddsChangeSetting);
  readonly #migration = inject(UserMigrationService);
  readonly #dialog = inject(LoginDialog);
  readonly #credentials = inject(StoredCredentials);
  readonly #prompts = inject(LoginPrompts);

  run(reply: LoginReply, attempt: LoginAttempt): void {
    this.#notifyShell(reply, attempt);
    // An empty name in the reply is replaced too, not only a missing one, so the session gets the
    // name used for the attempt.
    this.#fillSession({ ...reply, userName: reply.userName || attempt.username });
    this.#oddsChangeSetting.load();
    const continueLogin = () => this.#prompts.run(reply, attempt.method === 'automatic');
    if (this.#migration.isMadridUserMigrationRequired()) {
      void this.#dialog.close();
      void this.#utils.loader();
      // The prompts are passed on, not called, so that they do not open over the loader.
      this.#migration.migrateMadridUser(continueLogin);
    } else {
      continueLogin();
    }
    this.#native.loginEnded();
    this.#track(attempt);
    this.#globalVars.loginOpen = false;
    // The content of this page depends on the customer.
    const { currentPage, rootScope } = this.#globalVars;
    if (currentPage === 'PromotionsPage') rootScope.gotoPage('PromotionsPage', {}, 'push');
  }

  /** The older shells register the device, and store a typed password for the next login by fingerprint. */
  #notifyShell({ userName = '', idWYB }: LoginReply, { method, password }: LoginAttempt): void {
    // Without an idWYB, or on another device type, the shell is told nothing.
    if (!idWYB || !['IOS', 'ANDROID'].includes(this.#globalVars.deviceType)) return;
    this.#native.setLoggedUser(userName.toLowerCase(), method === 'form' ? password : '', idWYB);
  }

  /**
   * The defaults replace only undefined: a missing balance becomes 0, but null would stay null.
   */
  #fillSession({ userName = '', userRegionAux, activeSmsEmail = false, ...reply }: LoginReply): void {
    const username = userName.toLowerCase();
    const { balance = 0, idWYB, lastPassword } = reply;
    const { user } = this.#globalVars;
    // Changes the user object in place. OddsChangeSetting compares this object by identity to
    // recognise a change of customer.
    Object.assign(user, { username, balance, idWYB, lastPassword, pendingSMSEmail: activeSmsEmail });
    user.logged = true;
    this.#globalVars.sessionInitDate = new Date();
    this.#credentials.username = username;
    this.#credentials.isLogoutPending = this.#credentials.mayBeLoggedOut = false;
    // 0 is a valid licence.
    if (userRegionAux !== undefined && userRegionAux !== null)
      this.#globalVars.licenseType = user.userRegion = userRegionAux;
    // The cookie keeps the name's capitals, while the state and the stored credentials hold it in
    // lower case.
    this.#cookies.setCookie(CookieNames.TolvanUser, userName, YEAR_MILLISECONDS);
  }

  /**
   * An automatic login counts under the same key as one by form.
   */
  #track({ method, username }: LoginAttempt): void {
    const userId = username.toLowerCase();
    const key = method === 'fingerprint' ? 'LoginOKTouchId' : 'LoginOKNoTouchId';
    reportStep(this.#tracking, key, userId);
    this.#tracking.event('Login', { id: userId, data: { userId } });
  }
}
