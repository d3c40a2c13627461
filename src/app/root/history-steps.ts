import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { Alerts } from '../platform/alerts';
import { Dialogs } from '../platform/dialogs';
import { NativePlatform } from '../platform/native-platform';
import { PageStack } from '../platform/page-stack';
import { Overlays } from './overlays';
import { DeepLinks } from './deep-links';
import { RouterService } from './router.service';
import { ShownPage } from './shown-page';
import { HistoryEntries } from './history-entries';

/** Follows the customer's steps through the browser's history, and addresses typed by hand. */
@Service()
export class HistorySteps {
  readonly #location = inject(Location);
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
  #taken: Promise<void> = Promise.resolve();

  follow(): void {
    this.#historyEntries.begin();
    this.#location.subscribe(({ type, state }) => {
      // Browsers report a step to another "#" address twice.
      if (type === 'popstate' && !this.#historyEntries.arrive()) this.#followAddress(state);
    });
    // The shell with plugins leaves the back key of the phone to the application.
    document.addEventListener('backbutton', () => {
      if (!this.#alerts.isOpen() || this.#alerts.dismissButton()) this.#location.back();
    });
  }

  #followAddress(state: unknown): void {
    const [name, query] = this.#deepLinks.address();
    const typed = name && !state;
    // The start opens it as soon as it knows who the customer is.
    if (typed && this.#router.isStarting()) return;
    if (!typed && this.#overlays.closeTop()) return this.#shownPage.restoreAddress();
    this.#take(async () => {
      if (!name) return this.#leave();
      await this.#dialogs.closeForPage();
      const target = query ? `${name}?${query}` : name;
      await (this.#deepLinks.reopen() ?? this.#deepLinks.tryToGoPage(target));
      return true;
    });
  }

  /**
   * The customer may step faster than pages open. Then only his last step counts, and the address waits for it.
   * A step answers whether the customer is still here.
   */
  #take(step: () => Promise<boolean>): void {
    this.#latest = step;
    this.#shownPage.isBehind = true;
    this.#taken = this.#taken.then(async () => {
      const stays = step === this.#latest && (await step().catch(() => true));
      if (step !== this.#latest) return;
      if (stays) this.#shownPage.arrive();
      else this.#shownPage.isBehind = false;
    });
  }

  async #leave(): Promise<boolean> {
    if (this.#platform.isPluginShell) {
      // The phone's back key never closes the application: from a page that a link has opened it leads home.
      if (this.#stack.top()?.name !== 'HomePage') {
        this.#historyEntries.go('HomePage');
        await this.#deepLinks.tryToGoPage('HomePage');
      }
      return true;
    }
    if (!(await this.#stack.mayLeaveFor('HomePage'))) return true;
    this.#location.back();
    // Where nothing lies before, the customer is still here.
    addEventListener('pointerdown', () => this.#shownPage.restoreAddress(), { once: true, capture: true });
    return false;
  }
}
