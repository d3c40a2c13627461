import { Component, inject } from '@angular/core';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { BetHistory } from './bet-history';
import { BetList } from './bet-list';
import { ShopBets } from './bet-sources';

/** The page with the bets that the customer has placed in shops with the loyalty card. */
@Component({
  selector: 'mis-apuestas-presenciale-page',
  imports: [BetList, PageLayout, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="TolvanCardMybetsLocal" />
      <bet-list [history]="history" />
    </page-layout>
  `,
})
export class MisApuestasPresencialesPage {
  protected readonly history = new BetHistory(inject(ShopBets), '15');

  constructor() {
    this.history.load();
  }
}
