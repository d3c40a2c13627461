import { inject, Service } from '@angular/core';
import { defer, filter, firstValueFrom, map, repeat } from 'rxjs';
import { attempt } from '../core/attempt';
import { GlobalVars } from '../core/global-vars';
import { withFallback } from '../core/http/with-fallback';
import type { TransactionRow } from '../core/operations/movements';
import { tabStore } from '../core/storage';
import { UserService } from '../core/user.service';
import { Movements, type MovementFilter } from './history/movements';
import type { PaymentResult } from './payment-result';
import { isRefused } from './results/payment-reports';

/** A payment that the customer has confirmed and completes at a provider's page. */
export interface StartedPayment {
  readonly kind: PaymentResult['kind'];
  readonly amount: number;
  /** The id that the operator's servers have given the payment, if known. */
  readonly id?: string;
}

/** The owner and the time of a record in the tab's storage. */
interface StoredRecord {
  readonly customer: string;
  readonly since: number;
}

type PendingPayment = StartedPayment & StoredRecord;

/** The result in a link, while it is being verified. */
interface PendingLink extends StoredRecord {
  readonly linked: PaymentResult;
}

const pendingPaymentKey = 'paymentUnderWay';
const pendingLinkKey = 'paymentAskedFor';
/** How long a tab waits for the result of a payment. */
const maxPaymentMs = 3_600_000;
/** The servers may know a payment only some seconds after the customer returns, so the search for it is repeated. */
const retryIntervalMs = 1500;
const searchTimeoutMs = 7000;

const paidStates = ['Completada', 'Aprobada'];
const isPaid = ({ Estado }: TransactionRow) => paidStates.includes(Estado);
const hasId = ({ Referencia, CodigoTransacion }: TransactionRow, id = '') =>
  id !== '' && [Referencia, CodigoTransacion].includes(id);

/**
 * Verifies payment results that come in a link. Providers return customers with such links, but anybody can write one,
 * so nothing that only the link says is shown or sent to trackers.
 */
@Service()
export class ReturnedPayments {
  readonly #globalVars = inject(GlobalVars);
  readonly #movements = inject(Movements);
  readonly #users = inject(UserService);
  #isVerifying = false;

  /** Stores the payment whose result this tab waits for. */
  waitForResult(payment: StartedPayment): void {
    const pending: PendingPayment = { ...payment, ...this.#newRecord() };
    tabStore.write(pendingPaymentKey, JSON.stringify(pending));
  }

  /** Call this when the result is known or the customer has left the payment. */
  stopWaiting(): void {
    tabStore.remove(pendingPaymentKey);
  }

  /**
   * Returns the verified result for a link, or undefined when the outcome is unknown. This can take some seconds, since
   * the servers may know the payment later than the customer returns.
   */
  async verify(linked: PaymentResult): Promise<PaymentResult | undefined> {
    const stored = tabStore.read(pendingPaymentKey);
    const pendingLink: PendingLink = { linked, ...this.#newRecord() };
    tabStore.write(pendingLinkKey, JSON.stringify(pendingLink));
    this.#isVerifying = true;
    const result = await this.#resultOf(linked, this.#pendingPayment(linked.kind, stored));
    // Cleared only now, since the customer may have reloaded the page, or may have started another payment.
    if (tabStore.read(pendingPaymentKey) === stored) this.stopWaiting();
    tabStore.remove(pendingLinkKey);
    this.#isVerifying = false;
    return result;
  }

  /** The result that was being verified when the customer reloaded the page. The address no longer contains it. */
  interruptedResult(): PaymentResult | undefined {
    if (this.#isVerifying) return undefined;
    const pendingLink = attempt(() => JSON.parse(tabStore.read(pendingLinkKey) ?? '') as PendingLink);
    return this.#isCurrent(pendingLink) ? pendingLink.linked : undefined;
  }

  async #resultOf(linked: PaymentResult, pending?: PendingPayment): Promise<PaymentResult | undefined> {
    const { kind, idTransaction: linkedId } = linked;
    const hasFailed = !linked.success || isRefused(linked);
    const matches = (movement: TransactionRow) => {
      if (hasId(movement, linkedId)) return true;
      // A success without an id proves nothing about a pending payment, which the customer may not have paid yet.
      return hasId(movement, pending?.id) && (hasFailed || movement.Estado !== 'Pendiente');
    };
    const row = linkedId || pending?.id ? await this.#find(kind, matches) : undefined;
    if (row ? row.Estado === 'Cancelada' || (hasFailed && !isPaid(row)) : hasFailed)
      return { kind, success: false, error: linked.success ? '' : await this.#failureText(linked.error) };
    if (!row) return pending && unconfirmedResult(pending);
    return {
      kind,
      success: true,
      idTransaction: (hasId(row, linkedId) ? linkedId : pending?.id) ?? '',
      amount: String(row.Cantidad ?? ''),
      isFirstDeposit: kind === 'deposit' && (await this.#isFirstDeposit(row)),
      paymentMethod: linked.success ? methodCode(linked.paymentMethod) : '',
      paymentStatus: isPaid(row) ? undefined : 'PENDING',
    };
  }

  /** The server returns the user name in varying letter case. */
  #newRecord(): StoredRecord {
    return { customer: (this.#globalVars.user.username ?? '').toLowerCase(), since: Date.now() };
  }

  #isCurrent<Stored extends StoredRecord>(record: Stored | undefined): record is Stored {
    const { customer, since } = this.#newRecord();
    return record?.customer === customer && since - record.since < maxPaymentMs;
  }

  #pendingPayment(kind: PaymentResult['kind'], stored: string | null): PendingPayment | undefined {
    const pending = attempt(() => JSON.parse(stored ?? '') as PendingPayment);
    return this.#isCurrent(pending) && pending.kind === kind ? pending : undefined;
  }

  #find(
    kind: PaymentResult['kind'],
    matches: (row: TransactionRow) => boolean,
  ): Promise<TransactionRow | undefined> {
    const latest = { kind: kind === 'deposit' ? kind : 'withdrawals', days: 2, state: 'all' } as const;
    return this.#search(latest, (rows) => rows.find(matches));
  }

  /** True when the servers know no other paid deposit of the customer. */
  async #isFirstDeposit({ Referencia }: TransactionRow): Promise<boolean> {
    const paid = { kind: 'deposit', days: 3650, state: 'Completada' } as const;
    const isFirst = await this.#search(paid, (rows) => rows.every((row) => row.Referencia === Referencia));
    return isFirst ?? false;
  }

  /** Reloads the list until `select` finds something in it, or the time is over. */
  #search<Found>(
    movements: MovementFilter,
    select: (rows: readonly TransactionRow[]) => Found | undefined,
  ): Promise<Found | undefined> {
    const matches = defer(() => this.#movements.list(movements)).pipe(
      map((rows) => rows && select(rows)),
      repeat({ delay: retryIntervalMs }),
      filter((found) => found !== undefined),
    );
    return firstValueFrom(matches.pipe(withFallback(undefined, searchTimeoutMs)));
  }

  /**
   * Uses only the failure code of a link, since the link can contain any text. The code is at its end, except 174 (missing
   * documents), which can be anywhere.
   */
  async #failureText(error: string): Promise<string> {
    const code = error.includes('174') ? '174' : /(?:^|error)(\d+)\)?\s*$/.exec(error)?.[1];
    return code ? this.#users.searchErrorCode(code).catch(() => '') : '';
  }
}

/** For a payment that the servers don't know: it has only the values that the customer has confirmed. */
const unconfirmedResult = ({ kind, amount, id = '' }: PendingPayment): PaymentResult => ({
  kind,
  success: true,
  idTransaction: id,
  amount: String(amount),
  isFirstDeposit: false,
  paymentMethod: '',
  paymentStatus: 'PENDING',
  isUnconfirmed: true,
});

const methodCode = (code: string | number) => (/^\d+$/.test(String(code)) ? code : '');
