import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { isSignUp } from '../frame/licence';
import { LoginWish } from '../frame/login-wish';
import { NativeService } from '../frame/native.service';
import { SideMenus } from '../ui/side-menus';
import { RouterService } from './router.service';

/** Opens the login from wherever the customer is. */
@Service()
export class Access {
  readonly #globalVars = inject(GlobalVars);
  readonly #wish = inject(LoginWish);
  readonly #menus = inject(SideMenus);
  readonly #router = inject(RouterService);
  readonly #native = inject(NativeService);

  /** With an action to go on with, that alone follows the login: a page that a link has named no longer waits. */
  openLogin(afterwards?: () => void): void {
    if (afterwards) this.#wish.forget();
    this.#menus.closeDrawer('right');
    this.login(afterwards);
    if (isSignUp(this.#globalVars.currentPage)) void this.#router.gotoPage('HomePage');
  }

  login(afterwards?: () => void): void {
    this.#native.checkTouchId(afterwards);
  }
}
