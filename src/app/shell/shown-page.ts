import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { Dialogs } from '../platform/dialogs';
import { isSame, Page } from '../platform/page';
import { PageStack } from '../platform/page-stack';
import { RouterService } from './router.service';
import { addressOf } from './route-table';
import { Visits } from './visits';

/** Keeps the address and the shared state true to the page that the customer is on. */
@Service()
export class ShownPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #location = inject(Location);
  readonly #stack = inject(PageStack);
  readonly #dialogs = inject(Dialogs);
  readonly #router = inject(RouterService);
  readonly #visits = inject(Visits);
  #latest: Page | undefined;
  readonly #shownBefore = new WeakSet<Page>();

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
    const page = [this.current(), this.#latest].find((shown) => shown && addressOf(shown));
    if (page) this.#write(page, addressOf(page)!);
  }

  #follow(): void {
    const page = this.current();
    const address = page && addressOf(page);
    if (!address || page === this.#latest) return;
    const inPlace = this.#shownBefore.has(page) || this.#latest?.isDone;
    this.#latest = page;
    // While the application loads, the address names the page that the customer came for.
    if (this.#router.isLoading()) {
      this.#globalVars.currentPage = page.name;
      return;
    }
    this.#globalVars.changePage(page.name, address);
    // What covered a page that was shown before is closed, and a step back must not open it again.
    if (!this.isBehind) this.#write(page, address, inPlace || undefined);
    this.#shownBefore.add(page);
  }

  /** Another page is a step in the history; the one that a step has just led to is not. */
  #write(page: Page, address: string, inPlace = this.#isNamed(page, address)): void {
    if (inPlace) this.#location.replaceState(`/${address}`);
    else this.#location.go(`/${address}`);
    this.#visits.record(page);
  }

  /** Leagues share an address, and yet a step back leads from one to the one before. */
  #isNamed({ name, params }: Page, address: string): boolean {
    const visit = this.#visits.find(this.#location.getState());
    const isAnother = visit?.name === name && !isSame(visit.params, params);
    return !isAnother && this.#location.path().split('?')[0] === `/${address}`;
  }
}
