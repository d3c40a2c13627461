/*
 * Binds the topics of the event bus to the services that answer them. Nothing is subscribed until
 * listen() runs. Most topics go through one table of functions without arguments, and some of
 * these publish further topics that come back to the same table. Failures of the server and the
 * end of a session are first told to the customer, and what follows waits for that message.
 */
import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { Events, Topic } from '../frame/events';
import { pageScripts } from '../frame/page-scripts';
import type { TextKey } from '../frame/text-key';
import { Texts } from '../frame/texts';
import { Utils } from '../frame/utils.service';
import { PromotionEvents } from '../promotions/events/promotion-events';
import { SideMenus } from '../ui/side-menus';
import { Access } from './access';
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
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #menus = inject(SideMenus);
  readonly #access = inject(Access);
  readonly #features = inject(FeatureLoader);
  readonly #loggedIn = inject(LoggedIn);
  readonly #logout = inject(Logout);
  readonly #nativeLogins = inject(NativeLogins);
  readonly #card = inject(CustomerCard);
  readonly #cookieNotice = inject(CookieNotice);
  readonly #sharedSession = inject(SharedSession);
  readonly #promotions = inject(PromotionEvents);

  /**
   * #goOn is initialised further down, so it is read inside the arrow functions, when a topic
   * arrives. Reading it directly while this table is built would throw.
   */
  readonly #answers: Partial<Record<Topic, () => unknown>> = {
    'user:login': () => this.#loggedIn.run(),
    'user:openLogin': () => this.#access.openLogin(),
    'user:licenseChange': () => this.#features.load().subscribe({ error: noop }),
    'user:refreshToken': () => pageScripts.getToken?.(),
    'card:refresh': () => this.#card.load(),
    'cookies:showAlert': () => this.#cookieNotice.show(),

    // The next topics lead here in steps: 'user:logout:soft' publishes 'user:sessionTimeout',
    // which shows its message and then publishes 'logout'.
    logout: () => this.#logout.end(),
    'user:logout:soft': () => this.#events.publish('user:sessionTimeout'),
    'user:sessionTimeout': () => this.#alert('m_menu_TimeOut', () => this.#events.publish('logout')),

    'user:serverfail': () => this.#alert('m_menu_serverFail', this.#goOn),
    'user:serverfail:soft': () => this.#alert('m_menu_serverFail', this.#goOn),
    'user:serverfailmaintenace': () => this.#alert('GetCardError', this.#goOn),
    imgStreamingFail: () => this.#utils.alert('Disculpe', 'Evento no disponible', 'OK'),
    watchbetStreamingFail: () =>
      this.#utils.alert('Disculpe', "Evento no disponible ('Clave invalida')", 'OK'),
  };

  listen(): void {
    this.#sharedSession.watch();
    this.#promotions.listen();
    // Subscribed apart from the table because this topic brings arguments, which the loop below
    // does not pass on.
    this.#events.subscribe('user:cordovaTouchIdLogin', (username, password) =>
      this.#nativeLogins.byFingerprint(username, password),
    );
    // Object.entries gives the keys as plain strings, hence the cast back to Topic.
    for (const [topic, answer] of Object.entries(this.#answers)) {
      this.#events.subscribe(topic as Topic, () => void answer());
    }
  }

  async #alert(textKey: TextKey, afterwards: () => void): Promise<void> {
    this.#menus.closeDrawer('right');
    // If showError resolves to something falsy, the follow-up is skipped: after a timeout 'logout'
    // is then not published from here.
    if (await this.#utils.showError(this.#texts.of(textKey))) afterwards();
  }

  /** The customer stays where he is. What could not be loaded there is asked for again. */
  readonly #goOn = () => {
    // This comes back to the table above, which calls getToken if the page scripts have one.
    this.#events.publish('user:refreshToken');
    this.#events.publish('lists:restart');
  };
}
