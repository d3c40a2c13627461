import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { amountOf } from '../../frame/format/money';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../../frame/cookies.service';
import { ParseMoney } from '../../frame/format/parse-money';
import { GlobalVars } from '../../frame/global-vars';
import { AnalyticsEventType } from '../../frame/tracking/analytics-event-type';
import { TrackingService } from '../../frame/tracking/tracking.service';
import { customerMail } from '../../pages/site-addresses';
import { injectPage } from '../../platform/page';
import { TolvanIcon } from '../../ui/icon/icon';
import type { RequestInfo } from './request-info';

/** Deposits by this provider tell their own title. */
const untitled = 754310016;

/** A deposit or a withdrawal has gone through. */
@Component({
  selector: 'cashier-request-info-ok',
  host: { class: 'small-dialog' },
  imports: [ParseMoney, TolvanIcon, TranslatePipe],
  template: `
    <tolvan-icon name="done" class="good" />
    @if (info.paymentMethod !== untitled) {
      <h1>{{ info.title | translate }}</h1>
    }
    <p>{{ pending || (info.subtitle | translate) }}</p>
    <dl class="facts">
      @if (amount > 0) {
        <dt>{{ 'dCCount' | translate }}</dt>
        <dd class="figures">{{ amount | parseMoney }}</dd>
      }
      @if (info.idTransaction) {
        <dt>{{ 'tIDTran' | translate }}</dt>
        <dd class="figures">{{ info.idTransaction }}</dd>
      }
    </dl>
    <p>
      {{ 'tContac' | translate }}: <a [href]="'mailto:' + mail">{{ mail }}</a>
    </p>
    <button type="button" class="button button--main" data-focus (click)="page.close()">
      {{ 'tAccept' | translate }}
    </button>
  `,
  styleUrl: './request-info.css',
})
export class CashierRequestInfoPageOk {
  readonly #tracking = inject(TrackingService);
  readonly #globalVars = inject(GlobalVars);
  readonly #cookies = inject(CookiesService);
  protected readonly page = injectPage<{ info: RequestInfo }>();
  protected readonly info = this.page.params.info!;
  protected readonly mail = customerMail(this.#globalVars.licenseType);
  protected readonly untitled = untitled;
  protected readonly amount = amountOf(this.info.amount) ?? 0;
  protected readonly pending = this.#pendingText();

  constructor() {
    const { type, idTransaction = '', paymentMethod = '', amount = '' } = this.info;
    const isWithdrawal = type === 'withdrawal';
    const key = isWithdrawal ? 'CashierWithdrawalOk' : 'CashierDepositOk';
    this.#tracking.trackEvent([
      key,
      idTransaction,
      isWithdrawal ? '' : String(paymentMethod),
      String(amount),
      'event',
    ]);
    if (!isWithdrawal && this.#tracking.mustTrackEvent(paymentMethod)) this.#reportDeposit();
  }

  #pendingText(): string {
    const { paymentStatus, type } = this.info;
    if (!paymentStatus || paymentStatus === 'OK') return '';
    return `Estamos procesando tu ${type === 'withdrawal' ? 'cobro' : 'depósito'}`;
  }

  /** Also tells whoever gives bonuses for deposits. */
  #reportDeposit(): void {
    const { amount, isFirstDeposit = false, idTransaction: transactionId, paymentMethod } = this.info;
    const { user, currencyISOCode: currencyIsoCode, openSelectionChoose: chosen } = this.#globalVars;
    if (chosen) this.#cookies.setCookie(CookieNames.DefaultDepositOption, String(chosen), YEAR_MILLISECONDS);
    const data = {
      ...{ status: 0, success: true, amount, netAmount: amount, taxAmount: 0 },
      ...{ errCode: 0, errMessage: '', errorParameters: [], isFirstDeposit, transactionId, paymentMethod },
    };
    this.#tracking.track({
      eventType: isFirstDeposit ? AnalyticsEventType.FirstDeposit : AnalyticsEventType.SubsequentDeposit,
      additionalData: { userId: user.username, currencyIsoCode, data },
    });
  }
}
