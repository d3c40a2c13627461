/*
 * Offers the ways to get a card and connects them to the shared card offers. Opening the page sets
 * up tracking of entries and requests a balance refresh. A choice of delivery by post comes back
 * as an event, which the template hands to the offers.
 */
import { Component, inject } from '@angular/core';
import { BalancesService } from '../../core/balances.service';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { CardOffers } from '../card-offers';
import { NewCardOptions } from '../new-card-options';

/** The page with the options to get a card. */
@Component({
  selector: 'card-request-page',
  imports: [NewCardOptions, PageLayout, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="v2_obTarj" />
      <div class="page">
        <p [innerHTML]="'GetCardordertx00' | translate"></p>
        <new-card-options (post)="offers.openForm2()" />
      </div>
    </page-layout>
  `,
  styleUrl: '../card-pages.css',
})
export class CardRequestPage {
  /**
   * Protected and not private, because the template calls it.
   */
  protected readonly offers = inject(CardOffers);

  constructor() {
    reportEntries('accessToGetCard', { description: 'Solicitar Tarjeta Tolvan' });
    // Nothing waits for the refresh, so the options appear without it.
    inject(BalancesService).refreshBalance(true);
  }
}
