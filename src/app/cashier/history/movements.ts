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

/** Reads what the customer has paid in and got out. Without an answer there is nothing. */
@Service()
export class Movements {
  readonly #requests = inject(CustomerRequests);

  /** One kind by day, as the servers group it. */
  days(kind: 'deposit' | 'withdrawals', { days, state }: Pick<MovementFilter, 'days' | 'state'>) {
    return this.#requests.load(kind === 'deposit' ? getDeposits(state, days) : getPayments(state, days));
  }

  /** The newest first. */
  async list({ kind, ...filter }: MovementFilter): Promise<TransactionRow[] | undefined> {
    const kinds = kind === 'all' ? (['deposit', 'withdrawals'] as const) : [kind];
    const groups = await Promise.all(kinds.map((each) => this.days(each, filter)));
    return groups.includes(undefined) ? undefined : newestFirst(groups.flatMap((days) => days!));
  }
}

const newestFirst = (groups: readonly TransactionHistoryGroup[]) =>
  groups
    .flatMap(({ DepositPayments }) => DepositPayments)
    // Of movements of the same moment, deposits come first.
    .sort((a, b) => (a.Fecha === b.Fecha ? 0 : a.Fecha < b.Fecha ? 1 : -1));

/** A withdrawal that has not gone out yet. */
export const isCancellable = ({ Estado, Tipo }: TransactionRow) => Estado === 'Pendiente' && Tipo === 'Cobro';
