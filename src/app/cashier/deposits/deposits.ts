import { inject, Service } from '@angular/core';
import { catchError, combineLatest, map, of, scan, type Observable } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { withFallback } from '../../core/http/with-fallback';
import { background } from '../../core/http/server-request';
import { isSpanish, LicenseType, regionNameOf } from '../../core/licence';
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
import { checkAccepted, mapAccepted } from '../accepted-or-refused';
import { Attempts, type AttemptHandlers } from '../attempts';
import { depositRefusalActions } from '../refusal';
import type { DepositOrder } from './deposit-kinds';
import { depositMethods, presetAmount, type DepositMethod } from './deposit-methods';
import { depositAmountFault, plainDocumentNumber } from './deposit-rules';
import type { DepositStep, Voucher } from './deposit-steps';

/** The ids that PayPal's button returns after the customer has approved a payment. */
export interface Authorisation {
  readonly paymentID: string;
  readonly payerID: string;
}

/** Lists the deposit methods of the licence, and sends deposits. */
@Service()
export class Deposits {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #attempts = inject(Attempts);
  readonly #tracking = inject(TrackingService);
  readonly #paypalOptions = {
    actions: depositRefusalActions,
    fallbackText: 'errorDeposit',
    hidesServerText: true,
  } as const;

  /** The codes of the banks that the servers offer; empty after 1 s without a reply, until the reply arrives. */
  bankCodes(): Observable<readonly string[]> {
    const { licenseType } = this.#globalVars;
    if (isSpanish(licenseType)) return of([]);
    const codes = this.#users.send(background(getAllAstropayMethods(regionNameOf(licenseType))));
    return codes.pipe(withFallback([], 1000));
  }

  /** The initial amount for a Colombian customer whose link contains one, within the daily limit. */
  presetAmount(requested: number): Observable<number | undefined> {
    if (this.#globalVars.licenseType !== LicenseType.Colombia || !(requested > 0)) return of(undefined);
    return this.#users.send(background(getLimits())).pipe(
      map(({ day = 0 }) => presetAmount(requested, day)),
      withFallback(presetAmount(requested, 0)),
    );
  }

  /**
   * Lists the methods. Banks whose codes arrive late are added at the end. `quickAmounts` replaces the quick amounts of
   * the list. Fails when the licence has no list.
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

  /** Payment companies in Mexico and Panama require an identity document. */
  get #areDocumentsRequired(): boolean {
    return [LicenseType.Mexico, LicenseType.Panama].includes(this.#globalVars.licenseType);
  }

  /** Whether the customer has to enter the number of an identity document. */
  requiresDocument(method: DepositMethod | undefined): boolean {
    return this.#areDocumentsRequired && method?.documentNumberRequired === true;
  }

  /** The number of the identity document that the servers know, or an empty text. */
  knownDocumentNumber(): Observable<string> {
    if (!this.#areDocumentsRequired) return of('');
    return this.#users.send(background(getUserData)).pipe(
      map((data) => data?.NIF ?? ''),
      catchError(() => of('')),
    );
  }

  /** Tracks a click on a button of the deposit pages. */
  trackClick(name: EventName, method: DepositMethod, amount: number | string, more: object = {}): void {
    const { user, currencyISOCode: currencyIsoCode } = this.#globalVars;
    const data = { userId: user.username, paymentMethod: method.name, currencyIsoCode, amount, ...more };
    this.#tracking.event(name, { data });
  }

  /** Creates the amount input for a method. */
  amountFor(method: DepositMethod): AmountEntry {
    const { licenseType: licence, isDesktop } = this.#globalVars;
    return new AmountEntry(method, {
      licence,
      validate: (entered) => depositAmountFault(entered, method, licence),
      replacementFor: (refused) =>
        isDesktop && !isNaN(refused) ? withinLimits(refused, method) : method.amount,
    });
  }

  /** Starts a deposit with a method that has a `start`. */
  start(
    { start, refusalActions: actions = depositRefusalActions }: DepositMethod,
    order: Pick<DepositOrder, 'amount' | 'documentNumber'>,
    handlers: AttemptHandlers<DepositStep>,
  ): Promise<void> {
    const { isDesktop, deviceType } = this.#globalVars;
    const device = isDesktop ? 'pc' : deviceType === 'cordova' ? 'cordova' : 'mobile';
    const documentNumber = plainDocumentNumber(order.documentNumber);
    const request = start!({ ...order, documentNumber, device });
    return this.#attempts.run(
      { request, actions, fallbackText: 'errorDeposit', hidesServerText: true },
      handlers,
    );
  }

  /** Creates the payment for PayPal's button, and passes its id to `accepted`. */
  createPaypal(amount: number, handlers: AttemptHandlers<string>): Promise<void> {
    const request = mapAccepted(createPaypalDeposit(amount), ({ paypalId }) => paypalId || undefined);
    return this.#attempts.run({ ...this.#paypalOptions, request }, handlers);
  }

  /**
   * Executes the payment that the customer has approved at PayPal. Waits for the end of another attempt, if the
   * customer has started one meanwhile.
   */
  finishPaypal(
    { paymentID, payerID }: Authorisation,
    handlers: AttemptHandlers<TransactionResult>,
  ): Promise<void> {
    const request = checkAccepted(executePaypalDeposit(paymentID, payerID));
    return this.#attempts.runNext({ ...this.#paypalOptions, request, movesMoney: true }, handlers);
  }

  /** Creates the code with which the customer pays at a shop. */
  createShopCode(handlers: AttemptHandlers<string>): Promise<void> {
    const { username = '' } = this.#globalVars.user;
    const request = mapAccepted(createDeposit(username), ({ transactionId }) => transactionId || undefined);
    return this.#attempts.run({ request, fallbackText: 'errorDeposit' }, handlers);
  }

  /** Loads the method's unpaid voucher, if there is one. */
  openVoucher({ openVoucher }: DepositMethod): Observable<Voucher | undefined> {
    if (!openVoucher) return of(undefined);
    return this.#users.send(openVoucher()).pipe(
      map((reply) => ('accepted' in reply ? reply.accepted : undefined)),
      catchError(() => of(undefined)),
    );
  }
}
