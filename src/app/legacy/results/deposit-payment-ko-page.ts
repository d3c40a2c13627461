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

/** A deposit has failed. The customer may try another way to pay. */
@Component({
  selector: 'deposit-payment-ko-page',
  imports: [OtherPayments, PageLayout, PaymentFailed, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tDepOnl" />
      <payment-failed class="card" [info]="info" (documents)="rootScope.gotoPage('DocumentVerificationPage')">
        <p>{{ 'textCancelCobOnDepKO' | translate }}</p>
      </payment-failed>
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
  protected readonly info = {
    ...infoOf(shownResult({ kind: 'deposit', success: false }, injectPage().params)),
    ...{ explains: true, track: 'DepositPaymentKO', trackChat: 'DepositPaymentKo' },
  };
}
