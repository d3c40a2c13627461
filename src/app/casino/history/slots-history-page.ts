/*
 * Lists the customer's slot sessions for a chosen period. One signal holds that period: it is
 * passed to the filters as their chosen value and read again whenever a request is built, so both
 * work on the same value.
 */
import { Component, inject, signal } from '@angular/core';
import { CustomerRequests } from '../../core/customer-requests';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { ParseMoney } from '../../core/format/parse-money';
import { loadable } from '../../core/loadable';
import { TranslatePipe } from '../../core/translate-pipe';
import { whileShown } from '../../platform/shown';
import { type ListFilter, ListFilters, periods } from '../../ui/list-filters/list-filters';
import { ListState } from '../../ui/list-state/list-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { slotHistory } from './slot-history';

/** The slot sessions that the customer has played. */
@Component({
  selector: 'slots-history-page',
  imports: [ExtractDatePipe, ListFilters, ListState, PageLayout, ParseMoney, TranslatePipe, UserSectionTitle],
  templateUrl: './slots-history-page.html',
  styleUrl: './slots-history-page.css',
})
export class SlotsHistoryPage {
  readonly #requests = inject(CustomerRequests);

  readonly #period = signal('2');
  protected readonly filters: readonly ListFilter[] = [
    { name: 'histapfecha', choices: periods, chosen: this.#period },
  ];
  protected readonly sessions = loadable(() => this.#requests.load(slotHistory(this.#period())));

  constructor() {
    whileShown(() => {
      // The period is reset before loading, because the request is built from it. In the opposite
      // order, a page that was left on another period could request that one again while the
      // filter shows '2'.
      this.#period.set('2');
      this.sessions.load();
    });
  }
}
