import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { GlobalVars } from '../frame/global-vars';
import { LogService } from '../frame/log.service';
import { Utils } from '../frame/utils.service';
import { DialogOptions, Dialogs, OpenDialog } from '../platform/dialogs';
import { Page, PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { PageStack } from '../platform/page-stack';
import { pageOf, RouteEntry, routes, targetOf } from './routes';
import { Visits } from './visits';

/** Opens pages by name, and keeps the shared state true to what is shown. */
@Service()
export class RouterService {
  readonly #globalVars = inject(GlobalVars);
  readonly #location = inject(Location);
  readonly #log = inject(LogService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  readonly #stack = inject(PageStack);
  readonly #dialogs = inject(Dialogs);
  readonly #visits = inject(Visits);
  readonly #routes = routes.filter(
    ({ licence = this.#globalVars.licenseType }) => licence === this.#globalVars.licenseType,
  );
  #shown: Page | undefined;
  readonly #shownBefore = new WeakSet<Page>();
  #firstPage: Promise<boolean> | undefined;

  constructor() {
    this.#stack.entering.subscribe(() => this.#announce());
    this.#dialogs.changes.subscribe(() => this.#announce());
  }

  /** The first route of that name, or that opens the page of that name. */
  findComponent(key: string): RouteEntry | undefined {
    return this.#routes.find((route) => route.name === key || pageOf(route) === key);
  }

  /** Makes a page the root of the stack, or pushes it. Answers whether it is shown. */
  async gotoPage(key: string, params?: PageParams, mode?: 'push'): Promise<boolean> {
    const route = this.findComponent(key);
    if (!route) {
      console.log('falta-pagina:--->', key);
      return false;
    }
    this.#globalVars.navigationDestinyPage = pageOf(route);
    return this.openPage(pageOf(route), params, mode);
  }

  /** As `gotoPage`, also for pages that have no route. */
  openPage(page: PageName, params?: PageParams, mode?: 'push', animated = false): Promise<boolean> {
    const target = targetOf(page);
    if (mode === 'push') return this.#attempt(this.#stack.push(target, params, { animated }));
    const step = this.#attempt(this.#stack.setRoot(target, params));
    this.#firstPage ??= step;
    return step;
  }

  /** Puts the home page in place of the loading page, unless another page has taken it or is about to. */
  async leaveLoadingPage(): Promise<void> {
    await this.#firstPage;
    if (this.isLoading()) await this.gotoPage('HomePage');
  }

  /** Builds the page on top of the stack anew. */
  async reopen(): Promise<void> {
    const page = this.#stack.top();
    if (page && !this.isLoading()) await this.openPage(page.name, page.params);
  }

  isLoading(): boolean {
    return this.#stack.pages()[0]?.name === 'LoadingPage';
  }

  popTo(page: Page): Promise<boolean> {
    this.#globalVars.navigationDestinyPage = page.name;
    return this.#attempt(this.#stack.popTo(page));
  }

  openDialog(page: PageName, params?: PageParams, options?: DialogOptions): Promise<OpenDialog> {
    const opened = this.#dialogs.open(targetOf(page), params, options);
    opened.catch((failure) => this.#tellFailure(failure));
    return opened;
  }

  /** The word that stands for a page in the address; some pages have none. */
  addressOf(page: Page): string | undefined {
    const own = this.#routes.filter((route) => pageOf(route) === page.name);
    const item = page.params['item'] as PageParams | undefined;
    const gameType = page.params['gameType'] ?? item?.['gameType'];
    const best =
      own.find(({ name }) => name === page.name) ??
      own.find((route) => gameType && route.gameType === gameType) ??
      own[0];
    return best?.name;
  }

  /** The page the customer is on: a dialog's, when it has an address, else that on top of the stack. */
  current(): Page | undefined {
    return this.#dialogs.pages().findLast((page) => this.addressOf(page)) ?? this.#stack.top();
  }

  /** Names the page shown in the address again, after a step away from it was refused. */
  restoreAddress(): void {
    const page = this.current();
    if (!page) return;
    this.#globalVars.changePage(page.name, this.addressOf(page));
    this.#visits.record(page);
  }

  #announce(): void {
    const page = this.current();
    const address = page && this.addressOf(page);
    if (!address || page === this.#shown) return;
    this.#shown = page;
    // While the application loads, the address names the page that the customer came for.
    if (this.isLoading()) {
      this.#globalVars.currentPage = page.name;
    } else {
      // What covered this page is closed, and a step back must not open it again.
      if (this.#shownBefore.has(page)) this.#location.replaceState(`/${address}`);
      this.#shownBefore.add(page);
      this.#globalVars.changePage(page.name, address === page.name ? undefined : address);
      this.#visits.record(page);
    }
  }

  async #attempt(step: Promise<boolean>): Promise<boolean> {
    try {
      return await step;
    } catch (failure) {
      this.#tellFailure(failure);
      return false;
    }
  }

  /** Browsers don't ask again for a file that was out of reach, until the application starts anew. */
  #tellFailure(failure: unknown): void {
    this.#log.error('page not opened', String(failure));
    void this.#utils.showError(this.#texts.instant('m_menu_serverFail'), () => {
      if (navigator.onLine) location.reload();
    });
  }
}
