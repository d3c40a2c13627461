import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { LinkParams } from '../core/link-params';
import { AfterLogin } from '../core/after-login';
import { TrackingService } from '../core/tracking/tracking.service';
import type { PageParams } from '../platform/page';
import type { RouteName } from '../platform/page-name';
import { PageStack } from '../platform/page-stack';
import { pageOf, RouteEntry } from '../platform/route-table';
import { LoginOpener } from './login-opener';
import { CookieNotice } from './cookie-notice';
import { directAccess } from './direct-access';
import { ModalPages } from './modal-pages';
import { OpenResult, RouterService } from './router.service';
import { ShownPage } from './shown-page';
import { HistoryEntries } from './history-entries';

/**
 * Opens pages by their address: a route name with an optional query. Used for the address bar, push notifications,
 * banners and other sources that name a page.
 */
@Service()
export class DeepLinks {
  readonly #globalVars = inject(GlobalVars);
  readonly #location = inject(Location);
  readonly #links = inject(LinkParams);
  readonly #tracking = inject(TrackingService);
  readonly #stack = inject(PageStack);
  readonly #router = inject(RouterService);
  readonly #modalPages = inject(ModalPages);
  readonly #loginOpener = inject(LoginOpener);
  readonly #afterLogin = inject(AfterLogin);
  readonly #cookieNotice = inject(CookieNotice);
  readonly #shownPage = inject(ShownPage);
  readonly #historyEntries = inject(HistoryEntries);

  /** Opens the page that the address bar names, or the home page. */
  async redirectPage(): Promise<void> {
    // After a reload, the page is restored with its parameters.
    const restored = this.#router.isStarting() ? this.reopen() : undefined;
    await (restored ?? this.tryToGoPage(this.address()[0] || 'HomePage'));
    await this.#router.leaveLoadingPage();
  }

  /** Opens a page. During the start, the page opens after the session check. */
  open(target: string): void {
    if (this.#router.isStarting()) this.#historyEntries.add(target);
    else void this.tryToGoPage(target);
  }

  /**
   * Opens a route, with a query if the target has one. A private page opens after the login. The result is that of the
   * page that opens now.
   */
  async tryToGoPage(target: string): Promise<OpenResult> {
    const [name, query] = (target || this.address()[0]).split('?');
    if (name === 'cookies') return this.#openCookieChoice();
    const route = this.#router.findComponent(name);
    if (!route || name === 'LoadingPage') return this.#router.gotoPage('HomePage');
    if (this.#isForVisitorsOnly(route)) return this.#openFallback(route);
    // With a query, an open page is not reused: the query may name other content, such as another league.
    if (!query) {
      if (name === this.#globalVars.currentPage) return 'shown';
      const opened = this.#stack.pages().findLast((page) => page.name === name);
      if (opened) return this.#router.popTo(opened);
    }
    const item = this.#valuesFor(route, query);
    const access = item && directAccess(name, item);
    if (access) this.#tracking.view(access.name, access);
    return this.#openRoute(route, item && { item });
  }

  /** Restores the page of the current history entry, with its parameters, if the customer may still open it. */
  reopen(): Promise<OpenResult> | undefined {
    const visit = this.#historyEntries.current();
    const route = visit && this.#router.findComponent(visit.name);
    if (!route || this.#isForVisitorsOnly(route) || (route.private && !this.#globalVars.user.logged))
      return undefined;
    const opened = this.#stack.pages().find(({ trustedParams }) => trustedParams === visit.params);
    if (opened) return this.#router.popTo(opened);
    if (visit.params['item']) this.#links.last = visit.params['item'] as PageParams;
    if (!route.dialogClass) return this.#router.openPage(visit.name, visit.params);
    this.#modalPages.openModalOrPage(visit.name, visit.params);
    return Promise.resolve('shown');
  }

  /** The parameters of a query, not decoded. By default those of the current address. */
  getObjectParam(query = this.address()[1]): PageParams | undefined {
    if (!query) return undefined;
    const pairs = query.split('&').map((pair) => pair.split('=', 2));
    return Object.fromEntries(pairs) as PageParams;
  }

  /** Sign-up pages do not open for a logged-in customer. */
  #isForVisitorsOnly({ forVisitors }: RouteEntry): boolean {
    return forVisitors === true && this.#globalVars.user.logged;
  }

  async #openRoute(route: RouteEntry, params?: PageParams): Promise<OpenResult> {
    if (route.private && !this.#globalVars.user.logged) return this.#openAfterLogin(route, params);
    if (route.needData && !params) return this.#openFallback(route, route.fallback);
    if (!route.dialogClass) return this.#router.gotoPage(route.name, params);
    if (this.#modalPages.showAgain(pageOf(route), params)) return 'shown';
    // The page opens over the current one, which is then the home page.
    if (this.#globalVars.isDesktop || this.#router.isLoading()) await this.#openFallback(route);
    this.#modalPages.openModalOrPage(pageOf(route), params);
    return 'shown';
  }

  /** The legal pages of the operator's site link to the cookie settings as `#/cookies`. */
  async #openCookieChoice(): Promise<OpenResult> {
    this.#cookieNotice.close();
    const home = await this.#router.gotoPage('HomePage');
    this.#modalPages.openModalOrPage('CookiesConsentPage');
    return home;
  }

  /** The page's parameters from the link. */
  #valuesFor({ name, gameType }: RouteEntry, query?: string): PageParams | undefined {
    let params = this.getObjectParam(query || undefined);
    this.#links.last = params;
    const afterLogin = this.#router.findComponent(String(params?.['afterloginurl']));
    if (afterLogin) this.#afterLogin.set(pageOf(afterLogin));
    if (gameType) params = { ...params, ...this.#gameOfPage(), gameType };
    // The home page's parameters are commands, such as adding a bet, which must not run again.
    return params ?? (name === 'HomePage' ? undefined : this.#links.first);
  }

  /** A link to a lobby may name a game to start, in the query before the "#". Only the first page uses that query. */
  #gameOfPage(): PageParams | undefined {
    const playgame = this.#router.isStarting() && this.getObjectParam(this.#links.pageQuery)?.['playgame'];
    return playgame ? { playgame } : undefined;
  }

  /** Opens the login, with the home page behind it. */
  #openAfterLogin(route: RouteEntry, params?: PageParams): Promise<OpenResult> {
    this.#loginOpener.login();
    this.#afterLogin.set(pageOf(route), params);
    return this.#openFallback(route);
  }

  /** Opens another page in place of `name`, which must not stay in the address bar. */
  async #openFallback({ name }: RouteEntry, fallback: RouteName = 'HomePage'): Promise<OpenResult> {
    if (this.#historyEntries.isAddress(name)) this.#historyEntries.replaceAddress(fallback);
    const opened = await this.#router.gotoPage(fallback);
    if (opened !== 'shown') this.#shownPage.restoreAddress();
    return opened;
  }

  /** The route name and the query of the current address. */
  address(): [name: string, query?: string] {
    const [path, query] = this.#location.path().split('?');
    return [path.replace(/^\//, ''), query];
  }
}
