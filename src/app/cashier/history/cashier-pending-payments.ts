import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { ExtractDatePipe } from '../../frame/format/date-pipes';
import { ParseMoney } from '../../frame/format/parse-money';
import type { TransactionRow } from '../../frame/operations/movements';
import { BasePage } from '../../frame/tracking/base-page';
import { injectPage } from '../../platform/page';
import { Attempts } from '../attempts.service';
import { PendingWithdrawals } from './pending-withdrawals.service';

/** Whoever still waits for withdrawals cancels them here before he deposits. */
@Component({
  selector: 'page-cashier-pending-payments',
  host: { class: 'small-dialog' },
  imports: [ExtractDatePipe, ParseMoney, TranslatePipe],
  template: `
    <h1>{{ 'textCancelCobOnDep' | translate }}</h1>
    @for (row of rows(); track row.Referencia) {
      <section class="card">
        <h2>{{ 'tCanCobT1' | translate }} {{ row.Metodo }}</h2>
        <dl class="facts">
          <dt>{{ 'hDate' | translate }}</dt>
          <dd class="figures">{{ row.Fecha | extractDate: [1] }}</dd>
          <dt>{{ 'tImp' | translate }}</dt>
          <dd class="figures">{{ row.Cantidad | parseMoney }}</dd>
          <dt>{{ 'tRef' | translate }}</dt>
          <dd class="figures">{{ row.Referencia }}</dd>
        </dl>
        <button type="button" class="button" [attr.aria-disabled]="busy() || null" (click)="cancel(row)">
          {{ 'tCanCobCam' | translate }}
        </button>
      </section>
    }
    <button type="button" class="text-button" (click)="page.close()">
      {{ 'v2_volver' | translate }} a Cajero
    </button>
  `,
  styles: `
    :host,
    .card {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap-3);
      padding: var(--gap-4);
    }

    :host {
      align-content: start;
      overflow-y: auto;
      background: var(--page);
    }

    h1 {
      color: var(--bad);
      font-size: var(--text-large);
    }

    h2 {
      font-size: var(--text-normal);
    }
  `,
})
export class CashierPendingPaymentsPage extends BasePage {
  readonly #pending = inject(PendingWithdrawals);
  protected readonly busy = inject(Attempts).busy;
  protected readonly page = injectPage<{ rows: readonly TransactionRow[] }>();
  protected readonly rows = signal(this.page.params.rows ?? []);

  getTrackingInfo() {
    return { uri: '/CashierPendingPayments', description: 'CashierPendingPayments' };
  }

  protected async cancel(row: TransactionRow): Promise<void> {
    await this.#pending.cancel(row);
    const rows = await firstValueFrom(this.#pending.list()).catch(() => this.rows());
    this.rows.set(rows);
    if (!rows.length) await this.page.close();
  }
}
