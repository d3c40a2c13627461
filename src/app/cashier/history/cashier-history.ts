/*
 * Lists the customer's movements by period, kind and state, and keeps the list current while it is
 * open. The three filter signals are shared by the filter controls and the loader. Choosing a
 * filter or cancelling goes through `load`, which also tells the parent; a closed payment result
 * or a changed balance only refreshes the rows.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { filter, skip } from 'rxjs';
import { BalancesService } from '../../core/balances.service';
import { GlobalVars } from '../../core/global-vars';
import { loadable } from '../../core/loadable';
import type { TransactionRow } from '../../core/operations/movements';
import { Prompts } from '../../core/prompts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { ListFilters, periods, type Choices, type ListFilter } from '../../ui/list-filters/list-filters';
import { SideMenus } from '../../ui/side-menus';
import { ListState } from '../../ui/list-state/list-state';
import { Cashier } from '../page/cashier';
import { CsHistoryItem } from './cs-history-item';
import { Movements, type MovementFilter } from './movements';
import { PendingWithdrawals } from './pending-withdrawals';

/**
 * Each pair holds the filter's value and then its text key. The value must match the initial "all"
 * of the signals below.
 */
const all: Choices[number] = ['all', 'histaptodas'];
const kinds: Choices = [all, ['deposit', 'Depósito'], ['withdrawals', 'Cobro']];
/**
 * The values go to `Movements` through a type cast, so the compiler won't notice one that
 * `MovementFilter` doesn't know.
 */
const states: Choices = [all, ['Completada', 'complet'], ['Pendiente', 'pending'], ['Cancelada', 'cancel']];

/** The history of deposits and withdrawals. Pending withdrawals can be cancelled. */
@Component({
  selector: 'page-cashier-history',
  imports: [CsHistoryItem, ListFilters, ListState, TranslatePipe],
  templateUrl: './cashier-history.html',
  styleUrl: './cashier-history.css',
})
export class CashierHistory {
  readonly #balances = inject(BalancesService);
  readonly #globalVars = inject(GlobalVars);
  readonly #movements = inject(Movements);
  readonly #pending = inject(PendingWithdrawals);
  readonly #prompts = inject(Prompts);

  /** Emits when another list starts to load. */
  readonly filterSelected = output();

  readonly #period = signal('90');
  readonly #kind = signal('all');
  readonly #state = signal('all');
  protected readonly filters: readonly ListFilter[] = [
    { name: 'hDate', choices: periods, chosen: this.#period },
    { name: 'uPPExtractTip', choices: kinds, chosen: this.#kind },
    { name: 'hStade', choices: states, chosen: this.#state },
  ];

  /** Depends on the width, not on the device: a zoomed page on a desktop has no more room than a phone. */
  protected readonly isWide = inject(SideMenus).asColumns;
  /**
   * Reads the filter signals when it runs, so a signal must be set before `load` is called.
   */
  protected readonly rows = loadable(() => {
    // The balance on screen must include the deposits that the list shows as completed.
    this.#balances.refreshBalance(true);
    return this.#movements.list({
      days: Number(this.#period()),
      kind: this.#kind() as MovementFilter['kind'],
      state: this.#state() as MovementFilter['state'],
    });
  });

  /**
   * `takeUntilDestroyed` without an argument and `toObservable` need an injection context, hence
   * the setup here. `skip(1)` drops the current balance, which the first load covers. Loading also
   * refreshes the balance, but `computed` passes on changed values only, so an unchanged balance
   * doesn't start another round.
   */
  constructor() {
    this.rows.load();
    inject(Cashier)
      .resultClosed.pipe(takeUntilDestroyed())
      .subscribe(() => this.rows.refresh());
    // After a lost reply, the server may finish the payment while the list is open.
    toObservable(computed(() => this.#globalVars.user.balance))
      .pipe(
        skip(1),
        filter(() => this.#globalVars.user.logged),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.rows.refresh());
    inject(TrackingService).event('AccessToCashiertHistory', { description: 'Acceder historial depositos' });
  }

  protected load(): void {
    this.filterSelected.emit();
    this.rows.load();
  }

  protected async showDetail(row: TransactionRow): Promise<void> {
    const { closed } = await this.#globalVars.rootScope.openDialog(
      'CashierHistoryDetailPage',
      { row },
      { backdropDismiss: true },
    );
    // Closing with OK gives no value, so the strict comparison leaves the movement alone.
    if ((await closed) === true) await this.askToCancel(row);
  }

  protected async askToCancel(row: TransactionRow): Promise<void> {
    const isConfirmed = await this.#prompts.confirm({
      header: 'confirm',
      message: '¿Estás seguro de cancelar el Cobro pendiente?',
      ok: 'rY',
      cancel: 'rN',
      backdropDismiss: true,
    });
    if (!isConfirmed) return;
    // The list is reloaded only after this has finished. If it throws, the filter and the rows
    // stay as they are.
    await this.#pending.cancel(row);
    // With "Pendiente" still chosen, a movement that is no longer pending would be missing from
    // the new list.
    this.#state.set('all');
    this.load();
  }
}
