import { inject, Service } from '@angular/core';
import { forkJoin, map, of, type Observable } from 'rxjs';
import {
  getDeposits,
  getPayments,
  type MovementState,
  type TransactionHistoryGroup,
  type TransactionRow,
} from '../../frame/operations/movements';
import { UserService } from '../../frame/user.service';

export interface MovementFilter {
  readonly days: number;
  readonly state: MovementState;
  readonly kind: 'all' | 'deposit' | 'withdrawals';
}

/** Reads what the customer has paid in and got out. */
@Service()
export class Movements {
  readonly #userService = inject(UserService);

  /** One kind by day, as the servers group it. A failure is left to whoever asks: the customer keeps what he sees. */
  days(kind: 'deposit' | 'withdrawals', { days, state }: Pick<MovementFilter, 'days' | 'state'>) {
    const operation = kind === 'deposit' ? getDeposits(state, days) : getPayments(state, days);
    return this.#userService.send(operation, this.#userService.handleUnasked);
  }

  /** The newest first. Without an answer to both questions it fails. */
  list({ days, state, kind }: MovementFilter): Observable<TransactionRow[]> {
    const none = of<TransactionHistoryGroup[]>([]);
    return forkJoin([
      kind === 'withdrawals' ? none : this.#userService.send(getDeposits(state, days)),
      kind === 'deposit' ? none : this.#userService.send(getPayments(state, days)),
    ]).pipe(map((groups) => newestFirst(groups.flat())));
  }
}

const newestFirst = (groups: readonly TransactionHistoryGroup[]) =>
  groups
    .flatMap(({ DepositPayments }) => DepositPayments)
    // Of movements of the same moment, deposits come first.
    .sort((a, b) => (a.Fecha === b.Fecha ? 0 : a.Fecha < b.Fecha ? 1 : -1));

/** A withdrawal that has not gone out yet. */
export const isCancellable = ({ Estado, Tipo }: TransactionRow) => Estado === 'Pendiente' && Tipo === 'Cobro';
