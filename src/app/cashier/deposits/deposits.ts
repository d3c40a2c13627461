import { inject, Service } from '@angular/core';
import { catchError, combineLatest, map, of, scan, type Observable } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { withFallback } from '../../core/http/with-fallback';
import { background } from '../../core/http/server-request';
import { isSpanish, LicenseType, regionWordOf } from '../../core/licence';
import {
  createDeposit,
  createPaypalDeposit,
  executePaypalDeposit,
  getAllAstropayMethods,
  getPaymentMethods,
} from '../../core/operations/deposits';
import { getLimits } from '../../core/operations/limits';
import { getUserData } from '../../core/operations/profile';
import type { TransactionResult } from '../../core/operations/transactions';
import type { EventName } from '../../core/tracking/event-names';
import { TrackingService } from '../../core/tracking/tracking.service';
import { UserService } from '../../core/user.service';
import { AmountEntry } from '../amount-entry';
import { withinLimits } from '../amount-steps';
import { accepting, answering } from '../answer';
import { Attempts, type Ends } from '../attempts';
import { depositRoads } from '../refusal';
import type { DepositOrder } from './deposit-kinds';
import { depositMethods, presetAmount, type DepositMethod } from './deposit-methods';
import { depositAmountFault, plainDocumentNumber } from './deposit-rules';
import type { DepositStep, Voucher } from './deposit-steps';

/** What PayPal tells when the customer has agreed to a payment there. */
export interface Authorisation {
  readonly paymentID: string;
  readonly payerID: string;
}

/** The licence's ways to deposit, and the deposits themselves. */
@Service()
export class Deposits {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #attempts = inject(Attempts);
  readonly #tracking = inject(TrackingService);
  readonly #paypal = { roads: depositRoads, unexplained: 'errorDeposit', hidesWords: true } as const;

  /** The banks that the servers offer; none while they don't answer. A page asks once. */
  bankCodes(): Observable<readonly string[]> {
    const { licenseType } = this.#globalVars;
    if (isSpanish(licenseType)) return of([]);
    const codes = this.#users.send(background(getAllAstropayMethods(regionWordOf(licenseType))));
    return codes.pipe(withFallback([], 1000));
  }

  /** The amount with which a Colombian customer begins who comes with one, within his daily limit. */
  preset(wanted: number): Observable<number | undefined> {
    if (this.#globalVars.licenseType !== LicenseType.Colombia || !(wanted > 0)) return of(undefined);
    return this.#users.send(background(getLimits())).pipe(
      map(({ day = 0 }) => presetAmount(wanted, day)),
      withFallback(presetAmount(wanted, 0)),
    );
  }

  /**
   * Banks whose codes come late stand below the others. Fails where the licence has no list. The quick amounts are those
   * of the list, or the given ones.
   */
  methods(bankCodes = this.bankCodes(), quickAmounts?: string): Observable<readonly DepositMethod[]> {
    return combineLatest([this.#users.send(getPaymentMethods), bankCodes]).pipe(
      map(([entries, codes]): readonly DepositMethod[] => depositMethods(entries, codes, quickAmounts)),
      scan((shown, offered) => [
        ...shown,
        ...offered.filter(({ code }) => !shown.some((one) => one.code === code)),
      ]),
    );
  }

  /** In Mexico and Panama, payment companies ask who pays. */
  get #withDocuments(): boolean {
    return [LicenseType.Mexico, LicenseType.Panama].includes(this.#globalVars.licenseType);
  }

  /** Whether the payment company wants the number of the customer's identity document. */
  wantsDocument(method: DepositMethod | undefined): boolean {
    return this.#withDocuments && method?.documentNumberRequired === true;
  }

  /** That number, as far as the servers know it. */
  knownDocumentNumber(): Observable<string> {
    if (!this.#withDocuments) return of('');
    return this.#users.send(background(getUserData)).pipe(
      map((data) => data?.NIF ?? ''),
      catchError(() => of('')),
    );
  }

  /** Tells the trackers that the customer has pressed a button on the way to a deposit. */
  trackPress(name: EventName, method: DepositMethod, amount: number | string, more: object = {}): void {
    const { user, currencyISOCode: currencyIsoCode } = this.#globalVars;
    const data = { userId: user.username, paymentMethod: method.name, currencyIsoCode, amount, ...more };
    this.#tracking.event(name, { data });
  }

  /** The amount that the customer enters for a method. */
  amountFor(method: DepositMethod): AmountEntry {
    const { licenseType: licence, isDesktop } = this.#globalVars;
    return new AmountEntry(method, {
      licence,
      faultOf: (entered) => depositAmountFault(entered, method, licence),
      instead: (refused) => (isDesktop && !isNaN(refused) ? withinLimits(refused, method) : method.amount),
    });
  }

  /** Begins a deposit by a method that has a `start`. */
  start(
    { start, roads = depositRoads }: DepositMethod,
    order: Pick<DepositOrder, 'amount' | 'documentNumber'>,
    ends: Ends<DepositStep>,
  ): Promise<void> {
    const { isDesktop, deviceType } = this.#globalVars;
    const device = isDesktop ? 'pc' : deviceType === 'cordova' ? 'cordova' : 'mobile';
    const documentNumber = plainDocumentNumber(order.documentNumber);
    const request = start!({ ...order, documentNumber, device });
    return this.#attempts.run({ request, roads, unexplained: 'errorDeposit', hidesWords: true }, ends);
  }

  /** The payment that PayPal's button asks for. */
  createPaypal(amount: number, ends: Ends<string>): Promise<void> {
    const request = answering(createPaypalDeposit(amount), ({ paypalId }) => paypalId || undefined);
    return this.#attempts.run({ ...this.#paypal, request }, ends);
  }

  /** The customer has agreed to it at PayPal, which gives him time to begin something else here. */
  finishPaypal({ paymentID, payerID }: Authorisation, ends: Ends<TransactionResult>): Promise<void> {
    const request = accepting(executePaypalDeposit(paymentID, payerID));
    return this.#attempts.runNext({ ...this.#paypal, request, movesMoney: true }, ends);
  }

  /** The code with which the customer pays at a shop. */
  createShopCode(ends: Ends<string>): Promise<void> {
    const { username = '' } = this.#globalVars.user;
    const request = answering(createDeposit(username), ({ transactionId }) => transactionId || undefined);
    return this.#attempts.run({ request, unexplained: 'errorDeposit' }, ends);
  }

  /** A voucher of the method that the customer has yet to pay. */
  openVoucher({ openVoucher }: DepositMethod): Observable<Voucher | undefined> {
    if (!openVoucher) return of(undefined);
    return this.#users.send(openVoucher()).pipe(
      map((answer) => ('accepted' in answer ? answer.accepted : undefined)),
      catchError(() => of(undefined)),
    );
  }
}
