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

/** Withdrawals that wait, each with a button that cancels it. */
@Component({
  selector: 'cs-pending-list',
  imports: [ExtractDatePipe, ParseTransactionMoney, ClickGuardDirective, TranslatePipe],
  template: `
    <div [clickGuard]="meaning()">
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
  readonly #life = inject(DestroyRef);
  readonly #pending = inject(PendingWithdrawals);
  protected readonly busy = inject(Attempts).busy;

  readonly rows = model.required<readonly TransactionRow[]>();
  /** Cancelled from elsewhere than where withdrawals are made. */
  readonly external = input(false, { transform: booleanAttribute });
  /** All that wait, not only those that bar a deposit. */
  readonly all = input(false, { transform: booleanAttribute });
  /** The customer wants to cancel this one. */
  readonly cancelled = output<TransactionRow>();

  /** The list can come, or lose a row, under the customer's finger. */
  protected readonly meaning = computed(() =>
    this.rows()
      .map(({ Referencia }) => Referencia)
      .join(),
  );

  protected async cancel(row: TransactionRow): Promise<void> {
    if (this.busy()) return;
    this.cancelled.emit(row);
    const isCancelled = await this.#pending.cancel(row, this.external());
    // The list may take long, or not come at all.
    if (isCancelled) this.#show(this.rows().filter((other) => other !== row));
    this.#show(await firstValueFrom(this.#pending.list(this.all())).catch(() => this.rows()));
  }

  #show(rows: readonly TransactionRow[]): void {
    // The customer may have closed it.
    if (!this.#life.destroyed) this.rows.set(rows);
  }
}
