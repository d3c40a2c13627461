import { inject, Service } from '@angular/core';
import { CustomerRequests } from '../../core/customer-requests';
import {
  getDeposits,
  getPayments,
  type MovementState,
  type TransactionHistoryGroup,
  type TransactionRow,
} from '../../core/operations/movements';

export interface MovementFilter {
  readonly days: number;
  readonly state: MovementState;
  readonly kind: 'all' | 'deposit' | 'withdrawals';
}

/** Loads the customer's deposits and withdrawals. Returns undefined without a reply. */
@Service()
export class Movements {
  readonly #requests = inject(CustomerRequests);

  /** Movements of one kind, grouped by day as the servers send them. */
  days(kind: 'deposit' | 'withdrawals', { days, state }: Pick<MovementFilter, 'days' | 'state'>) {
    return this.#requests.load(kind === 'deposit' ? getDeposits(state, days) : getPayments(state, days));
  }

  /** All movements that match the filter, newest first. */
  async list({ kind, ...filter }: MovementFilter): Promise<TransactionRow[] | undefined> {
    const kinds = kind === 'all' ? (['deposit', 'withdrawals'] as const) : [kind];
    const groups = await Promise.all(kinds.map((each) => this.days(each, filter)));
    return groups.includes(undefined) ? undefined : newestFirst(groups.flatMap((days) => days!));
  }
}

const newestFirst = (groups: readonly TransactionHistoryGroup[]) =>
  groups
    .flatMap(({ DepositPayments }) => DepositPayments)
    // The sort is stable: deposits come first among movements with the same time.
    .sort((a, b) => (a.Fecha === b.Fecha ? 0 : a.Fecha < b.Fecha ? 1 : -1));

export const isCancellable = ({ Estado, Tipo }: TransactionRow) => Estado === 'Pendiente' && Tipo === 'Cobro';
