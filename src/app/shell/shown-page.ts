import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { Dialogs } from '../platform/dialogs';
import { isSame, Page } from '../platform/page';
import { PageStack } from '../platform/page-stack';
import { RouterService } from './router.service';
import { addressOf } from './routes';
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

  constructor() {
    this.#stack.entering.subscribe(() => this.#follow());
    this.#dialogs.changes.subscribe(() => this.#follow());
  }

  /** The page the customer is on: a dialog's, when it has an address, else that on top of the stack. */
  current(): Page | undefined {
    return this.#dialogs.pages().findLast(addressOf) ?? this.#stack.top();
  }

  /** Names the page in the address again, after a step away from it came to nothing. */
  restoreAddress(): void {
    const page = this.current();
    if (!page) return;
    this.#globalVars.changePage(page.name, addressOf(page));
    this.#visits.record(page);
  }

  #follow(): void {
    const page = this.current();
    const address = page && addressOf(page);
    if (!address || page === this.#latest) return;
    this.#latest = page;
    // While the application loads, the address names the page that the customer came for.
    if (this.#router.isLoading()) {
      this.#globalVars.currentPage = page.name;
      return;
    }
    // What covered this page is closed, and a step back must not open it again.
    if (this.#shownBefore.has(page)) this.#location.replaceState(`/${address}`);
    // The step back leads from one league to the one before, though their pages share an address.
    else if (this.#isAnother(page)) this.#location.go(`/${address}`);
    this.#shownBefore.add(page);
    this.#globalVars.changePage(page.name, address);
    this.#visits.record(page);
  }

  #isAnother({ name, params }: Page): boolean {
    const visit = this.#visits.find(this.#location.getState());
    return visit?.name === name && !isSame(visit.params, params);
  }
}
