import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CsPendingList } from '../../cashier/history/cs-pending-list';
import { PendingWithdrawals } from '../../cashier/history/pending-withdrawals.service';
import { Events } from '../../frame/events';
import { askedAgain } from '../../frame/http/asked-again';
import type { TransactionRow } from '../../frame/operations/movements';
import { reportEntries } from '../../frame/tracking/report-entries';
import { TrackingService } from '../../frame/tracking/tracking.service';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** The withdrawals that wait, each with a button that cancels it. */
@Component({
  selector: 'charge-cancel-page',
  imports: [CsPendingList, EmptyState, PageLayout, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tCanCobTitle" />
      @if (rows(); as waiting) {
        <cs-pending-list all [rows]="waiting" (rowsChange)="rows.set($event)" (cancelled)="track($event)" />
        @if (!waiting.length) {
          <empty-state message="m_menu_noOnlineCob" imageSource="assets/img/cobros.svg" />
        }
      } @else {
        <div class="skeleton"></div>
      }
    </page-layout>
  `,
  styles: `
    .skeleton {
      height: 200px;
    }
  `,
})
export class ChargeCancelPage {
  readonly #tracking = inject(TrackingService);
  /** Nothing until they are known. */
  protected readonly rows = signal<readonly TransactionRow[] | undefined>(undefined);

  constructor() {
    reportEntries(['AccessToCancelOnlinePayments', '', '', 'Acceder cancelar cobros online', 'event']);
    inject(PendingWithdrawals)
      .list(true)
      .pipe(askedAgain(inject(Events)), takeUntilDestroyed())
      .subscribe((rows) => this.rows.set(rows));
  }

  protected track({ Referencia }: TransactionRow): void {
    const description = 'Cancelacion cobro menu usuario';
    this.#tracking.trackEvent(['cancelCobOnlineFromMenu', Referencia, '', description, 'event']);
  }
}
