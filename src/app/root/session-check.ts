import { inject, Service } from '@angular/core';
import { firstValueFrom, noop } from 'rxjs';
import { SlotsService } from '../casino/slots.service';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../core/cookies.service';
import { Events } from '../core/events';
import { serverDate } from '../core/format/dates';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { NativeService } from '../core/native.service';
import { CurrentUser, getCurrentUser, getSessionInitDate } from '../core/operations/account';
import { StoredCredentials } from '../core/stored-credentials';
import { Texts } from '../core/texts';
import { UserService } from '../core/user.service';
import { Utils } from '../core/utils';
import { OddsChangeSetting } from '../session/odds-change-setting';
import { UserMigrationService } from '../session/user-migration.service';
import { DeepLinks } from './deep-links';
import { Logout } from './logout';
import { NativeLogins } from './native-logins';

/** At the start, loads the current user from the server and opens the first page. */
@Service()
export class SessionCheck {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #users = inject(UserService);
  readonly #oddsChangeSetting = inject(OddsChangeSetting);
  readonly #migration = inject(UserMigrationService);
  readonly #cookies = inject(CookiesService);
  readonly #slots = inject(SlotsService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #native = inject(NativeService);
  readonly #credentials = inject(StoredCredentials);
  readonly #nativeLogins = inject(NativeLogins);
  readonly #deepLinks = inject(DeepLinks);
  readonly #logout = inject(Logout);

  async run(): Promise<void> {
    // After a logout that the server has not confirmed, its session must not be resumed.
    const reply = (await this.#logout.sendPendingLogout()) ? await this.#loadCurrentUser() : null;
    if (reply) this.#credentials.deleteAfterLogout(reply);
    if (reply?.idWYB) this.#globalVars.user.idWYB = reply.idWYB;
    if (reply?.status === 'ok' && !reply.sessionOut) return this.#resume(reply);
    if (reply?.sessionOut) {
      void this.#utils.showError(this.#texts.of('m_menu_TimeOut'));
      this.#slots.closeSlotSessions();
    } else {
      await this.#nativeLogins.logInAgain();
    }
    void this.#deepLinks.redirectPage();
  }

  async #loadCurrentUser(): Promise<CurrentUser | null> {
    const load = () => firstValueFrom(this.#users.send(getCurrentUser()));
    try {
      const reply = await load();
      // Retries after an empty reply, which would otherwise show a logged-in customer as a visitor.
      return reply.status || reply.sessionOut ? reply : await load();
    } catch {
      return null;
    }
  }

  /** Resumes the session after a reload of the page. */
  #resume({ username, balance }: CurrentUser): void {
    const { user } = this.#globalVars;
    // A sign-up that was left before its end has opened a session, but has not set the cookie.
    this.#cookies.setCookie(CookieNames.TolvanUser, username, YEAR_MILLISECONDS);
    Object.assign(user, { username: username.toLowerCase(), balance, logged: true });
    this.#globalVars.licenseType = user.userRegion = this.#migration.currentLicence();
    this.#users.send(background(getSessionInitDate())).subscribe({
      next: (date) => (this.#globalVars.sessionInitDate = serverDate(date)),
      error: noop,
    });
    this.#oddsChangeSetting.load();
    if (this.#migration.isMadridUserMigrationRequired()) return this.#migration.migrateMadridUser();
    this.#events.publish('user:login');
    this.#native.checkNotificationNative();
  }
}
