import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { NativeService } from '../frame/native.service';
import type { PageName } from '../platform/page-name';
import { SideMenus } from '../ui/side-menus';
import { RouterService } from './router.service';

/** The pages on which a visitor signs up. */
export const signUpPages: readonly (PageName | undefined)[] = [
  'RegistroPage',
  'RegistroMXPage',
  'RegistroCOPage',
  'RegistroPAPage',
];

/** Opens the login from wherever the customer is. */
@Service()
export class Access {
  readonly #globalVars = inject(GlobalVars);
  readonly #menus = inject(SideMenus);
  readonly #router = inject(RouterService);
  readonly #native = inject(NativeService);

  openLogin(afterwards?: () => void): void {
    this.#globalVars.afterLoginUrl = undefined;
    this.#menus.closeDrawer('right');
    this.login(afterwards);
    if (signUpPages.includes(this.#globalVars.currentPage)) void this.#router.gotoPage('HomePage');
  }

  /** Keeps the page that waits for the login. */
  login(afterwards?: () => void): void {
    this.#native.checkTouchId(afterwards);
  }
}
