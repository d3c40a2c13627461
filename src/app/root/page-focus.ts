import { inject, Service } from '@angular/core';
import { Alerts } from '../platform/alerts';
import { Dialogs } from '../platform/dialogs';
import { focusOn, focusTitle } from '../platform/focus';
import type { Page } from '../platform/page';
import { PageStack } from '../platform/page-stack';
import { SideMenus } from '../ui/side-menus';

/**
 * Moves the focus when another page opens: to its title, so that screen readers announce the page, or after "back" to
 * the element that had the focus there.
 */
@Service()
export class PageFocus {
  readonly #stack = inject(PageStack);
  readonly #alerts = inject(Alerts);
  readonly #dialogs = inject(Dialogs);
  readonly #menus = inject(SideMenus);
  /** The element that had the focus when the customer left the page. */
  readonly #focusedBefore = new WeakMap<Page, Element>();
  #latest: Page | undefined;

  listen(): void {
    this.#stack.entering.subscribe((page) => void this.#enter(page));
  }

  async #enter(page: Page): Promise<void> {
    const before = this.#latest;
    this.#latest = page;
    // On the first page, the focus stays where the browser has set it.
    if (!before || before === page || before.name === 'LoadingPage') return;
    const focused = document.activeElement;
    if (focused?.closest('.ion-page ion-content')) this.#focusedBefore.set(before, focused);
    await this.#stack.settled();
    if (page === this.#stack.top() && !this.#isFocusInUse()) this.#focusPage(page);
  }

  /** The focus does not move while an overlay is open, the user types, or the focus is on the new page already. */
  #isFocusInUse(): boolean {
    const hasOverlay = this.#alerts.isOpen() || this.#dialogs.pages().length > 0 || this.#menus.drawer();
    const { activeElement } = document;
    const isBusy = activeElement?.matches('input, textarea, select') || activeElement?.closest('ion-content');
    return Boolean(hasOverlay || (isBusy && activeElement?.checkVisibility()));
  }

  #focusPage(page: Page): void {
    const focused = this.#focusedBefore.get(page);
    if (focused instanceof HTMLElement && focused.checkVisibility()) focusOn(focused);
    else focusTitle();
  }
}
