import { inject, Service } from '@angular/core';
import { GlobalVars } from '../../frame/global-vars';
import { LoginWish } from '../../frame/login-wish';
import { checkCanSendTolvan } from '../../frame/operations/card';
import { Questions } from '../../frame/questions';
import { UserService } from '../../frame/user.service';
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
  readonly #wish = inject(LoginWish);
  readonly #router = inject(RouterService);
  readonly #modalPages = inject(ModalPages);
  readonly #userService = inject(UserService);
  readonly #questions = inject(Questions);

  open({ page, params, forEveryone }: MenuTarget): void {
    if (!forEveryone && !this.#globalVars.user.logged) {
      this.#menus.closeDrawer('right');
      this.#access.login();
      this.#wish.keep(page, params);
    } else if (page === 'CardLinkPage') {
      this.#linkCard();
    } else {
      this.#menus.closeDrawer('right');
      this.#modalPages.open(page, params);
    }
  }

  /** Cards are for customers whose identity and residence are verified. */
  #linkCard(): void {
    const verifyFirst = async () => {
      this.#menus.closeDrawer('right');
      const [header, message, ok, cancel] = ['tFail', 'associateCard', 'check', 'tCancel'].map((key) =>
        this.#questions.text(key),
      );
      if (await this.#questions.ask({ header, message, ok, cancel }))
        await this.#router.gotoPage('DocumentVerificationPage');
    };
    const { gNav } = this.#globalVars;
    const page = gNav.top();
    this.#userService.send(checkCanSendTolvan()).subscribe({
      next: (reply) => {
        // Who has gone elsewhere meanwhile is left alone.
        if (gNav.top() !== page) return;
        if (reply?.success !== false) return void verifyFirst();
        this.#menus.closeDrawer('right');
        void this.#router.gotoPage('CardLinkPage');
      },
      error: () => void (gNav.top() === page && verifyFirst()),
    });
  }
}
