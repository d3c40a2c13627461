import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shownResult } from '../../cashier/payment-result';
import { PaymentDone } from '../../cashier/results/payment-done';
import { infoOf } from '../../cashier/results/request-info';
import { GlobalVars } from '../../frame/global-vars';
import { LicenseType } from '../../frame/licence';
import { injectPage } from '../../platform/page';
import { BalancesService } from '../../session/balances.service';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** A deposit has gone through. Gateways lead the customer here as well. */
@Component({
  selector: 'deposit-payment-ok-page',
  imports: [PageLayout, PaymentDone, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tDepOnl" />
      <payment-done class="card" [info]="info">
        <button type="button" class="button button--main" (click)="goOn()">
          {{ 'tAccept' | translate }}
        </button>
      </payment-done>
    </page-layout>
  `,
})
export class DepositPaymentOkPage {
  readonly #globalVars = inject(GlobalVars);
  protected readonly info = {
    ...infoOf(shownResult({ kind: 'deposit', success: true }, injectPage().params)),
    track: 'DepositPaymentOK',
  };

  constructor() {
    inject(BalancesService).followPayment();
  }

  protected goOn(): void {
    const { licenseType, rootScope } = this.#globalVars;
    if (licenseType === LicenseType.Mexico) rootScope.openCasino();
    else rootScope.tryToGoPage('HomePage');
  }
}
