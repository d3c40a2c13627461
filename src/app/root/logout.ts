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
import { settled } from '../core/http/with-fallback';
import { StoredCredentials } from '../core/stored-credentials';
import { AfterLogin } from '../core/after-login';
import { C_User } from '../core/models/user';
import { OtherTabs } from '../core/other-tabs';
import { Prompts } from '../core/prompts';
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

/** The time after which a logout without a reply counts as not received by the server. */
const requestTimeoutMs = 10_000;

/** These dialogs stay open, so that the customer sees the result of a payment when the session ends during it. */
const paymentResults: readonly PageName[] = ['CashierRequestInfoPageOk', 'CashierRequestInfoPageKo'];

/** Ends the customer's session, at the customer's request or because the server has ended it. */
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
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #menus = inject(SideMenus);
  readonly #dialogs = inject(Dialogs);
  readonly #router = inject(RouterService);
  readonly #historyEntries = inject(HistoryEntries);
  #ending: Promise<void> | undefined;

  /** The customer's own logout. Also deletes the stored credentials, and the bet slip that the server holds. */
  async doLogout(): Promise<void> {
    // First, so that a reload during the following requests does not resume the session.
    this.#credentials.isLogoutPending = true;
    this.#credentials.username = this.#credentials.encryptedPassword = '';
    ['slot_tournaments', 'slot_tournament_selected'].forEach((key) => deviceStore.remove(key));
    await this.#clearSlip();
    this.#events.publish('videoplayer:close');
    await this.end();
  }

  /** The steps of every logout, also of one that the server has caused. */
  end(): Promise<void> {
    this.#ending ??= this.#runSteps().finally(() => (this.#ending = undefined));
    return this.#ending;
  }

  /**
   * Sends the last logout again if the server has not confirmed it, so that the start does not resume that session.
   * Returns false if the server still does not confirm it.
   */
  async sendPendingLogout(): Promise<boolean> {
    return !this.#credentials.isLogoutPending || this.#requestLogout();
  }

  async #runSteps(): Promise<void> {
    this.#menus.close('right');
    await this.#gate.opened();
    await this.#game.end();
    // Selections are kept for the customer's return, but the next user of the device must not see a placed bet.
    if (!this.#ticket.ticket().isOpen) await this.#clearSlip();
    void this.#dialogs.closeAll(paymentResults);
    const ended = this.#globalVars.user.logged ? this.#endSession() : Promise.resolve();
    // The home page is created again, since its content depends on the session. Its requests wait until the session has
    // ended. A new login also waits, because the logout could otherwise end the new session.
    this.#gate.closeUntil(ended);
    if (!this.#globalVars.user.logged) await this.#router.gotoPage('HomePage');
    await ended;
    this.#events.publish('user:refreshToken');
    this.#events.publish('badges:refresh');
  }

  /** Neither a failure nor a slow server stops the logout. */
  async #clearSlip(): Promise<void> {
    await settled(this.#ticket.send(clearOrder(), noop));
  }

  /** Resets the customer's state, and resolves when the server has replied to the logout. */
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
    this.#historyEntries.removePrivatePages();
    // A game that was started before the logout may have opened meanwhile.
    this.#gameWindow.close();
    this.#cookies.removeCookie(CookieNames.TolvanUser);
    this.#tracking.clearAuthenticatedUserContext();
    this.#credentials.isLogoutPending = true;
    if (!(await this.#requestLogout())) this.#showFailure();
    if (!this.#globalVars.user.logged) this.#tabs.send('session:changed', '');
    void this.#game.askToCloseWindows();
    this.#ticket.reload();
  }

  #showFailure(): void {
    // `showError` skips its message while another one is open, which may be about the same failure.
    if (this.#game.isSummaryOpen) void this.#prompts.inform('Error', 'm_menu_serverFail');
    else void this.#utils.showError(this.#texts.of('m_menu_serverFail'));
  }

  async #requestLogout(): Promise<boolean> {
    const request = this.#loginServices.current.logout().pipe(timeout(requestTimeoutMs));
    const isConfirmed = await firstValueFrom(request).then(
      () => true,
      () => false,
    );
    if (isConfirmed) this.#credentials.isLogoutPending = false;
    return isConfirmed;
  }
}
