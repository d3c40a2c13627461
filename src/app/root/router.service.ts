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
import { isInner, targetOf } from './page-components';

/**
 * What became of an attempt to open a page: the page in front may refuse to be left, the name may stand for no
 * page, and the files of a page may be out of reach.
 */
export type Opening = 'shown' | 'refused' | 'unknown' | 'failed';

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
    ({ licence }) => !licence || LicenseType[licence] === this.#globalVars.licenseType,
  );
  #firstPage: Promise<Opening> | undefined;

  /** The first route of that name, or that opens the page of that name. */
  findComponent(key: string): RouteEntry | undefined {
    return this.#routes.find((route) => route.name === key || pageOf(route) === key);
  }

  /** Makes a page the root of the stack, or pushes it. */
  async gotoPage(key: string, params?: PageParams, mode?: 'push'): Promise<Opening> {
    const route = this.findComponent(key);
    const page = route ? pageOf(route) : isInner(key) ? key : undefined;
    if (!page) {
      console.log('falta-pagina:--->', key);
      return 'unknown';
    }
    return this.openPage(page, params, mode);
  }

  /** As `gotoPage`, also for pages that have no route. */
  openPage(page: PageName, params?: PageParams, mode?: 'push', animated = false): Promise<Opening> {
    const target = this.#targetOf(page);
    if (mode === 'push') return this.#attempt(this.#stack.push(target, params, { animated }));
    const opening = this.#attempt(this.#stack.setRoot(target, params));
    this.#firstPage ??= opening;
    return opening;
  }

  popTo(page: Page): Promise<Opening> {
    return this.#attempt(this.#stack.popTo(page));
  }

  openDialog(page: PageName, params?: PageParams, options?: DialogOptions): Promise<OpenDialog> {
    const opened = this.#dialogs.open(this.#targetOf(page), params, options);
    opened.catch((failure) => void this.#tellFailure(failure));
    return opened;
  }

  /** Whether the start has still to open the page that the address names. */
  isStarting(): boolean {
    return !this.#firstPage;
  }

  isLoading(): boolean {
    return this.#stack.pages()[0]?.name === 'LoadingPage';
  }

  /** Puts the home page in place of the loading page, unless another page has taken it or is about to. */
  async leaveLoadingPage(): Promise<void> {
    await this.#firstPage;
    if (this.isLoading()) await this.gotoPage('HomePage');
  }

  /** Over a slow network the files of a page take a while, which the customer sees as he sees running requests. */
  #targetOf(page: PageName): PageTarget {
    const { name, load } = targetOf(page);
    const loadVisibly: PageTarget['load'] = () => {
      this.#events.publish('loading:start');
      return load().finally(() => this.#events.publish('loading:finish'));
    };
    return { name, load: loadVisibly };
  }

  async #attempt(step: Promise<boolean>): Promise<Opening> {
    try {
      return (await step) ? 'shown' : 'refused';
    } catch (failure) {
      void this.#tellFailure(failure);
      return 'failed';
    }
  }

  /** Browsers don't ask again for a file that was out of reach, until the application starts anew. */
  async #tellFailure(failure: unknown): Promise<void> {
    this.#log.error('page not opened', String(failure));
    const isRead = await this.#utils.showError(this.#texts.of('m_menu_serverFail'));
    if (isRead && navigator.onLine) location.reload();
  }
}
