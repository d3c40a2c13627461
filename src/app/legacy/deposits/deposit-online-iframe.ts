import { Component, inject } from '@angular/core';
import { frameEvent, type FrameType } from '../../cashier/deposits/deposit-steps';
import type { PaymentResult } from '../../cashier/payment-result';
import { ProviderFrame } from '../../cashier/provider-frame';
import type { StartedPayment } from '../../cashier/returned-payments';
import { GlobalVars } from '../../core/global-vars';
import { customerMail } from '../../core/site-addresses';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { resultPageOf } from '../results/result-pages';

interface Params {
  /** The provider's page for a deposit; withdrawals tell none. */
  readonly type: FrameType;
  readonly url: string;
  readonly payment: StartedPayment;
  /** Tells what to do with the payment: with the voucher for a shop (`oxxo`), or with a transfer. */
  readonly msg: boolean;
  readonly oxxo: boolean;
  /** Tells that a deposit by card has failed before. */
  readonly autoEPG: boolean;
}

/** The page of a payment provider, for a deposit or a withdrawal. It ends with the result that the provider tells. */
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
  #isOver = false;

  protected readonly params = this.#page.trustedParams;
  protected readonly mail = customerMail(this.#globalVars.licenseType);

  constructor() {
    reportEntries(frameEvent(this.params.type));
    const { gNav, rootScope } = this.#globalVars;
    // The page has no address of its own to step back from. On desktops it has taken the place of the home page.
    this.#page.onBack = () => (gNav.canGoBack() ? void gNav.pop() : rootScope.gotoPage('HomePage'));
  }

  protected showResult(result: PaymentResult): void {
    if (this.#isOver) return;
    this.#isOver = true;
    this.#globalVars.rootScope.gotoPage(resultPageOf(result), { ...result });
  }
}
