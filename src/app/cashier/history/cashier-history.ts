import { Component, inject, output, signal, type WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, of, Subject, switchMap } from 'rxjs';
import { GlobalVars } from '../../frame/global-vars';
import type { TransactionRow } from '../../frame/operations/movements';
import { TrackingService } from '../../frame/tracking/tracking.service';
import { Utils } from '../../frame/utils.service';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { TolvanIcon } from '../../ui/icon/icon';
import type { Choice } from '../../ui/radio-list/radio-list';
import { CsHistoryItem } from './cs-history-item';
import { Movements, type MovementFilter } from './movements.service';
import { PendingWithdrawals } from './pending-withdrawals.service';

interface Filter<Value extends string = string> {
  readonly title: string;
  readonly choices: readonly Choice<Value>[];
  readonly chosen: WritableSignal<Choice<Value>>;
}

/** The first choice holds until the customer takes another. */
const filter = <Value extends string>(title: string, ...choices: Choice<Value>[]): Filter<Value> => ({
  title,
  choices,
  chosen: signal(choices[0]),
});

/** What the customer has paid in and got out; what has not gone out yet can be cancelled. */
@Component({
  selector: 'page-cashier-history',
  imports: [CsHistoryItem, EmptyState, TolvanIcon, TranslatePipe],
  templateUrl: './cashier-history.html',
  styleUrl: './cashier-history.css',
})
export class CashierHistory {
  readonly #globalVars = inject(GlobalVars);
  readonly #movements = inject(Movements);
  readonly #pending = inject(PendingWithdrawals);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);

  /** Another list is on its way. */
  readonly filterSelected = output();

  readonly #period = filter(
    'hDate',
    { value: '90', name: 'histapu90d' },
    { value: '15', name: 'histapu15d' },
    { value: '7', name: 'histapu7d' },
    { value: '2', name: 'histapu2d' },
  );
  readonly #kind = filter<MovementFilter['kind']>(
    'uPPExtractTip',
    { value: 'all', name: 'histaptodas' },
    { value: 'deposit', name: 'Depósito' },
    { value: 'withdrawals', name: 'Cobro' },
  );
  readonly #state = filter<MovementFilter['state']>(
    'hStade',
    { value: 'all', name: 'histaptodas' },
    { value: 'Completada', name: 'complet' },
    { value: 'Pendiente', name: 'pending' },
    { value: 'Cancelada', name: 'cancel' },
  );
  protected readonly filters = [this.#period, this.#kind, this.#state] as readonly Filter[];

  protected readonly isDesktop = this.#globalVars.isDesktop;
  /** Nothing as long as they are on their way, or when they could not be read. */
  protected readonly rows = signal<readonly TransactionRow[] | undefined>(undefined);
  protected readonly isLoading = signal(false);
  readonly #queries = new Subject<MovementFilter>();

  constructor() {
    this.#queries
      .pipe(
        switchMap((query) => this.#movements.list(query).pipe(catchError(() => of(undefined)))),
        takeUntilDestroyed(),
      )
      .subscribe((rows) => {
        this.rows.set(rows);
        this.isLoading.set(false);
      });
    this.#load();
    inject(TrackingService).trackEvent([
      'AccessToCashiertHistory',
      '',
      '',
      'Acceder historial depositos',
      'event',
    ]);
  }

  protected ask({ title, choices, chosen }: Filter): void {
    void this.#utils.choose(title, choices, chosen().value, (value) => {
      if (value === chosen().value) return;
      chosen.set(choices.find((choice) => choice.value === value)!);
      this.filterSelected.emit();
      this.#load();
    });
  }

  protected async showDetail(row: TransactionRow): Promise<void> {
    const { closed } = await this.#globalVars.rootScope.openDialog(
      'CashierHistoryDetailPage',
      { row },
      { backdropDismiss: true },
    );
    if (await closed) this.askToCancel(row);
  }

  protected askToCancel(row: TransactionRow): void {
    const [title, no, yes] = ['confirm', 'rN', 'rY'].map((key) => this.#texts.instant(key) as string);
    const question = `¿Estás seguro de cancelar el ${row.Tipo} pendiente?`;
    void this.#utils.confirm(title, question, no, undefined, yes, () => void this.#cancel(row), true);
  }

  async #cancel(row: TransactionRow): Promise<void> {
    await this.#pending.cancel(row);
    this.#state.chosen.set(this.#state.choices[0]);
    this.filterSelected.emit();
    this.#load();
  }

  #load(): void {
    this.rows.set(undefined);
    this.isLoading.set(true);
    this.#queries.next({
      days: Number(this.#period.chosen().value),
      kind: this.#kind.chosen().value,
      state: this.#state.chosen().value,
    });
  }
}
