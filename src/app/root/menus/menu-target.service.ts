/*
 * Closes the menu drawer and then takes one of three ways: a private page without a session leads
 * to the login and is remembered in `AfterLogin`, linking a card goes through `CardOffers`, and
 * any other page opens through `ModalPages`.
 */
import { inject, Service } from '@angular/core';
import { CardOffers } from '../../card/card-offers';
import { GlobalVars } from '../../core/global-vars';
import { AfterLogin } from '../../core/after-login';
import { needsLogin } from '../../platform/route-table';
import { SideMenus } from '../../ui/side-menus';
import { LoginOpener } from '../login-opener';
import { ModalPages } from '../modal-pages';
import type { MenuTarget } from './menu-groups';

/** Opens the page of a user menu entry, after the login if the page is private. */
@Service()
export class MenuTargetService {
  readonly #globalVars = inject(GlobalVars);
  readonly #menus = inject(SideMenus);
  readonly #loginOpener = inject(LoginOpener);
  readonly #afterLogin = inject(AfterLogin);
  readonly #modalPages = inject(ModalPages);
  readonly #cards = inject(CardOffers);

  open({ page, params }: MenuTarget): void {
    this.#menus.closeDrawer('right');
    if (needsLogin(page) && !this.#globalVars.user.logged) {
      // Calls `login` without a callback, since the page to open afterwards is handed over through
      // `AfterLogin` in the next step.
      this.#loginOpener.login();
      this.#afterLogin.set(page, params);
    } else if (page === 'CardLinkPage') {
      // The page is not opened directly, because the identity is checked with the server first and
      // the customer may be refused.
      void this.#cards.linkFromMenu();
    } else {
      this.#modalPages.open(page, params);
    }
  }
}
