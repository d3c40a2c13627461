import { Component, inject } from '@angular/core';
import { frameEvent, type FrameType } from '../../cashier/deposits/deposit-steps';
import type { PaymentResult } from '../../cashier/payment-result';
import { ProviderFrame } from '../../cashier/provider-frame';
import type { StartedPayment } from '../../cashier/returned-payments';
import { GlobalVars } from '../../core/global-vars';
import { customerServiceEmail } from '../../core/site-addresses';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { resultPageOf } from '../results/result-pages';

interface Params {
  /** The kind of the provider's page for a deposit; undefined for withdrawals. */
  readonly type: FrameType;
  readonly url: string;
  readonly payment: StartedPayment;
  /** Shows a hint for paying with a voucher in a shop (`oxxo`) or by transfer. */
  readonly msg: boolean;
  readonly oxxo: boolean;
  /** Shows that an earlier deposit by card has failed. */
  readonly autoEPG: boolean;
}

/**
 * Shows the page of a payment provider for a deposit or a withdrawal, and opens the result page when the payment has
 * ended.
 */
@Component({
  selector: 'deposit-online-paysafe-page',
  imports: [PageLayout, ProviderFrame, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout undisturbed>
      <user-section-title header sectionTitle="tPaySafe" />
      @if (params.msg) {
        @if (params.oxxo ?? true) {
          <p class="notice">
            <b>{{ '¡Importante!' | translate }}</b>
            {{
              'recuerda imprimir el código o capturar la pantalla con tu celular para mostrarlo en la tienda y poder completar tu depósito.'
                | translate
            }}
          </p>
        } @else {
          <p class="notice" [innerHTML]="'v2_SpeiInfoTx0' | translate"></p>
        }
      }
      @if (params.autoEPG) {
        <p class="notice notice--bad">
          <b>{{ 'No ha podido finalizar su depósito' | translate }}</b>
          {{ 'Inténtelo de nuevo mediante este método o contacte con nosotros en' | translate }}
          <a [href]="'mailto:' + mail">{{ mail }}</a>
        </p>
      }
      <provider-frame
        trustsAddress
        [address]="params.url"
        [payment]="params.payment!"
        name="tPaySafe"
        (result)="showResult($event)"
      />
    </page-layout>
  `,
  styles: `
    .notice {
      margin-bottom: var(--gap-3);
    }

    provider-frame {
      height: 1140px;
    }
  `,
})
export class DepositOnlineIframe {
  readonly #globalVars = inject(GlobalVars);
  readonly #page = injectPage<Params>();
  #hasResult = false;

  protected readonly params = this.#page.trustedParams;
  protected readonly mail = customerServiceEmail(this.#globalVars.licenseType);

  constructor() {
    reportEntries(frameEvent(this.params.type));
    const { gNav, rootScope } = this.#globalVars;
    // This page has no route, so that "back" is handled here. On desktops the page has replaced the home page.
    this.#page.onBack = () => (gNav.canGoBack() ? void gNav.pop() : rootScope.gotoPage('HomePage'));
  }

  protected showResult(result: PaymentResult): void {
    if (this.#hasResult) return;
    this.#hasResult = true;
    this.#globalVars.rootScope.gotoPage(resultPageOf(result), { ...result });
  }
}
