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
import { PostLogin } from './post-login';
import { Logout } from './logout';
import { NativeLogins } from './native-logins';
import { SharedSession } from './shared-session';

/** Handles the events about the session and server failures that the other parts of the application publish. */
@Service()
export class SessionEvents {
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #menus = inject(SideMenus);
  readonly #loginOpener = inject(LoginOpener);
  readonly #features = inject(FeatureLoader);
  readonly #postLogin = inject(PostLogin);
  readonly #logout = inject(Logout);
  readonly #nativeLogins = inject(NativeLogins);
  readonly #card = inject(CustomerCard);
  readonly #cookieNotice = inject(CookieNotice);
  readonly #sharedSession = inject(SharedSession);
  readonly #promotions = inject(PromotionEvents);

  /** The customer who is being informed about the end of the session. */
  #informedUser: C_User | undefined;

  readonly #handlers: Partial<Record<Topic, () => unknown>> = {
    'user:login': () => this.#postLogin.run(),
    'user:openLogin': () => this.#loginOpener.openLogin(),
    'user:licenseChange': () => this.#features.load().subscribe({ error: noop }),
    'user:refreshToken': () => pageScripts.getToken?.(),
    'card:refresh': () => this.#card.load(),
    'cookies:showAlert': () => this.#cookieNotice.show(),

    logout: () => this.#logout.end(),
    'user:logout:soft': () => this.#events.publish('user:sessionTimeout'),
    'user:sessionTimeout': () => this.#showSessionEnd(),

    'user:serverfail': () => this.#showFailure('m_menu_serverFail'),
    'user:serverfail:soft': () => this.#showFailure('m_menu_serverFail'),
    'user:serverfailmaintenace': () => this.#showFailure('GetCardError'),
    imgStreamingFail: () => this.#utils.alert('Disculpe', 'Evento no disponible', 'OK'),
    watchbetStreamingFail: () =>
      this.#utils.alert('Disculpe', "Evento no disponible ('Clave invalida')", 'OK'),
  };

  listen(): void {
    this.#sharedSession.listen();
    this.#promotions.listen();
    this.#events.subscribe('user:cordovaTouchIdLogin', (username, password) =>
      this.#nativeLogins.byFingerprint(username, password),
    );
    for (const [topic, handler] of Object.entries(this.#handlers)) {
      this.#events.subscribe(topic as Topic, () => void handler());
    }
  }

  /** Shows the message only once, since several requests may report the end of the same session. */
  async #showSessionEnd(): Promise<void> {
    const { user } = this.#globalVars;
    if (user === this.#informedUser) return;
    if (user.logged) this.#informedUser = user;
    if (await this.#alert('m_menu_TimeOut')) this.#events.publish('logout');
    else this.#informedUser = undefined;
  }

  /** Returns false if the message was not shown, because another one is open. */
  #alert(textKey: TextKey): Promise<boolean> {
    this.#menus.closeDrawer('right');
    return this.#utils.showError(this.#texts.of(textKey));
  }

  /** The customer stays on the current page, which loads its failed lists again after the message. */
  async #showFailure(textKey: TextKey): Promise<void> {
    if (!(await this.#alert(textKey))) return;
    this.#events.publish('user:refreshToken');
    this.#events.publish('lists:restart');
  }
}
