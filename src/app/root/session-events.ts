import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { Events, Topic } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import type { C_User } from '../core/models/user';
import { pageScripts } from '../core/page-scripts';
import type { TextKey } from '../core/text-key';
import { Texts } from '../core/texts';
import { Utils } from '../core/utils';
import { PromotionEvents } from '../promotions/events/promotion-events';
import { SideMenus } from '../ui/side-menus';
import { LoginOpener } from './login-opener';
import { CookieNotice } from './cookie-notice';
import { CustomerCard } from './customer-card';
import { FeatureLoader } from './feature-loader';
import { LoggedIn } from './logged-in';
import { Logout } from './logout';
import { NativeLogins } from './native-logins';
import { SharedSession } from './shared-session';

/** Answers, from the start on, what the rest of the application tells about the session and the server. */
@Service()
export class SessionEvents {
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #menus = inject(SideMenus);
  readonly #loginOpener = inject(LoginOpener);
  readonly #features = inject(FeatureLoader);
  readonly #loggedIn = inject(LoggedIn);
  readonly #logout = inject(Logout);
  readonly #nativeLogins = inject(NativeLogins);
  readonly #card = inject(CustomerCard);
  readonly #cookieNotice = inject(CookieNotice);
  readonly #sharedSession = inject(SharedSession);
  readonly #promotions = inject(PromotionEvents);

  #leaving: C_User | undefined;

  readonly #answers: Partial<Record<Topic, () => unknown>> = {
    'user:login': () => this.#loggedIn.run(),
    'user:openLogin': () => this.#loginOpener.openLogin(),
    'user:licenseChange': () => this.#features.load().subscribe({ error: noop }),
    'user:refreshToken': () => pageScripts.getToken?.(),
    'card:refresh': () => this.#card.load(),
    'cookies:showAlert': () => this.#cookieNotice.show(),

    logout: () => this.#logout.end(),
    'user:logout:soft': () => this.#events.publish('user:sessionTimeout'),
    'user:sessionTimeout': () => this.#tellEnd(),

    'user:serverfail': () => this.#tellFailure('m_menu_serverFail'),
    'user:serverfail:soft': () => this.#tellFailure('m_menu_serverFail'),
    'user:serverfailmaintenace': () => this.#tellFailure('GetCardError'),
    imgStreamingFail: () => this.#utils.alert('Disculpe', 'Evento no disponible', 'OK'),
    watchbetStreamingFail: () =>
      this.#utils.alert('Disculpe', "Evento no disponible ('Clave invalida')", 'OK'),
  };

  listen(): void {
    this.#sharedSession.watch();
    this.#promotions.listen();
    this.#events.subscribe('user:cordovaTouchIdLogin', (username, password) =>
      this.#nativeLogins.byFingerprint(username, password),
    );
    for (const [topic, answer] of Object.entries(this.#answers)) {
      this.#events.subscribe(topic as Topic, () => void answer());
    }
  }

  /** Once, however many answers say so until the customer is logged out. */
  async #tellEnd(): Promise<void> {
    const { user } = this.#globalVars;
    if (user === this.#leaving) return;
    if (user.logged) this.#leaving = user;
    if (await this.#alert('m_menu_TimeOut')) this.#events.publish('logout');
    else this.#leaving = undefined;
  }

  /** Answers whether the customer has read it: he may be reading something else. */
  #alert(textKey: TextKey): Promise<boolean> {
    this.#menus.closeDrawer('right');
    return this.#utils.showError(this.#texts.of(textKey));
  }

  /** The customer stays where he is. What could not be loaded there is asked for again. */
  async #tellFailure(textKey: TextKey): Promise<void> {
    if (!(await this.#alert(textKey))) return;
    this.#events.publish('user:refreshToken');
    this.#events.publish('lists:restart');
  }
}
