import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { Dialogs } from '../platform/dialogs';
import { PageStack } from '../platform/page-stack';
import { SideMenus } from '../ui/side-menus';
import { DeepLinks } from './deep-links';
import { Opening, RouterService } from './router.service';
import { addressOf } from './routes';
import { ShownPage } from './shown-page';
import { Visits } from './visits';

/** Follows the customer's steps through the browser's history, and addresses typed by hand. */
@Service()
export class HistorySteps {
  readonly #globalVars = inject(GlobalVars);
  readonly #location = inject(Location);
  readonly #stack = inject(PageStack);
  readonly #dialogs = inject(Dialogs);
  readonly #menus = inject(SideMenus);
  readonly #visits = inject(Visits);
  readonly #router = inject(RouterService);
  readonly #shownPage = inject(ShownPage);
  readonly #deepLinks = inject(DeepLinks);

  follow(): void {
    this.#putAddressBeneath();
    this.#location.subscribe(({ type, state }) => {
      // Browsers report a step to another "#" address twice.
      if (type === 'popstate') void this.#followAddress(state);
    });
  }

  /** An empty address stands before that of the first page, so that a step back can take away what covers that page. */
  #putAddressBeneath(): void {
    const address = this.#location.path();
    if (!address || this.#location.getState()) return;
    this.#location.replaceState('');
    this.#location.go(address);
  }

  async #followAddress(state: unknown): Promise<void> {
    const [name] = this.#deepLinks.address();
    const typed = name && !state;
    if (!typed && this.#uncover()) return this.#shownPage.restoreAddress();
    if (!name) return this.#location.back();
    await this.#dialogs.closeAll();
    if (name === this.#globalVars.currentPage) return;
    const opening = await (this.#reopen(name, state) ?? this.#deepLinks.tryToGoPage(name));
    if (opening !== 'shown') this.#shownPage.restoreAddress();
  }

  /** What covers the page without an address of its own, such as the login, is all that a step back takes away. */
  #uncover(): boolean {
    const drawer = this.#menus.drawer();
    if (drawer) {
      this.#menus.close(drawer);
      return true;
    }
    const dialog = this.#dialogs.pages().at(-1);
    if (!dialog || addressOf(dialog)) return false;
    void dialog.close();
    return true;
  }

  /** A step through the history leads to the page as it was, unless it is still on the stack or now private. */
  #reopen(name: string, state: unknown): Promise<Opening> | undefined {
    const visit = this.#visits.find(state);
    const route = this.#router.findComponent(name);
    const closed = route?.private && !this.#globalVars.user.logged;
    const kept = this.#stack.pages().some((page) => page.name === visit?.name);
    if (!visit || !route || route.over || closed || kept) return undefined;
    return this.#router.openPage(visit.name, visit.params);
  }
}
