import { Directive } from '@angular/core';
import { BasePage } from '../../core/tracking/base-page';
import { injectPage } from '../../platform/page';
import type { PageName } from '../../platform/page-name';
import { whileShown } from '../../platform/shown';
import { SlotsVisit } from '../play/slots-visit';

/** Pages between which the customer can move without ending an open slot session. */
const sectionPages: readonly PageName[] = ['SlotsTournamentPage', 'SlotsRankingPage', 'SlotsPromotionsPage'];

/** Base class of the pages with the slots header. */
@Directive()
export abstract class SlotsSectionPage extends BasePage {
  constructor() {
    super();
    const visit = new SlotsVisit(injectPage(), { within: sectionPages });
    whileShown(() => {
      visit.enter();
      this.onEnter();
    });
  }

  /** Called each time the page is shown. */
  protected abstract onEnter(): void;
}
