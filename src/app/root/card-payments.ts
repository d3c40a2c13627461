/*
 * Reports a cancelled or completed card payment to the server and to tracking, using the
 * transaction that `GlobalVars` holds at that moment. Only a completed payment opens another page.
 */
import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { cancelPaymentEvoPayments, forcedPaymentEvoPayments } from '../core/operations/deposits';
import { TrackingService } from '../core/tracking/tracking.service';
import { UserService } from '../core/user.service';
import { RouterService } from './router.service';

/** Handles the result that the page of the card-payment gateway reports when the customer leaves it. */
@Service()
export class CardPayments {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #tracking = inject(TrackingService);
  readonly #router = inject(RouterService);

  cancel(): void {
    const { evoPaymentsidTransaccion: id } = this.#globalVars;
    // The empty handler keeps a failed request from surfacing as an unhandled RxJS error; tracking
    // does not depend on the answer.
    this.#users.send(cancelPaymentEvoPayments(id)).subscribe({ error: noop });
    this.#tracking.event('cancelEVOPayments', { id });
  }

  complete(): void {
    const { evoPaymentsidTransaccion: id, evoPaymentsAmount: amount } = this.#globalVars;
    this.#users.send(forcedPaymentEvoPayments(id)).subscribe({ error: noop });
    this.#tracking.event('completeEVOPayments', { id, second: amount });
    // The page opens without waiting for the server's answer, so the status passed on is still
    // `PENDING`.
    const params = { idTransiction: id, amount, paymentStatus: 'PENDING' };
    void this.#router.gotoPage('DepositPaymentOkPage', params);
  }
}
