import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { Dialogs } from '../platform/dialogs';
import { isDeepEqual, Page } from '../platform/page';
import { PageStack } from '../platform/page-stack';
import { routeNameOf } from '../platform/route-table';
import { RouterService } from './router.service';
import { HistoryEntries } from './history-entries';

/** Keeps the address bar and `GlobalVars.currentPage` in line with the page that the customer sees. */
@Service()
export class ShownPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #stack = inject(PageStack);
  readonly #dialogs = inject(Dialogs);
  readonly #router = inject(RouterService);
  readonly #historyEntries = inject(HistoryEntries);
  #latest: Page | undefined;

  /** True while the page of the new address is still opening, after "back", "forward" or a typed address. */
  isNavigating = false;

  constructor() {
    this.#stack.entering.subscribe(() => this.#update());
    this.#dialogs.changes.subscribe(() => this.#update());
  }

  /** The topmost dialog with an address, or else the top of the page stack. */
  current(): Page | undefined {
    return this.#dialogs.pages().findLast(routeNameOf) ?? this.#stack.top();
  }

  /**
   * Sets the address bar back to the shown page after a navigation that has not left that page. A page without an
   * address keeps the address of the page before.
   */
  restoreAddress(): void {
    const [page, address] = this.#addressedPage();
    if (page && !this.isNavigating)
      this.#historyEntries.showPage(page, address, this.#historyEntries.isAddress(address));
  }

  /** The customer's navigation has opened its page. */
  completeNavigation(): void {
    this.isNavigating = false;
    const [page, address] = this.#addressedPage();
    if (page) this.#historyEntries.completeNavigation(page, address);
  }

  #addressedPage(): [page: Page, address: string] | [undefined, string] {
    const page = [this.current(), this.#latest].find((shown) => shown && routeNameOf(shown));
    return [page, (page && routeNameOf(page)) ?? ''];
  }

  #update(): void {
    const page = this.current();
    const address = page && routeNameOf(page);
    if (!address || page === this.#latest) return;
    const isDone = this.#latest?.isDone === true;
    this.#latest = page;
    // While the loading page is shown, the address names the page that opens next, and must not change.
    if (this.#router.isLoading()) {
      this.#globalVars.currentPage = page.name;
      return;
    }
    this.#globalVars.changePage(page.name, address);
    if (!this.isNavigating)
      this.#historyEntries.showPage(page, address, isDone || this.#isCurrentEntry(page, address));
  }

  /** Whether the current entry already belongs to the page. Two leagues have the same address, but separate entries. */
  #isCurrentEntry({ name, trustedParams }: Page, address: string): boolean {
    const visit = this.#historyEntries.current();
    const isAnother = visit?.name === name && !isDeepEqual(visit.params, trustedParams);
    return !isAnother && this.#historyEntries.isAddress(address);
  }
}
