import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../../core/cookies.service';
import { amountOf } from '../../core/format/money';
import { GlobalVars } from '../../core/global-vars';
import { SessionValue } from '../../core/session-value';
import { TrackingService } from '../../core/tracking/tracking.service';
import type { RequestInfo } from './request-info';

/** Tells of money that has moved, also to whoever gives bonuses for deposits. */
@Service()
export class PaymentReports {
  readonly #tracking = inject(TrackingService);
  readonly #globalVars = inject(GlobalVars);
  readonly #cookies = inject(CookiesService);

  /** The tile that the customer has chosen last on the older page for withdrawals, by its number. */
  readonly chosenTile = new SessionValue<number | undefined>(() => undefined);

  /** Also of a deposit that the provider still works on. What has been refused is not reported. */
  report(info: Omit<RequestInfo, 'title' | 'subtitle'>): void {
    if (isRefused(info)) return;
    const { type, track, idTransaction: transactionId = '', paymentMethod = '', amount: told = '' } = info;
    const method = type === 'deposit' ? String(paymentMethod) : '';
    this.#tracking.event(track, { id: transactionId, second: method, description: String(told) });
    if (type !== 'deposit' || !this.#tracking.mustTrackEvent(paymentMethod)) return;
    const { user, currencyISOCode: currencyIsoCode } = this.#globalVars;
    const tile = this.chosenTile.get();
    if (tile) this.#cookies.setCookie(CookieNames.DefaultDepositOption, String(tile), YEAR_MILLISECONDS);
    const { isFirstDeposit = false } = info;
    const amount = amountOf(told) ?? 0;
    const data = {
      ...{ status: 0, success: true, amount, netAmount: amount, taxAmount: 0 },
      ...{ errCode: 0, errMessage: '', errorParameters: [], isFirstDeposit, transactionId, paymentMethod },
    };
    this.#tracking.event(isFirstDeposit ? 'FirstDeposit' : 'SubsequentDeposit', {
      data: { userId: user.username, currencyIsoCode, data },
    });
  }
}

/** Providers send customers back by the way of successful payments also when they have refused one. */
export const isRefused = ({ paymentStatus = '' }: Pick<RequestInfo, 'paymentStatus'>) =>
  /^(rejected|declined|cancell?ed|expired|failed|error|ko)$/i.test(paymentStatus);

export const isPending = ({ paymentStatus }: Pick<RequestInfo, 'paymentStatus'>) =>
  !!paymentStatus && !['OK', 'APPROVED'].includes(paymentStatus);
