import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../../core/cookies.service';
import { amountOf } from '../../core/format/money';
import { GlobalVars } from '../../core/global-vars';
import { SessionValue } from '../../core/session-value';
import { TrackingService } from '../../core/tracking/tracking.service';
import type { RequestInfo } from './request-info';

/** Reports payments to the trackers, which also trigger bonuses for deposits. */
@Service()
export class PaymentReports {
  readonly #tracking = inject(TrackingService);
  readonly #globalVars = inject(GlobalVars);
  readonly #cookies = inject(CookiesService);

  /** The number of the last chosen tile on the older withdrawals page. */
  readonly chosenTile = new SessionValue<number | undefined>(() => undefined);

  /** Reports a successful or pending payment. Refused ones are ignored. */
  report(info: Omit<RequestInfo, 'title' | 'subtitle'>): void {
    if (isRefused(info)) return;
    const {
      type,
      track,
      idTransaction: transactionId = '',
      paymentMethod = '',
      amount: sentAmount = '',
    } = info;
    const method = type === 'deposit' ? String(paymentMethod) : '';
    this.#tracking.event(track, { id: transactionId, second: method, description: String(sentAmount) });
    if (type !== 'deposit' || !this.#tracking.mustTrackEvent(paymentMethod)) return;
    const { user, currencyISOCode: currencyIsoCode } = this.#globalVars;
    const tile = this.chosenTile.get();
    if (tile) this.#cookies.setCookie(CookieNames.DefaultDepositOption, String(tile), YEAR_MILLISECONDS);
    const { isFirstDeposit = false } = info;
    const amount = amountOf(sentAmount) ?? 0;
    const data = {
      ...{ status: 0, success: true, amount, netAmount: amount, taxAmount: 0 },
      ...{ errCode: 0, errMessage: '', errorParameters: [], isFirstDeposit, transactionId, paymentMethod },
    };
    this.#tracking.event(isFirstDeposit ? 'FirstDeposit' : 'SubsequentDeposit', {
      data: { userId: user.username, currencyIsoCode, data },
    });
  }
}

/** Some providers return refused payments with the link for successful ones: only the status shows the refusal. */
export const isRefused = ({ paymentStatus = '' }: Pick<RequestInfo, 'paymentStatus'>) =>
  /^(rejected|declined|cancell?ed|expired|failed|error|ko)$/i.test(paymentStatus);

export const isPending = ({ paymentStatus }: Pick<RequestInfo, 'paymentStatus'>) =>
  !!paymentStatus && !['OK', 'APPROVED'].includes(paymentStatus);
