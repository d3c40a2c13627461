import { inject, Service } from '@angular/core';
import { firstValueFrom, noop } from 'rxjs';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../core/cookies.service';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { bootConfiguration } from '../core/globals';
import { background } from '../core/http/server-request';
import { LicenseType } from '../core/licence';
import { getCurrentUser } from '../core/operations/account';
import { AfterLogin } from '../core/after-login';
import { StoredCredentials } from '../core/stored-credentials';
import { UserService } from '../core/user.service';
import type { PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';

/** The settings of the first login, which differ between the sign-up forms. */
interface SignUpVariant {
  /** The licence of the new account. By default the configured one. */
  readonly licence?: LicenseType;
  /** The payment method that is selected in the cashier. */
  readonly method?: string;
  readonly cookies?: readonly CookieNames[];
  /** Opens no other page when the customer has come for a casino promotion. */
  readonly staysForPromotion?: true;
}

const { TolvanUser, BonusSignupRequired, MigrationCompleted } = CookieNames;

const variants = {
  spain: {
    licence: LicenseType.Nacional,
    method: 'EPG',
    cookies: [BonusSignupRequired, TolvanUser, MigrationCompleted],
    staysForPromotion: true,
  },
  welcomeBonus: { cookies: [TolvanUser] },
  mexico: {
    licence: LicenseType.Mexico,
    method: 'VisaBancomer',
    cookies: [TolvanUser],
    staysForPromotion: true,
  },
  colombia: {
    licence: LicenseType.Colombia,
    method: 'VisaBancomer',
    cookies: [TolvanUser],
    staysForPromotion: true,
  },
  panama: { licence: LicenseType.Panama, cookies: [TolvanUser] },
} satisfies Record<string, SignUpVariant>;

export type SignUpVariantName = keyof typeof variants;

/** Adopts the session that the server has created with a new account, and opens the next page. */
@Service()
export class FirstLogin {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #cookies = inject(CookiesService);
  readonly #events = inject(Events);
  readonly #afterLogin = inject(AfterLogin);
  readonly #credentials = inject(StoredCredentials);

  /** Whether the server has a session for this customer in this browser. */
  async isLoggedIn(username: string): Promise<boolean> {
    const reply = await firstValueFrom(this.#users.send(background(getCurrentUser()))).catch(noop);
    return reply?.success === true && reply.username.toLowerCase() === username.toLowerCase();
  }

  /** Opens `target` after the login. If there is no session, opens the home page, where the customer can log in. */
  async loginAndGoto(variantName: SignUpVariantName, target: PageName, params?: PageParams): Promise<void> {
    const { rootScope, user } = this.#globalVars;
    const variant: SignUpVariant = variants[variantName];
    const reply = await firstValueFrom(this.#users.send(getCurrentUser())).catch(() => null);
    rootScope.gotoPage('HomePage');
    if (!reply?.success || reply.sessionOut) return;
    const { username, balance, idWYB = user.idWYB } = reply;
    Object.assign(user, { username, balance, idWYB, logged: true });
    this.#globalVars.sessionInitDate = new Date();
    // An earlier logout that the server has not confirmed must not end this session.
    this.#credentials.isLogoutPending = false;
    // The stored password belongs to another customer.
    this.#credentials.encryptedPassword = '';
    this.#globalVars.licenseType = user.userRegion = variant.licence ?? bootConfiguration().LICENSE_TYPE;
    for (const cookie of variant.cookies ?? []) this.#setCookie(cookie, username);
    const staysOnPage =
      variant.staysForPromotion && this.#cookies.getCookie(CookieNames.IforiumPromo) !== null;
    if (!staysOnPage)
      this.#afterLogin.set(target, params ?? (variant.method ? { name: variant.method } : undefined));
    this.#events.publish('user:login');
  }

  #setCookie(cookie: CookieNames, username: string): void {
    const value = cookie === BonusSignupRequired ? 'true' : username;
    if (cookie === MigrationCompleted) this.#cookies.setCookiePerUser(cookie, value, YEAR_MILLISECONDS);
    else this.#cookies.setCookie(cookie, value, YEAR_MILLISECONDS);
  }
}
