/*
 * Shows a promotion's image with two buttons, one for its conditions and one for its site. The
 * data comes from the parent through an input, and each click reads the address from it at that
 * moment, so a changed promotion takes effect without further work. Navigation goes through the
 * shared root scope.
 */
import { Component, inject, input } from '@angular/core';
import { GlobalVars } from '../../../core/global-vars';
import type { TemporaryPromotion } from '../../../core/page-scripts';
import { TrackEvent } from '../../../core/tracking/track-event';
import { TranslateAnyPipe, TranslatePipe } from '../../../core/translate-pipe';

/** A banner with buttons for the site of a promotion and for its conditions. */
@Component({
  selector: 'temporary-promotion',
  imports: [TrackEvent, TranslateAnyPipe, TranslatePipe],
  host: { class: 'card' },
  template: `
    <img [src]="promotion().bannerMobileImage" [alt]="'promotions' | translate" />
    <div>
      <button type="button" class="text-button" (click)="openInfo()">{{ '+Info' | translate }}</button>
      <button
        type="button"
        class="button button--main"
        [track-event]="{ name: 'OpenTemporaryPromotionFromHome', second: globalVars.currentPage }"
        (click)="open()"
      >
        {{ promotion().openPromotionButtonText ?? '' | translateAny }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
    }

    img {
      display: block;
      width: 100%;
    }

    div {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: var(--gap-2) var(--gap-3);
    }
  `,
})
export class TemporaryPromotionBlock {
  protected readonly globalVars = inject(GlobalVars);

  /**
   * Reading a required input before the parent has set it throws, so it may be used in the
   * template and in click handlers, but not in the constructor.
   */
  readonly promotion = input.required<TemporaryPromotion>();

  protected openInfo(): void {
    // Renamed because the target page receives its address under the key "url"; the same holds in
    // open.
    const { promosInfoPageUrl: url } = this.promotion();
    this.globalVars.rootScope.gotoPage('PromotionsPage', { url }, 'push');
  }

  protected open(): void {
    const { temporaryPromotioSiteUrl: url } = this.promotion();
    this.globalVars.rootScope.openModalOrPage('ExternalPage', { url });
  }
}
