import { inject, Service } from '@angular/core';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { LicenseType } from '../core/licence';
import { LogService } from '../core/log.service';
import { Texts } from '../core/texts';
import { Utils } from '../core/utils';
import { DialogOptions, Dialogs, OpenDialog } from '../platform/dialogs';
import type { Page, PageParams, PageTarget } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { PageStack } from '../platform/page-stack';
import { pageOf, RouteEntry, routes } from '../platform/route-table';
import { isPageWithoutRoute, targetOf } from './page-components';

/**
 * The result of opening a page. "refused": the current page did not let the customer leave. "unknown": there is no such
 * page. "failed": the files of the page could not be loaded.
 */
export type OpenResult = 'shown' | 'refused' | 'unknown' | 'failed';

/** Opens pages by name. */
@Service()
export class RouterService {
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #log = inject(LogService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #stack = inject(PageStack);
  readonly #dialogs = inject(Dialogs);
  readonly #routes = routes.filter(
    ({ licence }) => !licence || LicenseType[licence] === this.#globalVars.licence.type,
  );
  #firstPage: Promise<OpenResult> | undefined;

  /** Finds a route by its own name or by the name of its page. */
  findComponent(key: string): RouteEntry | undefined {
    return this.#routes.find((route) => route.name === key || pageOf(route) === key);
  }

  /** Makes a page the root of the stack, or pushes it. */
  async gotoPage(key: string, params?: PageParams, mode?: 'push'): Promise<OpenResult> {
    const route = this.findComponent(key);
    const page = route ? pageOf(route) : isPageWithoutRoute(key) ? key : undefined;
    if (!page) {
      console.log('falta-pagina:--->', key);
      return 'unknown';
    }
    return this.openPage(page, params, mode);
  }

  /** Opens a page like `gotoPage`, even if it has no route. */
  openPage(page: PageName, params?: PageParams, mode?: 'push', animated = false): Promise<OpenResult> {
    const target = this.#targetOf(page);
    if (mode === 'push') return this.#resultOf(this.#stack.push(target, params, { animated }));
    const opening = this.#resultOf(this.#stack.setRoot(target, params));
    this.#firstPage ??= opening;
    return opening;
  }

  popTo(page: Page): Promise<OpenResult> {
    return this.#resultOf(this.#stack.popTo(page));
  }

  openDialog(page: PageName, params?: PageParams, options?: DialogOptions): Promise<OpenDialog> {
    const opened = this.#dialogs.open(this.#targetOf(page), params, options);
    opened.catch((failure) => void this.#showFailure(failure));
    return opened;
  }

  /** True until the start has opened the first page. */
  isStarting(): boolean {
    return !this.#firstPage;
  }

  isLoading(): boolean {
    return this.#stack.pages()[0]?.name === 'LoadingPage';
  }

  /** Replaces the loading page with the home page, unless another page has replaced it or is being opened. */
  async leaveLoadingPage(): Promise<void> {
    await this.#firstPage;
    if (this.isLoading()) await this.gotoPage('HomePage');
  }

  /** Shows the loading indicator while the files of a page are loading. */
  #targetOf(page: PageName): PageTarget {
    const { name, load } = targetOf(page);
    const loadVisibly: PageTarget['load'] = () => {
      this.#events.publish('loading:start');
      return load().finally(() => this.#events.publish('loading:finish'));
    };
    return { name, load: loadVisibly };
  }

  async #resultOf(navigation: Promise<boolean>): Promise<OpenResult> {
    try {
      return (await navigation) ? 'shown' : 'refused';
    } catch (failure) {
      void this.#showFailure(failure);
      return 'failed';
    }
  }

  /** Browsers do not request a module again after it has failed to load, so the application is reloaded. */
  async #showFailure(failure: unknown): Promise<void> {
    this.#log.error('page not opened', String(failure));
    const isRead = await this.#utils.showError(this.#texts.of('m_menu_serverFail'));
    if (isRead && navigator.onLine) location.reload();
  }
}
