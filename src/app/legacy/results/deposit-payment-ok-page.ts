/*
 * Shows a successful deposit and refreshes the balance when the page is created. The details
 * appear once `payment.info()` is set, which for a page opened by a link means after the servers
 * have confirmed the result. If the deposit turns out to have failed, `injectPayment` opens the
 * page for failure instead.
 */
import { Component, inject } from '@angular/core';
import { PaymentDone } from '../../cashier/results/payment-done';
import { BalancesService } from '../../core/balances.service';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { TranslatePipe } from '../../core/translate-pipe';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { injectPayment, PaymentWithoutResult } from './shown-payment';

/** Shown after a successful deposit. Payment gateways redirect to this page, too. */
@Component({
  selector: 'deposit-payment-ok-page',
  imports: [PageLayout, PaymentDone, PaymentWithoutResult, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tDepOnl" />
      @if (payment.info(); as info) {
        <payment-done class="card" [info]="info">
          <button type="button" class="button button--main" (click)="leave()">
            {{ 'tAccept' | translate }}
          </button>
        </payment-done>
      } @else {
        <payment-without-result [isUnknown]="payment.isUnknown()" />
      }
    </page-layout>
  `,
})
export class DepositPaymentOkPage {
  readonly #globalVars = inject(GlobalVars);
  protected readonly payment = injectPayment(
    { kind: 'deposit', success: true },
    { track: 'DepositPaymentOK' },
  );

  /**
   * Doesn't depend on `payment`: the refresh starts even if the result is still unknown.
   */
  constructor() {
    inject(BalancesService).refreshAfterPayment();
  }

  /**
   * The licence is read at the click. With the Mexican one the button opens the casino, with the
   * others the home page.
   */
  protected leave(): void {
    const { licenseType, rootScope } = this.#globalVars;
    if (licenseType === LicenseType.Mexico) rootScope.openCasino();
    else rootScope.tryToGoPage('HomePage');
  }
}
