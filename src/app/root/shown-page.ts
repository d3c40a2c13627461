import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { Dialogs } from '../platform/dialogs';
import { isSame, Page } from '../platform/page';
import { PageStack } from '../platform/page-stack';
import { addressOf } from '../platform/route-table';
import { RouterService } from './router.service';
import { HistoryEntries } from './history-entries';

/** Keeps the address and the shared state true to the page that the customer is on. */
@Service()
export class ShownPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #stack = inject(PageStack);
  readonly #dialogs = inject(Dialogs);
  readonly #router = inject(RouterService);
  readonly #historyEntries = inject(HistoryEntries);
  #latest: Page | undefined;

  /** The customer steps through the history, and the page that the address names is yet to open. */
  isBehind = false;

  constructor() {
    this.#stack.entering.subscribe(() => this.#follow());
    this.#dialogs.changes.subscribe(() => this.#follow());
  }

  /** The page the customer is on: a dialog's, when it has an address, else that on top of the stack. */
  current(): Page | undefined {
    return this.#dialogs.pages().findLast(addressOf) ?? this.#stack.top();
  }

  /**
   * Names the page in the address again, wherever steps through the history have led that. A page without an address
   * goes by that of the page before.
   */
  restoreAddress(): void {
    const [page, address] = this.#named();
    if (page && !this.isBehind)
      this.#historyEntries.show(page, address, this.#historyEntries.isNamed(address));
  }

  /** A step of the customer's has ended. */
  arrive(): void {
    this.isBehind = false;
    const [page, address] = this.#named();
    if (page) this.#historyEntries.settle(page, address);
  }

  #named(): [page: Page, address: string] | [undefined, string] {
    const page = [this.current(), this.#latest].find((shown) => shown && addressOf(shown));
    return [page, (page && addressOf(page)) ?? ''];
  }

  #follow(): void {
    const page = this.current();
    const address = page && addressOf(page);
    if (!address || page === this.#latest) return;
    const isDone = this.#latest?.isDone === true;
    this.#latest = page;
    // While the application loads, the address names the page that the customer came for.
    if (this.#router.isLoading()) {
      this.#globalVars.currentPage = page.name;
      return;
    }
    this.#globalVars.changePage(page.name, address);
    if (!this.isBehind) this.#historyEntries.show(page, address, isDone || this.#isThere(page, address));
  }

  /** Leagues share an address, and yet a step back leads from one to the one before. */
  #isThere({ name, trustedParams: params }: Page, address: string): boolean {
    const visit = this.#historyEntries.present();
    const isAnother = visit?.name === name && !isSame(visit.params, params);
    return !isAnother && this.#historyEntries.isNamed(address);
  }
}
