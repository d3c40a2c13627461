import { inject, Service } from '@angular/core';
import { firstValueFrom, noop, timeout } from 'rxjs';
import { clearOrder } from '../betslip/ticket-operations';
import { TicketService } from '../betslip/ticket.service';
import { GameWindow } from '../casino/game-window';
import { RunningGame } from '../casino/running-game';
import { CookieNames, CookiesService } from '../core/cookies.service';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { bootConfiguration } from '../core/globals';
import { RequestGate } from '../core/http/request-gate';
import { StoredCredentials } from '../core/stored-credentials';
import { AfterLogin } from '../core/after-login';
import { C_User } from '../core/models/user';
import { OtherTabs } from '../core/other-tabs';
import { deviceStore } from '../core/storage';
import { Texts } from '../core/texts';
import { TrackingService } from '../core/tracking/tracking.service';
import { Utils } from '../core/utils';
import { Dialogs } from '../platform/dialogs';
import type { PageName } from '../platform/page-name';
import { LoginServices } from '../session/login-services';
import { SideMenus } from '../ui/side-menus';
import { RouterService } from './router.service';
import { HistoryEntries } from './history-entries';

/** After so many milliseconds the server is taken not to have heard of the logout. */
const patience = 10_000;

/** The session may end while the customer pays. How that went, he reads all the same. */
const paymentResults: readonly PageName[] = ['CashierRequestInfoPageOk', 'CashierRequestInfoPageKo'];

/** Ends the customer's session: by his own wish, or after the server has lost it. */
@Service()
export class Logout {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #gate = inject(RequestGate);
  readonly #tabs = inject(OtherTabs);
  readonly #cookies = inject(CookiesService);
  readonly #credentials = inject(StoredCredentials);
  readonly #afterLogin = inject(AfterLogin);
  readonly #ticket = inject(TicketService);
  readonly #game = inject(RunningGame);
  readonly #gameWindow = inject(GameWindow);
  readonly #loginServices = inject(LoginServices);
  readonly #tracking = inject(TrackingService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #menus = inject(SideMenus);
  readonly #dialogs = inject(Dialogs);
  readonly #router = inject(RouterService);
  readonly #historyEntries = inject(HistoryEntries);
  #ending: Promise<void> | undefined;

  /** The customer's own wish. This device forgets him, and the server his bet slip, which it holds for the session. */
  async doLogout(): Promise<void> {
    await this.#clearSlip();
    this.#credentials.username = this.#credentials.encryptedPassword = '';
    ['slot_tournaments', 'slot_tournament_selected'].forEach((key) => deviceStore.remove(key));
    this.#events.publish('videoplayer:close');
    await this.end();
  }

  /** What every end of a session has in common, also of one that the server has lost. */
  end(): Promise<void> {
    this.#ending ??= this.#end().finally(() => (this.#ending = undefined));
    return this.#ending;
  }

  /**
   * Tells the server of a logout that it has not heard of, before the next start goes on with that session. Answers
   * whether the customer has left it for good.
   */
  async makeUp(): Promise<boolean> {
    return !this.#credentials.isLogoutPending || this.#tellServer();
  }

  async #end(): Promise<void> {
    this.#menus.close('right');
    await this.#gate.opened();
    await this.#game.end();
    // Selections may wait for the customer's return. What he has bet is nobody else's business.
    if (!this.#ticket.ticket().isOpen) await this.#clearSlip();
    void this.#dialogs.closeAll(paymentResults);
    const ended = this.#globalVars.user.logged ? this.#endSession() : Promise.resolve();
    // The home page is built anew, for what it shows belongs to the session: it asks once that has ended. So does a
    // new login, which a late logout would end.
    this.#gate.closeUntil(ended);
    if (!this.#globalVars.user.logged) await this.#router.gotoPage('HomePage');
    await ended;
    this.#events.publish('user:refreshToken');
    this.#events.publish('badges:refresh');
  }

  /** Whether or not that works, the customer leaves. */
  async #clearSlip(): Promise<void> {
    await firstValueFrom(this.#ticket.send(clearOrder(), noop)).catch(noop);
  }

  /** The next customer at this device starts from nothing. Ends when the server has answered. */
  async #endSession(): Promise<void> {
    const { licenseType } = this.#globalVars;
    const { LICENSE_TYPE } = bootConfiguration();
    Object.assign(this.#globalVars, {
      user: new C_User(false),
      cuotaAccept: '2',
      licenseType: LICENSE_TYPE,
    });
    if (licenseType !== LICENSE_TYPE) this.#events.publish('user:licenseChange');
    this.#afterLogin.clear();
    this.#historyEntries.forgetPrivate();
    // A game that was pressed before the logout may have opened meanwhile.
    this.#gameWindow.close();
    this.#cookies.removeCookie(CookieNames.TolvanUser);
    this.#tracking.clearAuthenticatedUserContext();
    this.#credentials.isLogoutPending = true;
    if (!(await this.#tellServer())) void this.#utils.showError(this.#texts.of('m_menu_serverFail'));
    if (!this.#globalVars.user.logged) this.#tabs.send('session:changed', '');
    void this.#game.askToCloseWindows();
    this.#ticket.read();
  }

  async #tellServer(): Promise<boolean> {
    const answer = this.#loginServices.current.logout().pipe(timeout(patience));
    const isTold = await firstValueFrom(answer).then(
      () => true,
      () => false,
    );
    if (isTold) this.#credentials.isLogoutPending = false;
    return isTold;
  }
}
