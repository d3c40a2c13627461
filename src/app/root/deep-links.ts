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
import { Opening, RouterService } from './router.service';
import { ShownPage } from './shown-page';
import { HistoryEntries } from './history-entries';

/**
 * Opens pages by their address: a route name with an optional query. It serves the address bar, push
 * notifications, banners and whoever else hands over the name of a page.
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

  /** Opens what the address names; without a name, the home page. */
  async redirectPage(): Promise<void> {
    // After a reload it opens as it was.
    const kept = this.#router.isStarting() ? this.reopen() : undefined;
    await (kept ?? this.tryToGoPage(this.address()[0] || 'HomePage'));
    await this.#router.leaveLoadingPage();
  }

  /** For those who can't know how far the application has come: it opens once it is known who the customer is. */
  open(target: string): void {
    if (this.#router.isStarting()) this.#historyEntries.go(target);
    else void this.tryToGoPage(target);
  }

  /**
   * Opens a route, with a query if the target carries one. A private page waits for the login. The answer is about
   * the page that the call leads to.
   */
  async tryToGoPage(target: string): Promise<Opening> {
    const [name, query] = (target || this.address()[0]).split('?');
    if (name === 'cookies') return this.#openCookieChoice();
    const route = this.#router.findComponent(name);
    if (!route || name === 'LoadingPage') return this.#router.gotoPage('HomePage');
    if (this.#isPointless(route)) return this.#openInstead(route);
    // A query may ask for something else than an open page shows, such as another league.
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

  /** Opens the page that the present step of the history was made for, as it was, unless it has become private. */
  reopen(): Promise<Opening> | undefined {
    const visit = this.#historyEntries.present();
    const route = visit && this.#router.findComponent(visit.name);
    if (!route || this.#isPointless(route) || (route.private && !this.#globalVars.user.logged))
      return undefined;
    const kept = this.#stack.pages().find(({ trustedParams }) => trustedParams === visit.params);
    if (kept) return this.#router.popTo(kept);
    if (visit.params['item']) this.#links.last = visit.params['item'] as PageParams;
    if (!route.over) return this.#router.openPage(visit.name, visit.params);
    this.#modalPages.openModalOrPage(visit.name, visit.params);
    return Promise.resolve('shown');
  }

  /** The pairs of a query, as they stand; without a query, those of the present address. */
  getObjectParam(query = this.address()[1]): PageParams | undefined {
    if (!query) return undefined;
    const pairs = query.split('&').map((pair) => pair.split('=', 2));
    return Object.fromEntries(pairs) as PageParams;
  }

  /** Who has an account needs no second. */
  #isPointless({ forVisitors }: RouteEntry): boolean {
    return forVisitors === true && this.#globalVars.user.logged;
  }

  async #openRoute(route: RouteEntry, params?: PageParams): Promise<Opening> {
    if (route.private && !this.#globalVars.user.logged) return this.#openAfterLogin(route, params);
    if (route.needData && !params) return this.#openInstead(route, route.instead);
    if (!route.over) return this.#router.gotoPage(route.name, params);
    if (this.#modalPages.showAgain(pageOf(route), params)) return 'shown';
    // A page that stands over others has the home page beneath it.
    if (this.#globalVars.isDesktop || this.#router.isLoading()) await this.#openInstead(route);
    this.#modalPages.openModalOrPage(pageOf(route), params);
    return 'shown';
  }

  /** The legal pages of the operator's site link to it by this short name. */
  async #openCookieChoice(): Promise<Opening> {
    this.#cookieNotice.close();
    const home = await this.#router.gotoPage('HomePage');
    this.#modalPages.openModalOrPage('CookiesConsentPage');
    return home;
  }

  /** What the link tells the page. */
  #valuesFor({ name, gameType }: RouteEntry, query?: string): PageParams | undefined {
    let params = this.getObjectParam(query || undefined);
    this.#links.last = params;
    const afterLogin = this.#router.findComponent(String(params?.['afterloginurl']));
    if (afterLogin) this.#afterLogin.set(pageOf(afterLogin));
    if (gameType) params = { ...params, ...this.#gameOfPage(), gameType };
    // The parameters of the home page are orders, such as adding a bet. They are carried out once.
    return params ?? (name === 'HomePage' ? undefined : this.#links.first);
  }

  /** A link to a lobby may name the game to start before the "#". It counts for the first page only. */
  #gameOfPage(): PageParams | undefined {
    const playgame = this.#router.isStarting() && this.getObjectParam(this.#links.ofPage)?.['playgame'];
    return playgame ? { playgame } : undefined;
  }

  /** The home page takes its place for now. */
  #openAfterLogin(route: RouteEntry, params?: PageParams): Promise<Opening> {
    this.#loginOpener.login();
    this.#afterLogin.set(pageOf(route), params);
    return this.#openInstead(route);
  }

  /** The address must not go on naming the page that does not open. */
  async #openInstead({ name }: RouteEntry, other: RouteName = 'HomePage'): Promise<Opening> {
    if (this.#historyEntries.isNamed(name)) this.#historyEntries.rename(other);
    const opened = await this.#router.gotoPage(other);
    if (opened !== 'shown') this.#shownPage.restoreAddress();
    return opened;
  }

  /** The route name and the query of the present address. */
  address(): [name: string, query?: string] {
    const [path, query] = this.#location.path().split('?');
    return [path.replace(/^\//, ''), query];
  }
}
