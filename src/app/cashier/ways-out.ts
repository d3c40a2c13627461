import { inject } from '@angular/core';
import { first, interval } from 'rxjs';
import { BalancesService } from '../core/balances.service';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import { redirectTo } from '../core/redirect-return';
import { replacedByPage } from '../platform/dialogs';
import { openInNewWindow } from '../platform/open-in-new-window';
import { injectPage, type PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { injectIsShown } from '../platform/shown';
import { ReturnedPayments, type StartedPayment } from './returned-payments';

const plainWindow =
  'fullscreen=0,height=800,width=500,location=0,menubar=0,resizable=0,scrollbars=0,status=0,toolbar=0,titlebar=0';

/** The ways out of the page being built, which stands over others: as a dialog on desktops, pushed on phones. */
export class WaysOut {
  readonly #globalVars = inject(GlobalVars);
  readonly #prompts = inject(Prompts);
  readonly #balances = inject(BalancesService);
  readonly #page = injectPage();
  readonly #returned = inject(ReturnedPayments);
  /** Whoever has gone elsewhere by himself is not led away from there by a late answer. */
  readonly isShown = injectIsShown();
  #refusedWindows = 0;

  /** Opens another page: over this one on phones, in its place on desktops. */
  async leaveFor(page: PageName, params?: PageParams): Promise<void> {
    const { isMobile, rootScope } = this.#globalVars;
    if (isMobile && page !== 'HomePage') return rootScope.gotoPage(page, params, 'push');
    await this.#page.close(replacedByPage);
    rootScope.gotoPage(page, params);
  }

  /** The same, once the page has done its work: no step back leads to what the customer has filled in there. */
  leaveForGood(page: PageName, params?: PageParams): Promise<void> {
    this.#page.isDone = true;
    return this.leaveFor(page, params);
  }

  /**
   * The whole window goes to the site of a payment's provider, which leads back to the cashier. In the native shells the
   * site opens over this page: answers whether that is so, since the customer must not find there what he has just sent.
   */
  async leaveForSite(address: string, payment: StartedPayment): Promise<boolean> {
    if (!this.isShown()) return false;
    this.#returned.expect(payment);
    if (this.#globalVars.deviceType === 'cordova') {
      if (!this.payInWindow(address)) void this.#offerWindow(address);
      return true;
    }
    await redirectTo(address);
    return false;
  }

  /** Answers whether it has opened. Only the balance tells how the payment went, once the customer is back. */
  payInWindow(address: string): boolean {
    const opened = openInNewWindow(address, plainWindow);
    if (!opened) return false;
    const closed = interval(500).pipe(first(() => opened.closed !== false));
    closed.subscribe(() => {
      this.#balances.followPayment();
      this.#balances.awaitApproval();
    });
    return true;
  }

  /** When a window is refused, the customer opens it with a press. */
  async #offerWindow(address: string): Promise<void> {
    this.#refusedWindows += 1;
    // An address as a whole has no quotes left.
    const { href } = new URL(address, location.href);
    const text = (words: string) => this.#prompts.text(words);
    const link = `${text('Puede abrir de todas maneras pusaldo')} <a href="${href}" target="_blank">${text('aqui')}</a>`;
    await this.#prompts.confirm({
      message:
        text(
          'Puede que la ventana este bloqueada por el navegador, compruebelo y pulse en abrir la nueva ventana',
        ) + (this.#refusedWindows > 4 ? link : ''),
      ok: 'ifrFdbMinAmountAcceptBtn',
    });
    this.payInWindow(address);
  }
}
