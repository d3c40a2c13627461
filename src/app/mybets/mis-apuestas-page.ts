/*
 * Shows the online bets and loads them when the page comes into view, not when it is built. One
 * `BetHistory` lives as long as the page and is handed to the list, so days loaded earlier are
 * still there at the next visit.
 */
import { Component, inject } from '@angular/core';
import { TrackingService } from '../core/tracking/tracking.service';
import { whileShown } from '../platform/shown';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { BetHistory } from './bet-history';
import { BetList } from './bet-list';
import { OnlineBets } from './bet-sources';

/** The page with the customer's online bets. */
@Component({
  selector: 'misApuestas-page',
  imports: [BetList, PageLayout, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="uPHBet" />
      <bet-list [history]="history" />
    </page-layout>
  `,
})
export class misApuestasPage {
  protected readonly history = new BetHistory(inject(OnlineBets), '2');

  constructor() {
    const tracking = inject(TrackingService);
    whileShown(() => {
      // The list is not loaded again when the customer comes back to the page.
      if (this.history.days()?.length) return;
      // Reached while `days` is undefined or empty, so a customer without bets causes a new load,
      // and a new tracking event, at each showing.
      this.history.load();
      tracking.event('AccessToBetHistory', { description: 'Acceder historial apuestas' });
    });
  }
}
