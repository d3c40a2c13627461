import { Component } from '@angular/core';
import { HalcashConditions } from '../../cashier/withdrawals/halcash-conditions';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** How to get cash from a machine without a card: over the page with the withdrawal, or by a link. */
@Component({
  selector: 'charge-online-more-info-page',
  imports: [HalcashConditions, PageLayout, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="HalCash" />
      <halcash-conditions class="card" />
    </page-layout>
  `,
  styles: `
    .card {
      padding: var(--gap-4);
    }
  `,
})
export class ChargeOnlineMoreInfoPage {}
