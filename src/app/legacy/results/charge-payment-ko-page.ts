/*
 * Shows a failed withdrawal and offers the methods that were not selected. The details appear once
 * `payment.info()` is set; until then, or if the result stays unknown, a replacement stands in
 * their place. If the withdrawal turns out to have succeeded, `injectPayment` opens the page for
 * success instead. The other methods lead back to 'ChargeOnlinePage'.
 */
import { Component, inject } from '@angular/core';
import { PaymentFailed } from '../../cashier/results/payment-failed';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { injectPayment, PaymentWithoutResult } from './shown-payment';
import { OtherPayments } from './other-payments';

/** Shown after a failed withdrawal. Offers the other methods. */
@Component({
  selector: 'charge-payment-ko-page',
  imports: [OtherPayments, PageLayout, PaymentFailed, PaymentWithoutResult, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tCobOnl" />
      @if (payment.info(); as info) {
        <payment-failed
          class="card"
          [info]="info"
          (documents)="globalVars.rootScope.gotoPage('DocumentVerificationPage')"
        >
          @if (globalVars.isDesktop) {
            <button
              type="button"
              class="button button--main"
              (click)="globalVars.rootScope.tryToGoPage('HomePage')"
            >
              {{ 'tAccept' | translate }}
            </button>
          }
        </payment-failed>
      } @else {
        <payment-without-result [isUnknown]="payment.isUnknown()" />
      }
      <other-payments page="ChargeOnlinePage" text="chargetextCancelCobKO1" />
    </page-layout>
  `,
  styles: `
    other-payments {
      margin-top: var(--gap-3);
    }
  `,
})
export class ChargePaymentKoPage {
  /**
   * The template needs `isDesktop` as well as `rootScope`: the button to the home page appears
   * only on desktop.
   */
  protected readonly globalVars = inject(GlobalVars);
  /**
   * Has to run while the page is being created, because `injectPayment` calls `inject`. The second
   * argument overrides equal fields of the result's own details.
   */
  protected readonly payment = injectPayment(
    { kind: 'withdrawal', success: false },
    { track: 'ChargePaymentKo', trackChat: 'ChargePaymentKo' },
  );
}
