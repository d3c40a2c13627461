import { Component } from '@angular/core';
import { HalcashConditions } from '../../cashier/withdrawals/halcash-conditions';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** Explains how to get cash from a machine without a card. Opens as a dialog, or by a link. */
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
