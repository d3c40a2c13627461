/*
 * Shows a requested withdrawal, with a button to the home page. The details wait for
 * `payment.info()`, and a replacement is shown while they are missing. If the withdrawal turns out
 * to have failed, `injectPayment` opens the page for failure instead.
 */
import { Component, inject } from '@angular/core';
import { PaymentDone } from '../../cashier/results/payment-done';
import { BalancesService } from '../../core/balances.service';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { injectPayment, PaymentWithoutResult } from './shown-payment';

/** Shown after a withdrawal has been requested. */
@Component({
  selector: 'charge-payment-ok-page',
  imports: [PageLayout, PaymentDone, PaymentWithoutResult, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tCobOnl" />
      @if (payment.info(); as info) {
        <payment-done class="card" [info]="info">
          <button type="button" class="button button--main" (click)="rootScope.tryToGoPage('HomePage')">
            {{ 'tAccept' | translate }}
          </button>
        </payment-done>
      } @else {
        <payment-without-result [isUnknown]="payment.isUnknown()" />
      }
    </page-layout>
  `,
})
export class ChargePaymentOkPage {
  protected readonly rootScope = inject(GlobalVars).rootScope;
  /**
   * `success: true` is what the page expects; a result with false isn't shown here.
   */
  protected readonly payment = injectPayment(
    { kind: 'withdrawal', success: true },
    { track: 'ChargePaymentOk' },
  );

  /**
   * Runs once for each opened page and doesn't wait for the result, so it also runs when the
   * payment is still being checked.
   */
  constructor() {
    inject(BalancesService).refreshAfterPayment();
  }
}
