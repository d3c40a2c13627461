import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { followsOtherSite } from '../core/redirect-return';
import { Alerts } from '../platform/alerts';
import { Dialogs } from '../platform/dialogs';
import { NativePlatform } from '../platform/native-platform';
import { PageStack } from '../platform/page-stack';
import { Overlays } from './overlays';
import { DeepLinks } from './deep-links';
import { RouterService } from './router.service';
import { ShownPage } from './shown-page';
import { HistoryEntries } from './history-entries';

/** Opens pages when the customer uses "back" and "forward", follows a link or types an address. */
@Service()
export class BrowserNavigation {
  readonly #location = inject(Location);
  readonly #globalVars = inject(GlobalVars);
  readonly #stack = inject(PageStack);
  readonly #dialogs = inject(Dialogs);
  readonly #platform = inject(NativePlatform);
  readonly #alerts = inject(Alerts);
  readonly #overlays = inject(Overlays);
  readonly #historyEntries = inject(HistoryEntries);
  readonly #router = inject(RouterService);
  readonly #shownPage = inject(ShownPage);
  readonly #deepLinks = inject(DeepLinks);

  #latest: unknown;
  #queue: Promise<void> = Promise.resolve();

  listen(): void {
    this.#historyEntries.insertEmptyEntry();
    this.#location.subscribe(({ type, state }) => {
      // Browsers report a change of the "#" address twice, as "popstate" and as "hashchange".
      if (type === 'popstate' && !this.#historyEntries.onNavigation()) this.#openAddress(state);
    });
    // In the shell with plugins, the application handles the phone's back button.
    document.addEventListener('backbutton', () => {
      if (!this.#alerts.isOpen() || this.#alerts.dismissButton()) this.#location.back();
    });
  }

  #openAddress(state: unknown): void {
    const [name, query] = this.#deepLinks.address();
    const isTyped = name && !state;
    // The start opens the page after the session check.
    if (isTyped && this.#router.isStarting()) return;
    if (!isTyped && this.#overlays.closeTop()) return this.#shownPage.restoreAddress();
    this.#enqueue(async () => {
      if (!name) return this.#leave();
      await this.#dialogs.closeForPage();
      const target = query ? `${name}?${query}` : name;
      await (this.#deepLinks.reopen() ?? this.#deepLinks.tryToGoPage(target));
      return true;
    });
  }

  /**
   * The customer may navigate faster than pages open. Then only the last navigation counts, and the address is updated
   * after it. `navigate` returns whether the customer is still on this site.
   */
  #enqueue(navigate: () => Promise<boolean>): void {
    this.#latest = navigate;
    this.#shownPage.isNavigating = true;
    this.#queue = this.#queue.then(async () => {
      const isHere = navigate === this.#latest && (await navigate().catch(() => true));
      if (navigate !== this.#latest) return;
      if (isHere) this.#shownPage.completeNavigation();
      else this.#shownPage.isNavigating = false;
    });
  }

  async #leave(): Promise<boolean> {
    const isAfterPayment = this.#globalVars.deviceType !== 'web' && followsOtherSite();
    if (this.#platform.isPluginShell || isAfterPayment) {
      // The phone's back button never closes the application. From a page that a link has opened, it leads home.
      if (this.#stack.top()?.name !== 'HomePage') {
        this.#historyEntries.add('HomePage');
        await this.#deepLinks.tryToGoPage('HomePage');
      }
      return true;
    }
    if (!(await this.#stack.mayLeaveFor('HomePage'))) return true;
    this.#location.back();
    // If the history has no earlier entry, the customer is still here and the address has to be restored.
    addEventListener('pointerdown', () => this.#shownPage.restoreAddress(), { once: true, capture: true });
    return false;
  }
}
