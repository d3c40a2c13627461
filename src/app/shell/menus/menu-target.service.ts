/*
 * Sends a chosen menu entry one of three ways, after closing the right drawer in every case. When
 * a visitor picks a page that needs a login, the login is asked for and the page and its params
 * are left with LoginWish. 'CardLinkPage' goes to CardOffers, and the rest open through
 * ModalPages.
 */
import { inject, Service } from '@angular/core';
import { CardOffers } from '../../card/card-offers';
import { GlobalVars } from '../../frame/global-vars';
import { LoginWish } from '../../frame/login-wish';
import { needsLogin } from '../../platform/route-table';
import { SideMenus } from '../../ui/side-menus';
import { Access } from '../access';
import { ModalPages } from '../modal-pages';
import type { MenuTarget } from './menu-groups';

/** Opens what the customer chose in the user menu, after the login where it needs one. */
@Service()
export class MenuTargetService {
  readonly #globalVars = inject(GlobalVars);
  readonly #menus = inject(SideMenus);
  readonly #access = inject(Access);
  readonly #wish = inject(LoginWish);
  readonly #modalPages = inject(ModalPages);
  readonly #cards = inject(CardOffers);

  open({ page, params }: MenuTarget): void {
    this.#menus.closeDrawer('right');
    // Tested before the page's own name, so the login comes first for 'CardLinkPage' too if
    // needsLogin holds for it.
    if (needsLogin(page) && !this.#globalVars.user.logged) {
      this.#access.login();
      this.#wish.keep(page, params);
    } else if (page === 'CardLinkPage') {
      void this.#cards.linkFromMenu();
    } else {
      this.#modalPages.open(page, params);
    }
  }
}
