import { inject, Service } from '@angular/core';
import { TicketFacade } from '../betslip/ticket.facade';
import { GlobalVars } from '../core/global-vars';
import { isSignUp, LicenseType } from '../core/licence';
import { AfterLogin } from '../core/after-login';
import { TrackingService } from '../core/tracking/tracking.service';
import { Dialogs, replacedByPage, type DialogOptions } from '../platform/dialogs';
import { mergeParams, type Page, type PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { PageStack } from '../platform/page-stack';
import { SideMenus } from '../ui/side-menus';
import { LoginOpener } from './login-opener';
import { RouterService } from './router.service';

/** Opens pages over the current one. */
@Service()
export class ModalPages {
  readonly #globalVars = inject(GlobalVars);
  readonly #menus = inject(SideMenus);
  readonly #router = inject(RouterService);
  readonly #loginOpener = inject(LoginOpener);
  readonly #afterLogin = inject(AfterLogin);
  readonly #dialogs = inject(Dialogs);
  readonly #stack = inject(PageStack);
  readonly #slip = inject(TicketFacade);
  readonly #tracking = inject(TrackingService);

  /** Opens a page over the current one or in its place, as its route defines. */
  open(page: PageName, params?: PageParams, options?: DialogOptions): void {
    if (this.#router.findComponent(page)?.dialogClass) this.openModalOrPage(page, params, options);
    else void this.#router.gotoPage(page, params);
  }

  /** Opens a dialog on desktops, and pushes the page on phones. A private page opens after the login. */
  openModalOrPage(page: PageName, params: PageParams = {}, options: DialogOptions = {}): void {
    const { isMobile, user } = this.#globalVars;
    const route = this.#router.findComponent(page);
    if (route?.private && !user.logged) {
      this.#afterLogin.set(page, params);
      this.#loginOpener.openLogin();
    } else if (this.showAgain(page, params)) {
      return;
    } else if (isMobile && !this.#router.isLoading()) {
      // Without parameters, the customer would get a second copy of the same content.
      const isOnTop = this.#stack.top()?.name === page && !Object.keys(params).length;
      if (!isOnTop) void this.#router.openPage(page, params, 'push');
    } else {
      const cssClass = route?.dialogClass ?? 'modalh800';
      void this.#openDialog(page, params, { backdropDismiss: true, cssClass, ...options });
    }
  }

  /** Brings an open page to the front, if it can show other parameters. Returns false if there is none. */
  showAgain(name: PageName, params: PageParams = {}): boolean {
    const canReopen = (page: Page) => page.name === name && page.onReopen !== undefined;
    const pushed = this.#stack.pages().find(canReopen);
    const opened = this.#dialogs.pages().find(canReopen) ?? pushed;
    if (pushed) void this.#router.popTo(pushed);
    opened?.onReopen!(mergeParams(params));
    return opened !== undefined;
  }

  /** Opens the sign-up page of the licence. */
  openRegistro(): void {
    this.#menus.closeDrawer('right');
    if (isSignUp(this.#globalVars.currentPage)) return;
    this.open(this.#globalVars.licence.signUpPage);
  }

  /** Toggles the older bet slip. Not while traders review a bet, since only the new slip shows their decision. */
  openBetSlip(): void {
    if (this.#slip.overaskActived) return;
    const opened = this.#dialogs.pages().find(({ name }) => name === 'TicketApuestas');
    this.#tracking.event(opened ? 'closeBetSlip' : 'openBetSlip', {
      second: location.hash,
      description: `${opened ? 'Cierra' : 'Abre'} ticket apuestas`,
    });
    if (opened) void opened.close();
    else void this.#router.openDialog('TicketApuestas', {}, { backdropDismiss: true, cssClass: 'modalh800' });
  }

  openCasino(): void {
    void this.#router.gotoPage('LobbyCasinoPlaygroundPage', { gameType: 'casino' });
  }

  async #openDialog(page: PageName, params: PageParams, options: DialogOptions): Promise<void> {
    const { isDesktop, licenseType, gNav } = this.#globalVars;
    try {
      const { closed } = await this.#router.openDialog(page, params, options);
      const result = await closed;
      const isInLobby = gNav.top()?.name === 'LobbyCasinoPlaygroundPage';
      if (isDesktop && licenseType === LicenseType.Mexico && result !== replacedByPage && !isInLobby)
        this.openCasino();
    } catch (failure) {
      console.error('Error in modal page', failure);
      await this.#router.gotoPage(page, params);
    }
  }
}
