import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { GlobalVars } from '../../frame/global-vars';
import { checkCanSendTolvan } from '../../frame/operations/card';
import { UserService } from '../../frame/user.service';
import { Utils } from '../../frame/utils.service';
import { SideMenus } from '../../ui/side-menus';
import { Access } from '../access';
import { ModalPages } from '../modal-pages';
import { RouterService } from '../router.service';
import type { MenuTarget } from './menu-groups';

/** Opens what the customer chose in the user menu, after the login where it needs one. */
@Service()
export class MenuTargetService {
  readonly #globalVars = inject(GlobalVars);
  readonly #menus = inject(SideMenus);
  readonly #access = inject(Access);
  readonly #router = inject(RouterService);
  readonly #modalPages = inject(ModalPages);
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);

  open({ page, params, forEveryone }: MenuTarget): void {
    if (!forEveryone && !this.#globalVars.user.logged) {
      this.#menus.closeDrawer('right');
      this.#access.login();
      this.#globalVars.setAfterLogin(page, params);
    } else if (page === 'CardLinkPage') {
      this.#linkCard();
    } else {
      this.#menus.closeDrawer('right');
      const route = this.#router.findComponent(page);
      if (route?.over) this.#modalPages.openRoute(route, params);
      else void this.#router.gotoPage(page);
    }
  }

  /** Cards are for customers whose identity and residence are verified. */
  #linkCard(): void {
    const verifyFirst = () => {
      this.#menus.closeDrawer('right');
      const text = (key: string): string => this.#texts.instant(key);
      const verify = () => setTimeout(() => void this.#router.gotoPage('DocumentVerificationPage'), 800);
      void this.#utils.confirm(
        text('tFail'),
        text('associateCard'),
        text('tCancel'),
        undefined,
        text('check'),
        verify,
      );
    };
    this.#userService.send(checkCanSendTolvan()).subscribe({
      next: (reply) => {
        if (reply?.success !== false) return verifyFirst();
        this.#menus.closeDrawer('right');
        void this.#router.gotoPage('CardLinkPage');
      },
      error: verifyFirst,
    });
  }
}
