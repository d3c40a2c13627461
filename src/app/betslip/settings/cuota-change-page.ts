/*
 * Puts the choice of accepted odds on a page of its own and goes to the home page when that choice
 * emits `saved`. The event comes only after the request has completed, so a failed request leaves
 * the customer on this page.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { reportEntries } from '../../core/tracking/report-entries';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { OddsAcceptance } from './odds-acceptance';

/** Opened by a link to choose which changed odds are accepted. Leads to the home page afterwards. */
@Component({
  selector: 'page-cuota-change',
  imports: [OddsAcceptance, PageLayout, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="oSubT" />
      <odds-acceptance (saved)="globalVars.rootScope.gotoPage('HomePage')" />
    </page-layout>
  `,
})
export class CuotaChangePage {
  protected readonly globalVars = inject(GlobalVars);

  constructor() {
    reportEntries('AccessToOddType', { description: 'Acceder tipo de cuota' });
  }
}
