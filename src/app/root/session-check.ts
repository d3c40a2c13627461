import { inject, Service } from '@angular/core';
import { firstValueFrom, noop } from 'rxjs';
import { SlotsService } from '../casino/slots.service';
import { Events } from '../core/events';
import { serverDate } from '../core/format/dates';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { NativeService } from '../core/native.service';
import { CurrentUser, getCurrentUser, getSessionInitDate } from '../core/operations/account';
import { Texts } from '../core/texts';
import { UserService } from '../core/user.service';
import { Utils } from '../core/utils';
import { CustomerChoices } from '../session/customer-choices';
import { UserMigrationService } from '../session/user-migration.service';
import { DeepLinks } from './deep-links';
import { Logout } from './logout';
import { NativeLogins } from './native-logins';

/** Asks the server at the start who the customer is, and opens the first page. */
@Service()
export class SessionCheck {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #users = inject(UserService);
  readonly #choices = inject(CustomerChoices);
  readonly #migration = inject(UserMigrationService);
  readonly #slots = inject(SlotsService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #native = inject(NativeService);
  readonly #nativeLogins = inject(NativeLogins);
  readonly #deepLinks = inject(DeepLinks);
  readonly #logout = inject(Logout);

  async run(): Promise<void> {
    // Whoever has logged out stays away, even if the server still knows nothing of it.
    const reply = (await this.#logout.makeUp()) ? await this.#askWhoIsThere() : null;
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

  async #askWhoIsThere(): Promise<CurrentUser | null> {
    const ask = () => firstValueFrom(this.#users.send(getCurrentUser()));
    try {
      const reply = await ask();
      // An empty answer says nothing: a customer would be taken for a visitor.
      return reply.status || reply.sessionOut ? reply : await ask();
    } catch {
      return null;
    }
  }

  /** The session goes on where a reload of the page has left it. */
  #resume({ username, balance }: CurrentUser): void {
    const { user } = this.#globalVars;
    Object.assign(user, { username: username.toLowerCase(), balance, logged: true });
    this.#globalVars.licenseType = user.userRegion = this.#migration.presentLicence();
    this.#users.send(background(getSessionInitDate())).subscribe({
      next: (date) => (this.#globalVars.sessionInitDate = serverDate(date)),
      error: noop,
    });
    this.#choices.load();
    if (this.#migration.isMadridUserMigrationRequired()) return this.#migration.migrateMadridUser();
    this.#events.publish('user:login');
    this.#native.checkNotificationNative();
  }
}
