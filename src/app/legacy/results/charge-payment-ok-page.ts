import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shownResult } from '../../cashier/payment-result';
import { PaymentDone } from '../../cashier/results/payment-done';
import { infoOf } from '../../cashier/results/request-info';
import { GlobalVars } from '../../frame/global-vars';
import { injectPage } from '../../platform/page';
import { BalancesService } from '../../session/balances.service';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** A withdrawal has been requested. */
@Component({
  selector: 'charge-payment-ok-page',
  imports: [PageLayout, PaymentDone, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tCobOnl" />
      <payment-done class="card" [info]="info">
        <button type="button" class="button button--main" (click)="rootScope.tryToGoPage('HomePage')">
          {{ 'tAccept' | translate }}
        </button>
      </payment-done>
    </page-layout>
  `,
})
export class ChargePaymentOkPage {
  protected readonly rootScope = inject(GlobalVars).rootScope;
  protected readonly info = {
    ...infoOf(shownResult({ kind: 'withdrawal', success: true }, injectPage().params)),
    track: 'ChargePaymentOk',
  };

  constructor() {
    inject(BalancesService).followPayment();
  }
}
