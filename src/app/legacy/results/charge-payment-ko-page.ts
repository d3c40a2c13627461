import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shownResult } from '../../cashier/payment-result';
import { PaymentFailed } from '../../cashier/results/payment-failed';
import { infoOf } from '../../cashier/results/request-info';
import { GlobalVars } from '../../frame/global-vars';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { OtherPayments } from './other-payments';

/** A withdrawal has failed. The customer may try another way to be paid out. */
@Component({
  selector: 'charge-payment-ko-page',
  imports: [OtherPayments, PageLayout, PaymentFailed, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tCobOnl" />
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
  protected readonly globalVars = inject(GlobalVars);
  protected readonly info = {
    ...infoOf(shownResult({ kind: 'withdrawal', success: false }, injectPage().params)),
    ...{ track: 'ChargePaymentKo', trackChat: 'ChargePaymentKo' },
  };
}
