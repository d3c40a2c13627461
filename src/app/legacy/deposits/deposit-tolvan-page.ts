/*
 * Wraps the shop deposit widget in a narrow page and opens the page of nearby shops when the
 * widget asks for it. The widget does the work of the deposit; this page adds the navigation and
 * the tracking.
 */
import { Component, inject } from '@angular/core';
import { CsShopDeposit } from '../../cashier/deposits/cs-shop-deposit';
import { CashierNavigation } from '../../cashier/cashier-navigation';
import { reportEntries } from '../../core/tracking/report-entries';
import { SlotsBonusesService } from '../../promotions/slots-bonuses.service';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** Shows the code for a deposit in a shop. */
@Component({
  selector: 'deposit-tolvan-page',
  imports: [CsShopDeposit, PageLayout, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tDepLoc" />
      <cs-shop-deposit (openTolvanLocals)="navigation.openPage('NearestLocalPage')" />
    </page-layout>
  `,
})
export class DepositTolvanPage {
  protected readonly navigation = new CashierNavigation();

  /**
   * Runs once for each page that is created, so coming back to a page that still exists reports
   * nothing again.
   */
  constructor() {
    inject(SlotsBonusesService).storeIforiumPromoCookie();
    reportEntries('AccessToLocalDeposits', { description: 'Acceder a depositos en local' });
    reportEntries('getBetHistoryTar', { description: 'Depositar en local' });
  }
}
