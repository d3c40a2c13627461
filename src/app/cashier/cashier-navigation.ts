import { inject } from '@angular/core';
import { first, interval } from 'rxjs';
import { BalancesService } from '../core/balances.service';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import { redirectTo } from '../core/redirect-return';
import { StoredCredentials } from '../core/stored-credentials';
import { replacedByPage } from '../platform/dialogs';
import { openInNewWindow, restoreUserActivation } from '../platform/open-in-new-window';
import { injectPage, type PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { isLobby } from '../platform/route-table';
import { injectIsShown, whileShown } from '../platform/shown';
import { ReturnedPayments, type StartedPayment } from './returned-payments';
import type { TextKey } from '../core/text-key';

const windowFeatures =
  'fullscreen=0,height=800,width=500,location=0,menubar=0,resizable=0,scrollbars=0,status=0,toolbar=0,titlebar=0';

/**
 * Navigation away from the current cashier page, which is a dialog on desktops and a pushed page on phones. Has to be
 * created in an injection context.
 */
export class CashierNavigation {
  readonly #globalVars = inject(GlobalVars);
  readonly #prompts = inject(Prompts);
  readonly #balances = inject(BalancesService);
  readonly #page = injectPage();
  readonly #returned = inject(ReturnedPayments);
  readonly #credentials = inject(StoredCredentials);
  /** Check this before navigation after a reply, since the customer may already have left the page. */
  readonly isShown = injectIsShown();
  #blockedWindows = 0;

  constructor() {
    // On desktops, the cashier opens over the current page. A lobby shows the casino's balance, the cashier the account's.
    whileShown(() => {
      const { isDesktop, gNav } = this.#globalVars;
      if (!isDesktop || !isLobby(gNav.top()?.name)) return;
      this.#balances.refreshBalance(true);
      return () => this.#balances.restoreCasinoBalance();
    });
  }

  /** Opens another page: on top of this one on phones, in its place on desktops. */
  async openPage(page: PageName, params?: PageParams): Promise<void> {
    const { isMobile, rootScope } = this.#globalVars;
    if (isMobile && page !== 'HomePage') return rootScope.gotoPage(page, params, 'push');
    await this.#page.close(replacedByPage);
    rootScope.gotoPage(page, params);
  }

  /** Opens another page for good: "back" doesn't return to the form that has been sent. */
  finishAndOpen(page: PageName, params?: PageParams): Promise<void> {
    this.#page.isDone = true;
    return this.openPage(page, params);
  }

  /**
   * Redirects the window to the provider's site, which returns to the cashier. In the native shells the site opens in
   * another window instead, and the promise resolves to true: the caller has to reset the form, which is still shown.
   */
  async redirectToProvider(address: string, payment: StartedPayment): Promise<boolean> {
    if (!this.isShown()) return false;
    this.#returned.waitForResult(payment);
    if (this.#globalVars.deviceType === 'cordova') {
      if (!(await this.openProviderWindow(address))) void this.#offerWindow(address);
      return true;
    }
    this.#credentials.beforeOpening(address);
    await redirectTo(address);
    return false;
  }

  /**
   * Opens the provider's site in a new window. Resolves to false when the browser has blocked it. The site reports no
   * result, so the balance is reloaded after the window has been closed.
   */
  async openProviderWindow(address: string): Promise<boolean> {
    this.#credentials.beforeOpening(address);
    await restoreUserActivation();
    const opened = openInNewWindow(address, windowFeatures);
    if (!opened) return false;
    const closed = interval(500).pipe(first(() => opened.closed !== false));
    closed.subscribe(() => {
      this.#balances.refreshAfterPayment();
      this.#balances.refreshUntilApproved();
    });
    return true;
  }

  /** After a blocked window: lets the customer open it with a click, which browsers allow. */
  async #offerWindow(address: string): Promise<void> {
    this.#blockedWindows += 1;
    // `href` is escaped: it contains no quotes that could end the attribute.
    const { href } = new URL(address, location.href);
    const text = (key: TextKey) => this.#prompts.text(key);
    const link = `${text('Puede abrir de todas maneras pusaldo')} <a href="${href}" target="_blank">${text('aqui')}</a>`;
    await this.#prompts.confirm({
      messageText:
        text(
          'Puede que la ventana este bloqueada por el navegador, compruebelo y pulse en abrir la nueva ventana',
        ) + (this.#blockedWindows > 4 ? link : ''),
      ok: 'ifrFdbMinAmountAcceptBtn',
      onConfirm: () => void this.openProviderWindow(address),
    });
  }
}
