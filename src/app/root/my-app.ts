/*
 * Renders the application frame around one navigation element, starts the application, and offers
 * a single entry point for calls from elsewhere. The constructor publishes the component, and
 * `ngAfterViewInit` connects the page stack to the rendered element, shows the loading page and
 * then begins the start sequence. The other methods hold hardly any logic and forward to the
 * service in charge. Their names and parameters are a contract with callers outside the bundle,
 * which the compiler cannot check.
 */
import { AfterViewInit, Component, ElementRef, inject, NgZone, viewChild } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonNav } from '@ionic/angular/ion-nav';
import { GlobalVars } from '../core/global-vars';
import { NativeService } from '../core/native.service';
import type { RootScope } from '../core/root-scope';
import type { DialogOptions } from '../platform/dialogs';
import { nextTask } from '../platform/next-task';
import type { PageParams } from '../platform/page';
import type { PageName, RouteName } from '../platform/page-name';
import { PageStack } from '../platform/page-stack';
import { BalancesService } from '../core/balances.service';
import { LoginOpener } from './login-opener';
import { CardPayments } from './card-payments';
import { CookieNotice } from './cookie-notice';
import { DeepLinks } from './deep-links';
import { BrowserNavigation } from './browser-navigation';
import { RootLayout } from './layout/root-layout';
import { Logout } from './logout';
import { ModalPages } from './modal-pages';
import { NativeLogins } from './native-logins';
import { targetOf } from './page-components';
import { PageFocus } from './page-focus';
import { RouterService } from './router.service';
import { ShellApi } from './shell-api';
import { Start } from './start';

/**
 * The root component. Its public methods are called by the rest of the application, the native shells and the scripts
 * of the hosting page.
 */
@Component({
  selector: 'my-app',
  imports: [IonApp, IonNav, RootLayout],
  template: `
    <ion-app>
      <root-layout><ion-nav #nav id="nav" [swipeGesture]="false" /></root-layout>
    </ion-app>
  `,
})
export class MyApp implements RootScope, AfterViewInit {
  /** Read by the tracking library of the hosting page. */
  readonly globalVars = inject(GlobalVars);
  readonly #stack = inject(PageStack);
  readonly #router = inject(RouterService);
  readonly #modalPages = inject(ModalPages);
  readonly #deepLinks = inject(DeepLinks);
  readonly #browserNavigation = inject(BrowserNavigation);
  readonly #pageFocus = inject(PageFocus);
  readonly #loginOpener = inject(LoginOpener);
  readonly #balances = inject(BalancesService);
  readonly #start = inject(Start);
  readonly #logout = inject(Logout);
  readonly #cookieNotice = inject(CookieNotice);
  readonly #shellApi = inject(ShellApi);
  readonly #nativeLogins = inject(NativeLogins);
  readonly #native = inject(NativeService);
  readonly #cardPayments = inject(CardPayments);
  /**
   * Declared with `private` because Angular does not accept a query on a `#` field. `read` asks
   * for the DOM element, which the page stack needs, instead of the Ionic component. The query
   * throws if it is read before the view exists.
   */
  private readonly nav = viewChild.required('nav', { read: ElementRef<HTMLIonNavElement> });

  constructor() {
    // Other classes navigate through `globalVars.rootScope`, so it has to be set before any of
    // them is used.
    this.globalVars.rootScope = this;
    // The zone is published with the component so that outside scripts can run their calls inside
    // Angular's zone.
    const handle = { component: this, zone: inject(NgZone) };
    // `thisRef` is the component itself, while the other two names share one handle with the
    // component under `component`.
    Object.assign(globalThis, { thisRef: this, rootComponentRef: handle, appComponentRef: handle });
  }

  /**
   * The order matters: the stack needs its animation setting and its element before the first page
   * is set, and the loading page is requested before the start sequence runs. That sequence waits
   * for a later task, so its changes to the state do not fall into the change detection that is
   * calling this hook.
   */
  ngAfterViewInit(): void {
    this.#stack.animated = this.globalVars.isMobile;
    this.#stack.attach(this.nav().nativeElement);
    void this.#stack.setRoot(targetOf('LoadingPage'));
    this.#browserNavigation.listen();
    this.#pageFocus.listen();
    this.#shellApi.createCookieNative(this.globalVars.deviceType);
    void nextTask().then(() => this.#start.run());
  }

  /**
   * Returns at once and drops the promise, so callers cannot tell when the navigation has ended.
   */
  gotoPage(page: RouteName, params?: PageParams, mode?: 'push'): void {
    void this.#router.gotoPage(page, params, mode);
  }

  /**
   * Unlike its neighbours, this method returns the router's result, through which a caller can
   * wait until the dialog is closed.
   */
  openDialog(page: PageName, params?: PageParams, options?: DialogOptions) {
    return this.#router.openDialog(page, params, options);
  }

  /**
   * A private page leads to the login first if there is no session, and follows afterwards.
   */
  openModalOrPage(page: PageName, params?: PageParams, options?: DialogOptions): void {
    this.#modalPages.openModalOrPage(page, params, options);
  }

  tryToGoPage(target: string): void {
    this.#deepLinks.open(target);
  }

  /**
   * The result is true for every target and does not say whether a page was opened.
   */
  extTryToGoPage(target: string): boolean {
    this.tryToGoPage(target);
    return true;
  }

  getObjectParam(query?: string): PageParams | undefined {
    return this.#deepLinks.getObjectParam(query);
  }

  openLogin(afterwards?: () => void): void {
    this.#loginOpener.openLogin(afterwards);
  }

  /**
   * Also closes the right menu, and opens nothing more if a sign-up page is already showing.
   */
  openRegistro(): void {
    this.#modalPages.openRegistro();
  }

  openCasino(): void {
    this.#modalPages.openCasino();
  }

  /**
   * Takes the general route for pages and dialogs, whereas `openCookiesConsent` leaves the choice
   * to the cookie notice.
   */
  openModalCookies(): void {
    this.openModalOrPage('CookiesConsentPage');
  }

  openCookiesConsent(): void {
    this.#cookieNotice.openChoice();
  }

  openSlotsGame(url: string, buttonenabled: boolean): void {
    void this.#router.openPage('SlotsGamePage', { url, buttonenabled }, 'push', this.globalVars.isMobile);
  }

  /** Opens the older bet slip. Only external callers use this method. */
  openBetSlip(): void {
    this.#modalPages.openBetSlip();
  }

  refreshBalance(silent = false): void {
    this.#balances.refreshBalance(silent);
  }

  doLogout(): void {
    void this.#logout.doLogout();
  }

  /**
   * `ngAfterViewInit` makes the same call on the shell service at the start; this method lets
   * outside callers repeat it with a device type of their own.
   */
  createCookieNative(deviceType: string): void {
    this.#shellApi.createCookieNative(deviceType);
  }

  appVersion(version: string): void {
    this.#shellApi.appVersion(version);
  }

  /**
   * Has no effect on the session if the customer is already logged in by then.
   */
  doLoginFromTouchId(username: string, password: string): void {
    void this.#nativeLogins.byFingerprint(username, password);
  }

  /**
   * The option arrives as text. 'false' in any letter case opens the login again unless it is
   * already open; other values do nothing.
   */
  accessLoginFromTouchId(option: string): void {
    this.#nativeLogins.onFingerprintAvailability(option);
  }

  nativeCall(): void {
    this.#native.checkTouchIdCall();
  }

  /**
   * This and the next method are the two outcomes of a card payment, reported from outside and
   * passed to the same service.
   */
  callbackcancelEVO(): void {
    this.#cardPayments.cancel();
  }

  callbackcompleteEVO(): void {
    this.#cardPayments.complete();
  }
}
