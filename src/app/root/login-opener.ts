import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { isSignUp } from '../core/licence';
import { AfterLogin } from '../core/after-login';
import { NativeService } from '../core/native.service';
import { SideMenus } from '../ui/side-menus';
import { RouterService } from './router.service';

/** Opens the login from any page. */
@Service()
export class LoginOpener {
  readonly #globalVars = inject(GlobalVars);
  readonly #afterLogin = inject(AfterLogin);
  readonly #menus = inject(SideMenus);
  readonly #router = inject(RouterService);
  readonly #native = inject(NativeService);

  /** With `afterwards`, only that callback runs after the login: a page that was requested earlier is not opened. */
  openLogin(afterwards?: () => void): void {
    if (afterwards) this.#afterLogin.clear();
    this.#menus.closeDrawer('right');
    this.login(afterwards);
    if (isSignUp(this.#globalVars.currentPage)) void this.#router.gotoPage('HomePage');
  }

  login(afterwards?: () => void): void {
    this.#native.checkTouchId(afterwards);
  }
}
