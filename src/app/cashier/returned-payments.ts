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

/** A payment that the customer has confirmed, and goes on with at a provider's page. */
export interface StartedPayment {
  readonly kind: PaymentResult['kind'];
  readonly amount: number;
  /** Its id with the operator's servers, where these have told it. */
  readonly id?: string;
}

/** Whose payment it is, and since when the tab has kept it. */
interface Kept {
  readonly customer: string;
  readonly since: number;
}

type WaitingPayment = StartedPayment & Kept;

/** What a link has told, while the servers are asked about it. */
interface AskedLink extends Kept {
  readonly linked: PaymentResult;
}

const key = 'paymentUnderWay';
const askedKey = 'paymentAskedFor';
/** How long a tab waits for the result of a payment, in milliseconds. */
const longestPayment = 3_600_000;
/** How often the servers are asked for a payment that they don't know yet, and for how long, in milliseconds. */
const pace = 1500;
const longestSearch = 7000;

const paidStates = ['Completada', 'Aprobada'];
const isPaid = ({ Estado }: TransactionRow) => paidStates.includes(Estado);
const hasId = ({ Referencia, CodigoTransacion }: TransactionRow, id = '') =>
  id !== '' && [Referencia, CodigoTransacion].includes(id);

/**
 * Providers lead customers back with a link that tells how the payment went. Anybody can write such a link, so the
 * operator's servers are asked, and nothing that only the link says is shown or reported.
 */
@Service()
export class ReturnedPayments {
  readonly #globalVars = inject(GlobalVars);
  readonly #movements = inject(Movements);
  readonly #users = inject(UserService);
  #isAsking = false;

  /** This tab waits for the result of a payment from now on. */
  expect(payment: StartedPayment): void {
    const waiting: WaitingPayment = { ...payment, ...this.#keptNow() };
    tabStore.write(key, JSON.stringify(waiting));
  }

  /** The result is known, or the customer has left the payment: this tab waits no longer. */
  settle(): void {
    tabStore.remove(key);
  }

  /**
   * What can be shown of the result in a link; nothing when it is unknown how the payment went. Servers may learn of a
   * payment later than the customer comes back, so this can take some seconds.
   */
  async confirm(linked: PaymentResult): Promise<PaymentResult | undefined> {
    const stored = tabStore.read(key);
    const asked: AskedLink = { linked, ...this.#keptNow() };
    tabStore.write(askedKey, JSON.stringify(asked));
    this.#isAsking = true;
    const result = await this.#resultOf(linked, this.#waitingFor(linked.kind, stored));
    // Only now, since the customer may start the application anew meanwhile. He may also have begun another payment.
    if (tabStore.read(key) === stored) this.settle();
    tabStore.remove(askedKey);
    this.#isAsking = false;
    return result;
  }

  /** The result that was being confirmed when the customer reloaded the page. The address no longer holds it. */
  interrupted(): PaymentResult | undefined {
    if (this.#isAsking) return undefined;
    const asked = attempt(() => JSON.parse(tabStore.read(askedKey) ?? '') as AskedLink);
    return this.#isCurrent(asked) ? asked.linked : undefined;
  }

  async #resultOf(linked: PaymentResult, waiting?: WaitingPayment): Promise<PaymentResult | undefined> {
    const { kind, idTransaction: linkedId } = linked;
    const hasFailed = !linked.success || isRefused(linked);
    const isIt = (each: TransactionRow) => {
      if (hasId(each, linkedId)) return true;
      // A success that doesn't name the payment says nothing about one that the customer may not have paid yet.
      return hasId(each, waiting?.id) && (hasFailed || each.Estado !== 'Pendiente');
    };
    const row = linkedId || waiting?.id ? await this.#find(kind, isIt) : undefined;
    if (row ? row.Estado === 'Cancelada' || (hasFailed && !isPaid(row)) : hasFailed)
      return { kind, success: false, error: linked.success ? '' : await this.#ownText(linked.error) };
    if (!row) return waiting && unconfirmed(waiting);
    return {
      kind,
      success: true,
      idTransaction: (hasId(row, linkedId) ? linkedId : waiting?.id) ?? '',
      amount: String(row.Cantidad ?? ''),
      isFirstDeposit: kind === 'deposit' && (await this.#isFirst(row)),
      paymentMethod: linked.success ? methodCode(linked.paymentMethod) : '',
      paymentStatus: isPaid(row) ? undefined : 'PENDING',
    };
  }

  #keptNow(): Kept {
    return { customer: this.#globalVars.user.username ?? '', since: Date.now() };
  }

  #isCurrent<Record extends Kept>(kept: Record | undefined): kept is Record {
    const { customer, since } = this.#keptNow();
    return kept?.customer === customer && since - kept.since < longestPayment;
  }

  /** The payment of this kind whose result the tab waits for. */
  #waitingFor(kind: PaymentResult['kind'], stored: string | null): WaitingPayment | undefined {
    const waiting = attempt(() => JSON.parse(stored ?? '') as WaitingPayment);
    return this.#isCurrent(waiting) && waiting.kind === kind ? waiting : undefined;
  }

  #find(
    kind: PaymentResult['kind'],
    isIt: (row: TransactionRow) => boolean,
  ): Promise<TransactionRow | undefined> {
    const latest = { kind: kind === 'deposit' ? kind : 'withdrawals', days: 2, state: 'all' } as const;
    return this.#search(latest, (rows) => rows.find(isIt));
  }

  /** Whether the servers know of no other deposit that the customer has paid. */
  async #isFirst({ Referencia }: TransactionRow): Promise<boolean> {
    const paid = { kind: 'deposit', days: 3650, state: 'Completada' } as const;
    const isFirst = await this.#search(paid, (rows) => rows.every((row) => row.Referencia === Referencia));
    return isFirst ?? false;
  }

  /** Asks again while the list fails or `select` finds nothing in it. */
  #search<Found>(
    movements: MovementFilter,
    select: (rows: readonly TransactionRow[]) => Found | undefined,
  ): Promise<Found | undefined> {
    const answers = defer(() => this.#movements.list(movements)).pipe(
      map((rows) => rows && select(rows)),
      repeat({ delay: pace }),
      filter((found) => found !== undefined),
    );
    return firstValueFrom(answers.pipe(withFallback(undefined, longestSearch)));
  }

  /** Links can hold any text: of a failure only its code counts. */
  async #ownText(error: string): Promise<string> {
    const code = /(?:^|error)(\d+)\)?\s*$/.exec(error)?.[1];
    return code ? this.#users.searchErrorCode(code).catch(() => '') : '';
  }
}

/** What the customer has confirmed is all that is known. */
const unconfirmed = ({ kind, amount, id = '' }: WaitingPayment): PaymentResult => ({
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
