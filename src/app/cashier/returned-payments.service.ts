import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { tabStore } from '../frame/storage';
import { Movements } from './history/movements.service';
import type { PaymentResult } from './payment-result';

const key = 'paymentUnderWay';
/** After an hour at a provider, the operator's servers have to know the payment. */
const patience = 3_600_000;

/**
 * Providers lead customers back with a link that tells how the payment went. Anybody can write such a link, so it is
 * believed only in the tab from which the customer has gone to a provider, or when the operator's servers know the
 * payment: a bank's application may lead him to another tab.
 */
@Service()
export class ReturnedPayments {
  readonly #globalVars = inject(GlobalVars);
  readonly #movements = inject(Movements);

  /** From now on the customer is at a provider's. */
  expect(): void {
    tabStore.write(key, JSON.stringify({ customer: this.#customer, since: Date.now() }));
  }

  /** The provider has told its result; links have nothing to add. */
  settle(): void {
    tabStore.forget(key);
  }

  /** What can be believed of the result that a link tells: nothing when nobody knows of such a payment. */
  async believed(told: PaymentResult): Promise<PaymentResult | undefined> {
    const { customer, since } = JSON.parse(tabStore.read(key) ?? '{}') as Record<string, unknown>;
    this.settle();
    const isExpected = customer === this.#customer && Date.now() - Number(since) < patience;
    return isExpected ? told : this.#known(told);
  }

  get #customer(): string {
    return this.#globalVars.user.username ?? '';
  }

  async #known(told: PaymentResult): Promise<PaymentResult | undefined> {
    if (!told.success || !told.idTransaction) return undefined;
    const kind = told.kind === 'deposit' ? 'deposit' : 'withdrawals';
    const latest = await this.#movements.list({ kind, days: 1, state: 'all' });
    const row = latest?.find(({ Referencia }) => Referencia === told.idTransaction);
    if (!row || row.Estado === 'Cancelada') return undefined;
    const paymentStatus = row.Estado === 'Pendiente' ? 'PENDING' : undefined;
    return { ...told, amount: String(row.Cantidad ?? ''), paymentStatus };
  }
}
