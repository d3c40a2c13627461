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
import { checkAccepted } from '../accepted-or-refused';
import { Attempts } from '../attempts';
import type { RefusalOptions } from '../refusal';

/** The code to collect the money may have been used already, so these can't be cancelled. */
const methodsWithIssuedCode = ['Hal-cash', 'Tarjeta TOLVAN', 'Tarjeta nominativa'];

/** Lists and cancels withdrawals that have not been paid yet. */
@Service()
export class PendingWithdrawals {
  readonly #amountDialogs = inject(AmountDialogs);
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #attempts = inject(Attempts);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);

  /** The withdrawals that can be cancelled; without `all`, only those that were requested online. */
  list(all = false): Observable<TransactionRow[]> {
    const operation = all ? getPendingPayments : getPendingOnlinePayments;
    const notCancellable = [...methodsWithIssuedCode, this.#texts.of('typeextractotarnom')];
    return this.#users
      .send(background(operation(this.#globalVars.user.username ?? '')))
      .pipe(map((rows) => rows.filter(({ Metodo }) => !notCancellable.includes(Metodo))));
  }

  /**
   * The withdrawals that have to be cancelled before an online deposit, if the operator requires that. Empty when they
   * can't be loaded, so that the customer can still deposit.
   */
  blockingDeposits(): Observable<TransactionRow[]> {
    const { getPendingOnlinePaymentsEnabled } = this.#globalVars.features;
    return getPendingOnlinePaymentsEnabled ? this.list().pipe(catchError(() => of([]))) : of([]);
  }

  /**
   * Cancels a withdrawal and shows the result. Resolves to true when the server has confirmed it; after a lost reply it
   * may be cancelled, too, so callers should always reload their list.
   */
  async cancel({ Referencia, Tipo, Cantidad }: TransactionRow, isExternal = false): Promise<boolean> {
    const { user } = this.#globalVars;
    const operation = cancelPendingPayments(user.username ?? '', Referencia, isExternal);
    // The failure codes of the main API mean nothing to a customer.
    const texts: RefusalOptions =
      moneyBase('CRUDoverTransactions') === 'transactions'
        ? {}
        : { knownCodeText: 'm_menu_noLater', fallbackText: 'm_knk_canCobKo', hidesServerText: true };
    let isCancelled = false;
    await this.#attempts.run(
      { request: checkAccepted(operation), movesMoney: true, ...texts },
      {
        accepted: () => {
          isCancelled = true;
          return this.#amountDialogs.showAlertCancelPayment(Cantidad, Tipo);
        },
        refused: ({ text }) => this.#prompts.confirm({ header: 'tFail', messageText: text }),
      },
    );
    return isCancelled;
  }
}
