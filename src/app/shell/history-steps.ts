import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { Alerts } from '../platform/alerts';
import { Dialogs } from '../platform/dialogs';
import { NativePlatform } from '../platform/native-platform';
import { PageStack } from '../platform/page-stack';
import { Covers } from './covers';
import { DeepLinks } from './deep-links';
import { Opening, RouterService } from './router.service';
import { ShownPage } from './shown-page';
import { Visits } from './visits';

/** Follows the customer's steps through the browser's history, and addresses typed by hand. */
@Service()
export class HistorySteps {
  readonly #globalVars = inject(GlobalVars);
  readonly #location = inject(Location);
  readonly #stack = inject(PageStack);
  readonly #dialogs = inject(Dialogs);
  readonly #platform = inject(NativePlatform);
  readonly #alerts = inject(Alerts);
  readonly #covers = inject(Covers);
  readonly #visits = inject(Visits);
  readonly #router = inject(RouterService);
  readonly #shownPage = inject(ShownPage);
  readonly #deepLinks = inject(DeepLinks);

  #latest: unknown;
  #taken: Promise<void> = Promise.resolve();

  follow(): void {
    this.#putAddressBeneath();
    this.#location.subscribe(({ type, state }) => {
      // Browsers report a step to another "#" address twice.
      if (type === 'popstate') this.#followAddress(state);
    });
    // The shell with plugins leaves the back key of the phone to the application.
    document.addEventListener('backbutton', () => {
      if (!this.#alerts.isOpen() || this.#alerts.wayBack()) this.#location.back();
    });
  }

  /** An empty address stands before that of the first page, so that a step back can take away what covers that page. */
  #putAddressBeneath(): void {
    const address = this.#location.path();
    if (!address || this.#location.getState()) return;
    this.#location.replaceState('');
    this.#location.go(address);
  }

  #followAddress(state: unknown): void {
    const [name, query] = this.#deepLinks.address();
    const typed = name && !state;
    // The start opens it as soon as it knows who the customer is.
    if (typed && this.#router.isStarting()) return;
    if (!typed && this.#covers.closeTop()) return this.#shownPage.restoreAddress();
    this.#take(async () => {
      if (!name) return this.#leave();
      await this.#dialogs.closeAll();
      const target = query ? `${name}?${query}` : name;
      await (this.#reopen(name, state) ?? this.#deepLinks.tryToGoPage(target));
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
      this.#shownPage.isBehind = false;
      if (stays) this.#shownPage.restoreAddress();
    });
  }

  #leave(): boolean {
    if (!this.#platform.isPluginShell) {
      this.#location.back();
      return false;
    }
    this.#platform.exitApplication();
    // The customer may come back to it.
    return true;
  }

  /** A step through the history leads to the page as it was, unless that has become private. */
  #reopen(name: string, state: unknown): Promise<Opening> | undefined {
    const visit = this.#visits.find(state);
    const route = this.#router.findComponent(name);
    const closed = route?.private && !this.#globalVars.user.logged;
    if (!visit || !route || route.over || closed) return undefined;
    const kept = this.#stack.pages().find(({ params }) => params === visit.params);
    return kept ? this.#router.popTo(kept) : this.#router.openPage(visit.name, visit.params);
  }
}
