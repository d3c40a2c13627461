import { DOCUMENT } from '@angular/common';
import { computed, effect, inject, Injector, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, noop, timeout } from 'rxjs';
import { GameWindow } from '../casino/game-window';
import { BalancesService } from '../core/balances.service';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { RequestGate } from '../core/http/request-gate';
import { background } from '../core/http/server-request';
import { getCurrentUser } from '../core/operations/account';
import { OtherTabs } from '../core/other-tabs';
import { UserService } from '../core/user.service';

/** After this time in the background, a tab may have missed a login or a logout. */
const longAbsenceMs = 10_000;
/** The longest time for which the session check delays the customer's requests. */
const checkTimeoutMs = 5_000;

/**
 * All tabs of a browser share one session. A tab that shows another user than the one who is logged in would act in
 * that user's name, so it reloads.
 */
@Service()
export class SharedSession {
  readonly #injector = inject(Injector);
  readonly #document = inject(DOCUMENT);
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #tabs = inject(OtherTabs);
  readonly #texts = inject(TranslateService);
  readonly #balances = inject(BalancesService);
  readonly #gate = inject(RequestGate);
  readonly #game = inject(GameWindow);
  /** The user name that this tab shows, or an empty text for a visitor. */
  readonly #shownUser = computed(() => {
    const { logged, username = '' } = this.#globalVars.user;
    return logged ? username.toLowerCase() : '';
  });
  #hiddenSince = Date.now();

  listen(): void {
    this.#tabs.on('session:changed', (username) => this.#reloadIfOtherUser(username));
    this.#tabs.on('language:changed', (language) => {
      this.#globalVars.Idioma = language;
      this.#texts.use(language).subscribe({ error: noop });
    });
    // `Logout` reports a logout to the other tabs, after the server has ended the session.
    effect(() => this.#shownUser() && this.#tabs.send('session:changed', this.#shownUser()), {
      injector: this.#injector,
    });
    this.#events.subscribe('user:other', (username) => this.#reloadIfOtherUser(username));
    // The failed request may have been the session check, which would leave a logged-in customer shown as a visitor.
    this.#events.subscribe('lists:restart', () => void this.#checkUser(true));
    this.#document.addEventListener('visibilitychange', () => {
      if (this.#document.hidden) {
        this.#hiddenSince = Date.now();
        return;
      }
      if (Date.now() - this.#hiddenSince > longAbsenceMs) this.#onReturn();
    });
    // "Back" from another site may restore the page from the browser's cache, where it has received no events.
    this.#document.defaultView?.addEventListener('pageshow', ({ persisted }) => {
      if (persisted) this.#onReturn();
    });
  }

  readonly #onReturn = (): void => {
    this.#gate.closeUntil(this.#checkUser());
    // The customer may have paid in another window, in a banking application or in a shop.
    this.#balances.refreshBalance(true);
    // A phone can wake up before its network. The same listener is only added once.
    if (!navigator.onLine) addEventListener('online', this.#onReturn, { once: true });
  };

  /**
   * Reloads the tab if another user is logged in than the one it shows. The request is sent at once, so that callers
   * can close the request gate afterwards: all other requests then wait for the result.
   */
  async #checkUser(ignoreLogout = false): Promise<void> {
    const shown = this.#shownUser();
    const request = this.#users.send(background(getCurrentUser())).pipe(timeout(checkTimeoutMs));
    const reply = await firstValueFrom(request).catch(() => null);
    if (!reply?.status || shown !== this.#shownUser()) return;
    const username = reply.status === 'ok' && !reply.sessionOut ? reply.username : '';
    // The next request reports the end of a session, without a reload of the page.
    if (username || !ignoreLogout) this.#reloadIfOtherUser(username);
  }

  #reloadIfOtherUser(username: string): void {
    if (username.toLowerCase() === this.#shownUser()) return;
    this.#gate.closeUntil(new Promise(noop));
    // The game window would continue with the money of the previous customer.
    this.#game.close();
    this.#document.location.reload();
  }
}
