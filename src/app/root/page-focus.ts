import { inject, Service } from '@angular/core';
import { Alerts } from '../platform/alerts';
import { Dialogs } from '../platform/dialogs';
import { focusOn, focusTitle } from '../platform/focus';
import type { Page } from '../platform/page';
import { PageStack } from '../platform/page-stack';
import { SideMenus } from '../ui/side-menus';

/**
 * Takes the keyboard along to another page: to its title, so that screen readers say where the customer is, and on the
 * way back to what he had pressed there.
 */
@Service()
export class PageFocus {
  readonly #stack = inject(PageStack);
  readonly #alerts = inject(Alerts);
  readonly #dialogs = inject(Dialogs);
  readonly #menus = inject(SideMenus);
  readonly #left = new WeakMap<Page, Element>();
  #latest: Page | undefined;

  follow(): void {
    this.#stack.entering.subscribe((page) => void this.#enter(page));
  }

  async #enter(page: Page): Promise<void> {
    const before = this.#latest;
    this.#latest = page;
    // The first page begins where the browser begins.
    if (!before || before === page || before.name === 'LoadingPage') return;
    const pressed = document.activeElement;
    if (pressed?.closest('.ion-page ion-content')) this.#left.set(before, pressed);
    await this.#stack.settled();
    if (page === this.#stack.top() && !this.#isElsewhere()) this.#begin(page);
  }

  /** Who answers, types, or has begun to read the page already is left alone. */
  #isElsewhere(): boolean {
    const covered = this.#alerts.isOpen() || this.#dialogs.pages().length > 0 || this.#menus.drawer();
    const { activeElement } = document;
    const isBusy = activeElement?.matches('input, textarea, select') || activeElement?.closest('ion-content');
    return Boolean(covered || (isBusy && activeElement?.checkVisibility()));
  }

  #begin(page: Page): void {
    const pressed = this.#left.get(page);
    if (pressed instanceof HTMLElement && pressed.checkVisibility()) focusOn(pressed);
    else focusTitle();
  }
}
