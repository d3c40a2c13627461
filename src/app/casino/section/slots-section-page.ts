import { Directive } from '@angular/core';
import { BasePage } from '../../core/tracking/base-page';
import { injectPage } from '../../platform/page';
import type { PageName } from '../../platform/page-name';
import { whileShown } from '../../platform/shown';
import { SlotsVisit } from '../play/slots-visit';

/** An open slot session goes on while the customer moves between these. */
const section: readonly PageName[] = ['SlotsTournamentPage', 'SlotsRankingPage', 'SlotsPromotionsPage'];

/** What the pages under the slots header have in common. */
@Directive()
export abstract class SlotsSectionPage extends BasePage {
  constructor() {
    super();
    const visit = new SlotsVisit(injectPage(), { within: section });
    whileShown(() => {
      visit.enter();
      this.entered();
    });
  }

  /** The page comes to the front, for the first time or again. */
  protected abstract entered(): void;
}
