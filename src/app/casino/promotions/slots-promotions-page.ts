/*
 * Shows the operator's slots promotions site in a frame below the slots header and turns messages
 * from that frame into navigation inside the application. The frame address is built once with the
 * login state, and the same address is given to the frame as the trusted one. The base class
 * handles the slot visit and calls the tracking hook on each showing.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { siteAddress, spain } from '../../core/site-addresses';
import { TrackingService } from '../../core/tracking/tracking.service';
import { whileShown } from '../../platform/shown';
import { openRequestedPage } from '../../promotions/sites/requested-page';
import { SlotsBonusesService } from '../../promotions/slots-bonuses.service';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { SiteFrame } from '../../ui/site-frame/site-frame';
import { SlotHeaderComponent } from '../section/slot-header';
import { SlotsSectionPage } from '../section/slots-section-page';

/** The promotions for slots: a page of the operator's site, which can open pages of the application. */
@Component({
  selector: 'slots-promotions-page',
  imports: [PageLayout, SiteFrame, SlotHeaderComponent],
  template: `
    <page-layout>
      <slot-header header currentNavigation="promo" />
      <site-frame
        title="Promociones"
        [address]="address"
        [trusted]="address"
        (siteMessage)="onMessage($event)"
      />
    </page-layout>
  `,
})
export class SlotsPromotionsPage extends SlotsSectionPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);

  /**
   * Read once, when the page is created: a later login or logout does not change the query
   * parameter. The initializer needs the field with the global variables above it.
   */
  protected readonly address = `${siteAddress(spain.slotsPromotions)}?authenticated=${this.#globalVars.user.logged}`;

  constructor() {
    super();
    const bonuses = inject(SlotsBonusesService);
    // Nothing is stored on showing: the callback only returns the function that stores the cookie.
    whileShown(() => () => bonuses.storeIforiumPromoCookie());
  }

  getTrackingInfo() {
    return undefined;
  }

  protected onEnter(): void {
    this.#tracking.event('SlotsPromotion', { description: 'Entrar en slots promotion' });
  }

  protected onMessage(message: unknown): void {
    openRequestedPage(message, this.#globalVars.rootScope);
  }
}
