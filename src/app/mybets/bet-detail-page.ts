import { Component, inject } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { TrackingService } from '../core/tracking/tracking.service';
import { TranslatePipe } from '../core/translate-pipe';
import { injectPage } from '../platform/page';
import { SbNavbar } from '../ui/bars/sb-navbar';
import { PageLayout } from '../ui/page-layout/page-layout';
import type { BetHistoryInfo } from './bet-records';
import { reportCashOutAbility } from './bet-rules';
import { OnlineBets, ShopBets } from './bet-sources';
import { DetailTicket } from './detail-ticket';
import { BetDetail } from './bet-detail';

interface Params {
  /** The number of the bet. */
  ticket: string;
  /** The bet as the list shows it. Lets the page appear before the detail is loaded. */
  betHistory: BetHistoryInfo;
  /** The bet was placed in a shop with the loyalty card. */
  presenciales: boolean;
}

/** The page with all details of one bet. */
@Component({
  selector: 'bet-detail-page',
  imports: [DetailTicket, PageLayout, SbNavbar, TranslatePipe],
  template: `
    <page-layout narrow>
      <sb-navbar header [back]="globalVars.gNav.canGoBack() ? 'page' : undefined">
        <h1>{{ 'uPHBet' | translate }}</h1>
      </sb-navbar>
      <detail-ticket [bet]="bet" [mayCashOut]="globalVars.features.EarlyCashoutEnabled" />
    </page-layout>
  `,
})
export class BetDetailPage {
  protected readonly globalVars = inject(GlobalVars);
  protected readonly bet: BetDetail;

  constructor() {
    const page = injectPage<Params>();
    const { betHistory, presenciales } = page.trustedParams;
    const number = page.params.ticket;
    const source = presenciales ? inject(ShopBets) : inject(OnlineBets);
    const tracking = inject(TrackingService);
    this.bet = new BetDetail(source, number ?? '', betHistory);
    if (number) {
      this.bet.load((detail) => reportCashOutAbility(tracking, detail));
    } else {
      page.isDone = true;
      this.globalVars.rootScope.gotoPage('misApuestasPage');
    }
  }
}
