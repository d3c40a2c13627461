import { Component, inject } from '@angular/core';
import { TrackingService } from '../core/tracking/tracking.service';
import { whileShown } from '../platform/shown';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { BetHistory } from './bet-history';
import { BetList } from './bet-list';
import { OnlineBets } from './bet-sources';

/** What became of the customer's bets. */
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
      // Whoever comes back finds his list as it was.
      if (this.history.days()?.length) return;
      this.history.load();
      tracking.event('AccessToBetHistory', { description: 'Acceder historial apuestas' });
    });
  }
}
