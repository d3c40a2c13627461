import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { writeCookie } from '../../frame/cookies';
import { Events } from '../../frame/events';
import { GlobalVars } from '../../frame/global-vars';
import type { LoginReply } from '../login-operations';
import { LoginServices } from '../login-services';

const year = 365 * 24 * 3_600_000;

/** Refusals that have a text of their own. */
const refusals: Partial<Record<string, string>> = { 107: 'usernameIncorrect', 143: 'accountBlocked' };

/** Logs customers in and makes them known to the application. */
@Service()
export class LoginService {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #services = inject(LoginServices);
  readonly #texts = inject(TranslateService);

  /** Tells why the customer is not logged in, or nothing when he is; `announce` is then the next step. */
  async login(username: string, password: string): Promise<string | undefined> {
    const standalone = matchMedia('(display-mode: standalone)').matches;
    const login = this.#services.current.login(username.toLowerCase(), password, standalone);
    const reply = await firstValueFrom(login).catch(() => undefined);
    if (reply?.status === 'ok') {
      this.#fillSession(reply);
      return undefined;
    }
    // A token serves one attempt.
    this.#events.publish('user:refreshToken');
    return this.#texts.instant(refusals[reply?.errorCode ?? ''] ?? 'm_reg_loginKo');
  }

  /** Tells the application that a customer has logged in. */
  announce(): void {
    this.#events.publish('user:login');
  }

  #fillSession({ userName = '', userRegionAux, activeSmsEmail = false, ...reply }: LoginReply): void {
    const username = userName.toLowerCase();
    const { balance, idWYB, lastPassword } = reply;
    const { user } = this.#globalVars;
    Object.assign(user, { username, balance, idWYB, lastPassword, pendingSMSEmail: activeSmsEmail });
    user.logged = true;
    this.#globalVars.sessionInitDate = new Date();
    if (userRegionAux !== undefined) this.#globalVars.licenseType = user.userRegion = userRegionAux;
    localStorage.setItem('userNative', username);
    writeCookie('userTolvan', userName, { lifetime: year });
  }
}
