/*
 * Wraps the list of pending withdrawals in a dialog whose result is whatever rows are left. The
 * rows arrive as page parameters, live in one signal and go down to the list, which hands back a
 * new array when it changes. Both the button and an emptied list close the dialog with the current
 * rows.
 */
import { Component, signal } from '@angular/core';
import type { TransactionRow } from '../../core/operations/movements';
import { BasePage } from '../../core/tracking/base-page';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { CsPendingList } from './cs-pending-list';

/** A dialog to cancel pending withdrawals before an online deposit. Closes with the remaining ones. */
@Component({
  selector: 'page-cashier-pending-payments',
  host: { class: 'small-dialog small-dialog--rows' },
  imports: [CsPendingList, TranslatePipe],
  template: `
    <h1>{{ 'textCancelCobOnDep' | translate }}</h1>
    <cs-pending-list [rows]="rows()" (rowsChange)="show($event)" />
    <button type="button" class="text-button" (click)="page.close(rows())">
      {{ 'v2_volver' | translate }} {{ 'a Cajero' | translate }}
    </button>
  `,
  styles: `
    :host {
      background: var(--page);
    }

    h1 {
      color: var(--bad);
      font-size: var(--text-large);
    }
  `,
})
export class CashierPendingPaymentsPage extends BasePage {
  protected readonly page = injectPage<{ rows: readonly TransactionRow[] }>();
  /**
   * Without rows in the parameters the dialog opens empty and stays open, since only a change
   * reported by the list closes it by itself.
   */
  protected readonly rows = signal(this.page.trustedParams.rows ?? []);

  getTrackingInfo() {
    return { uri: '/CashierPendingPayments', description: 'CashierPendingPayments' };
  }

  protected show(rows: readonly TransactionRow[]): void {
    this.rows.set(rows);
    if (!rows.length) void this.page.close(rows);
  }
}
