/*
 * Loads the pending withdrawals when the page is created and hands them to a list in which the
 * customer can cancel them. The page and the list share one state: the list reports its changed
 * rows, and the page writes them back into `rows`, so a cancellation shows without loading again.
 * Each cancellation is also reported to the tracking.
 */
import { Component, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CsPendingList } from '../../cashier/history/cs-pending-list';
import { PendingWithdrawals } from '../../cashier/history/pending-withdrawals';
import { loadable } from '../../core/loadable';
import type { TransactionRow } from '../../core/operations/movements';
import { reportEntries } from '../../core/tracking/report-entries';
import { TrackingService } from '../../core/tracking/tracking.service';
import { ListState } from '../../ui/list-state/list-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** The pending withdrawals, each with a button to cancel it. */
@Component({
  selector: 'charge-cancel-page',
  imports: [CsPendingList, ListState, PageLayout, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tCanCobTitle" />
      <list-state [of]="rows" emptyMessage="m_menu_noOnlineCob" emptyImage="assets/img/cobros.svg">
        <cs-pending-list
          all
          [rows]="rows.value() ?? []"
          (rowsChange)="rows.value.set($event)"
          (cancelled)="track($event)"
        />
      </list-state>
    </page-layout>
  `,
})
export class ChargeCancelPage {
  readonly #tracking = inject(TrackingService);
  readonly #pending = inject(PendingWithdrawals);
  /**
   * Takes the first reply and unsubscribes. An observable that completes without a value would
   * reject the promise.
   */
  protected readonly rows = loadable<readonly TransactionRow[]>(() =>
    firstValueFrom(this.#pending.list(true)),
  );

  constructor() {
    reportEntries('AccessToCancelOnlinePayments', { description: 'Acceder cancelar cobros online' });
    this.rows.load();
  }

  /**
   * Called with the row that the list reports as cancelled; it only reports the reference and
   * cancels nothing itself.
   */
  protected track({ Referencia }: TransactionRow): void {
    const description = 'Cancelacion cobro menu usuario';
    this.#tracking.event('cancelCobOnlineFromMenu', { id: Referencia, description });
  }
}
