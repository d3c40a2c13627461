import { Component, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { GlobalVars } from '../../frame/global-vars';
import { loaded } from '../../frame/loaded';
import type { TransactionRow } from '../../frame/operations/movements';
import { Questions } from '../../frame/questions';
import { TrackingService } from '../../frame/tracking/tracking.service';
import { TranslatePipe } from '../../frame/translate-pipe';
import { ListFilters, periods, type Choices, type ListFilter } from '../../ui/list-filters/list-filters';
import { SideMenus } from '../../ui/side-menus';
import { ListState } from '../../ui/list-state/list-state';
import { Cashier } from '../frame/cashier';
import { CsHistoryItem } from './cs-history-item';
import { Movements, type MovementFilter } from './movements.service';
import { PendingWithdrawals } from './pending-withdrawals.service';

const all: Choices[number] = ['all', 'histaptodas'];
const kinds: Choices = [all, ['deposit', 'Depósito'], ['withdrawals', 'Cobro']];
const states: Choices = [all, ['Completada', 'complet'], ['Pendiente', 'pending'], ['Cancelada', 'cancel']];

/** What the customer has paid in and got out; what has not gone out yet can be cancelled. */
@Component({
  selector: 'page-cashier-history',
  imports: [CsHistoryItem, ListFilters, ListState, TranslatePipe],
  templateUrl: './cashier-history.html',
  styleUrl: './cashier-history.css',
})
export class CashierHistory {
  readonly #globalVars = inject(GlobalVars);
  readonly #movements = inject(Movements);
  readonly #pending = inject(PendingWithdrawals);
  readonly #questions = inject(Questions);

  /** Another list is on its way. */
  readonly filterSelected = output();

  readonly #period = signal('90');
  readonly #kind = signal('all');
  readonly #state = signal('all');
  protected readonly filters: readonly ListFilter[] = [
    { name: 'hDate', choices: periods, chosen: this.#period },
    { name: 'uPPExtractTip', choices: kinds, chosen: this.#kind },
    { name: 'hStade', choices: states, chosen: this.#state },
  ];

  /** An enlarged page has no more room than a phone. */
  protected readonly isWide = inject(SideMenus).asColumns;
  protected readonly rows = loaded(() =>
    this.#movements.list({
      days: Number(this.#period()),
      kind: this.#kind() as MovementFilter['kind'],
      state: this.#state() as MovementFilter['state'],
    }),
  );

  constructor() {
    this.rows.load();
    inject(Cashier)
      .resultClosed.pipe(takeUntilDestroyed())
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
    if ((await closed) === true) await this.askToCancel(row);
  }

  protected async askToCancel(row: TransactionRow): Promise<void> {
    const isSure = await this.#questions.ask({
      header: 'confirm',
      message: '¿Estás seguro de cancelar el Cobro pendiente?',
      ok: 'rY',
      cancel: 'rN',
      backdropDismiss: true,
    });
    if (!isSure) return;
    await this.#pending.cancel(row);
    this.#state.set('all');
    this.load();
  }
}
