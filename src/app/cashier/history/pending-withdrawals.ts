import { inject, Service } from '@angular/core';
import { catchError, map, of, type Observable } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { moneyBase } from '../../core/http/server-bases';
import { background } from '../../core/http/server-request';
import {
  cancelPendingPayments,
  getPendingOnlinePayments,
  getPendingPayments,
  type TransactionRow,
} from '../../core/operations/movements';
import { Prompts } from '../../core/prompts';
import { Texts } from '../../core/texts';
import { UserService } from '../../core/user.service';
import { AmountDialogs } from '../amount-dialogs';
import { accepting } from '../answer';
import { Attempts } from '../attempts';
import type { Wording } from '../refusal';

const withCodesThatAreOut = ['Hal-cash', 'Tarjeta TOLVAN', 'Tarjeta nominativa'];

/** Withdrawals that the customer has asked for and not yet got. */
@Service()
export class PendingWithdrawals {
  readonly #amountDialogs = inject(AmountDialogs);
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #attempts = inject(Attempts);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);

  /** Those that can be cancelled: the code of the others may be out already. Without `all`, only what was asked for online. */
  list(all = false): Observable<TransactionRow[]> {
    const ask = all ? getPendingPayments : getPendingOnlinePayments;
    const fixed = [...withCodesThatAreOut, this.#texts.of('typeextractotarnom')];
    return this.#users
      .send(background(ask(this.#globalVars.user.username ?? '')))
      .pipe(map((rows) => rows.filter(({ Metodo }) => !fixed.includes(Metodo))));
  }

  /**
   * Those that bar the customer from depositing online, where the operator wants it so. Nobody is kept from it because
   * they can't be had.
   */
  barring(): Observable<TransactionRow[]> {
    const { getPendingOnlinePaymentsEnabled } = this.#globalVars.features;
    return getPendingOnlinePaymentsEnabled ? this.list().pipe(catchError(() => of([]))) : of([]);
  }

  /**
   * Cancels one and tells the customer how that went; answers whether it is known to be cancelled. Whoever shows a list
   * loads it anew then, in any case.
   */
  async cancel({ Referencia, Tipo, Cantidad }: TransactionRow, isExternal = false): Promise<boolean> {
    const { user } = this.#globalVars;
    const operation = cancelPendingPayments(user.username ?? '', Referencia, isExternal);
    // The codes of the main API explain nothing to a customer.
    const texts: Wording =
      moneyBase('CRUDoverTransactions') === 'transactions'
        ? {}
        : { explained: 'm_menu_noLater', unexplained: 'm_knk_canCobKo', hidesWords: true };
    let isCancelled = false;
    await this.#attempts.run(
      { request: accepting(operation), movesMoney: true, ...texts },
      {
        accepted: () => {
          isCancelled = true;
          return this.#amountDialogs.showAlertCancelPayment(Cantidad, Tipo);
        },
        refused: ({ text }) => this.#prompts.confirm({ header: 'tFail', message: text }),
      },
    );
    return isCancelled;
  }
}
