import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  model,
  output,
} from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import type { TransactionRow } from '../../core/operations/movements';
import { TranslatePipe } from '../../core/translate-pipe';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { Attempts } from '../attempts';
import { ParseTransactionMoney } from './parse-transaction-money';
import { PendingWithdrawals } from './pending-withdrawals';

/** Pending withdrawals, each with a button to cancel it. */
@Component({
  selector: 'cs-pending-list',
  imports: [ExtractDatePipe, ParseTransactionMoney, ClickGuardDirective, TranslatePipe],
  template: `
    <div [clickGuard]="rowIds()">
      @for (row of rows(); track row.Referencia) {
        <section class="card form">
          <h2>{{ 'tCanCobT1' | translate }} {{ row.Metodo }}</h2>
          <dl class="facts">
            <dt>{{ 'hDate' | translate }}</dt>
            <dd class="figures">{{ row.Fecha | extractDate: (all() || external() ? 'full' : 'day') }}</dd>
            <dt>{{ 'tImp' | translate }}</dt>
            <dd class="figures">{{ row | parseTransactionMoney }}</dd>
            <dt>{{ 'tRef' | translate }}</dt>
            <dd class="figures">{{ row.Referencia }}</dd>
          </dl>
          <button type="button" class="button" [attr.aria-disabled]="busy() || null" (click)="cancel(row)">
            {{ 'tCanCobCam' | translate }}
          </button>
        </section>
      }
    </div>
  `,
  styles: `
    div {
      display: grid;
      gap: var(--gap-3);
    }

    h2 {
      font-size: var(--text-normal);
    }
  `,
})
export class CsPendingList {
  readonly #destroyRef = inject(DestroyRef);
  readonly #pending = inject(PendingWithdrawals);
  protected readonly busy = inject(Attempts).busy;

  readonly rows = model.required<readonly TransactionRow[]>();
  /** Set on pages outside of the withdrawal section. The value is sent with the cancellation. */
  readonly external = input(false, { transform: booleanAttribute });
  /** Lists all pending withdrawals, not only those that were requested online. */
  readonly all = input(false, { transform: booleanAttribute });
  /** Emits on a click, before the request. */
  readonly cancelled = output<TransactionRow>();

  /** For `clickGuard`: the rows can move while the customer is clicking. */
  protected readonly rowIds = computed(() =>
    this.rows()
      .map(({ Referencia }) => Referencia)
      .join(),
  );

  protected async cancel(row: TransactionRow): Promise<void> {
    if (this.busy()) return;
    this.cancelled.emit(row);
    const isCancelled = await this.#pending.cancel(row, this.external());
    // Removes the row at once, since reloading the list may take long or fail.
    if (isCancelled) this.#show(this.rows().filter((other) => other !== row));
    this.#show(await firstValueFrom(this.#pending.list(this.all())).catch(() => this.rows()));
  }

  #show(rows: readonly TransactionRow[]): void {
    // The customer may have closed the list.
    if (!this.#destroyRef.destroyed) this.rows.set(rows);
  }
}
