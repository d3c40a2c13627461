import { inject, Service } from '@angular/core';
import { firstValueFrom, noop, timeout } from 'rxjs';
import { clearOrder } from '../betslip/ticket-operations';
import { TicketService } from '../betslip/ticket.service';
import { GameWindow } from '../casino/game-window';
import { RunningGame } from '../casino/running-game';
import { CookieNames, CookiesService } from '../frame/cookies.service';
import { Events } from '../frame/events';
import { GlobalVars } from '../frame/global-vars';
import { bootConfiguration } from '../frame/globals';
import { RequestGate } from '../frame/http/request-gate';
import { KeptCredentials } from '../frame/kept-credentials';
import { LoginWish } from '../frame/login-wish';
import { C_User } from '../frame/models/user';
import { OtherTabs } from '../frame/other-tabs';
import { deviceStore } from '../frame/storage';
import { Texts } from '../frame/texts';
import { TrackingService } from '../frame/tracking/tracking.service';
import { Utils } from '../frame/utils.service';
import { Dialogs } from '../platform/dialogs';
import type { PageName } from '../platform/page-name';
import { LoginServices } from '../session/login-services';
import { SideMenus } from '../ui/side-menus';
import { RouterService } from './router.service';
import { Visits } from './visits';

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
  readonly #kept = inject(KeptCredentials);
  readonly #wish = inject(LoginWish);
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
  readonly #visits = inject(Visits);
  #ending: Promise<void> | undefined;

  /** The customer's own wish. This device forgets him, and the server his bet slip, which it holds for the session. */
  async doLogout(): Promise<void> {
    await this.#clearSlip();
    this.#kept.username = this.#kept.encryptedPassword = '';
    ['slot_tournaments', 'slot_tournament_selected'].forEach((key) => deviceStore.forget(key));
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
    return !this.#kept.owesLogout || this.#tellServer();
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
    this.#wish.forget();
    this.#visits.forgetPrivate();
    // A game that was pressed before the logout may have opened meanwhile.
    this.#gameWindow.close();
    this.#cookies.removeCookie(CookieNames.TolvanUser);
    this.#tracking.clearAuthenticatedUserContext();
    this.#kept.owesLogout = true;
    if (!(await this.#tellServer())) void this.#utils.showError(this.#texts.of('m_menu_serverFail'));
    if (!this.#globalVars.user.logged) this.#tabs.tell('session:changed', '');
    void this.#game.askToCloseWindows();
    this.#ticket.read();
  }

  async #tellServer(): Promise<boolean> {
    const answer = this.#loginServices.current.logout().pipe(timeout(patience));
    const isTold = await firstValueFrom(answer).then(
      () => true,
      () => false,
    );
    if (isTold) this.#kept.owesLogout = false;
    return isTold;
  }
}
