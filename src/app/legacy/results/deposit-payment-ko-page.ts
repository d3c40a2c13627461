/*
 * Shows a failed deposit with a fixed text below its details, and offers the methods that were not
 * selected. While there are no details, a replacement is shown, but the other methods stay
 * available. If the deposit turns out to have succeeded, `injectPayment` opens the page for
 * success instead.
 */
import { Component, inject } from '@angular/core';
import { PaymentFailed } from '../../cashier/results/payment-failed';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { injectPayment, PaymentWithoutResult } from './shown-payment';
import { OtherPayments } from './other-payments';

/** Shown after a failed deposit. Offers the other methods. */
@Component({
  selector: 'deposit-payment-ko-page',
  imports: [OtherPayments, PageLayout, PaymentFailed, PaymentWithoutResult, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tDepOnl" />
      @if (payment.info(); as info) {
        <payment-failed
          class="card"
          [info]="info"
          (documents)="rootScope.gotoPage('DocumentVerificationPage')"
        >
          <p>{{ 'textCancelCobOnDepKO' | translate }}</p>
        </payment-failed>
      } @else {
        <payment-without-result [isUnknown]="payment.isUnknown()" />
      }
      <other-payments page="DepositOnlinePage" />
    </page-layout>
  `,
  styles: `
    p {
      margin: 0;
      text-align: center;
    }

    other-payments {
      margin-top: var(--gap-3);
    }
  `,
})
export class DepositPaymentKoPage {
  protected readonly rootScope = inject(GlobalVars).rootScope;
  /**
   * These extra fields are laid over the details of the result, so `alwaysShowsSubtitle` holds
   * whatever the result says. They are added only when the result is a failure.
   */
  protected readonly payment = injectPayment(
    { kind: 'deposit', success: false },
    { alwaysShowsSubtitle: true, track: 'DepositPaymentKO', trackChat: 'DepositPaymentKo' },
  );
}
