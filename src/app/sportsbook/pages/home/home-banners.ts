import { Component, DestroyRef, inject, signal } from '@angular/core';
import { webAddress } from '../../../frame/embedded/web-address';
import { Events } from '../../../frame/events';
import { GlobalVars } from '../../../frame/global-vars';
import { atBest } from '../../../frame/http/at-best';
import { serverAddress } from '../../../frame/http/server-bases';
import { LicenseType } from '../../../frame/licence';
import type { C_Banner } from '../../../frame/models/banner';
import { UserService } from '../../../frame/user.service';
import { openApart } from '../../../platform/open-apart';
import { TolvanSliderComponent } from '../../../ui/banners/tolvan-slider';
import { HomeOrders } from './home-orders';

/** The operator's banners, which lead to other pages and sites, or put bets into the slip. */
@Component({
  selector: 'home-banners',
  imports: [TolvanSliderComponent],
  template: `
    @if (loading() || globalVars.lstBanners.length) {
      <tolvan-slider
        [slides]="loading() ? undefined : globalVars.lstBanners"
        [controls]="globalVars.isDesktop"
        (clickedSlide)="follow($event)"
      />
    }
  `,
})
export class HomeBanners {
  protected readonly globalVars = inject(GlobalVars);
  readonly #userService = inject(UserService);
  readonly #orders = inject(HomeOrders);

  protected readonly loading = signal(false);

  constructor() {
    const { licenseType, lstBanners } = this.globalVars;
    // The list of the other licences changes more often.
    if (licenseType !== LicenseType.Nacional || !lstBanners.length) this.#load();
    inject(DestroyRef).onDestroy(inject(Events).subscribe('user:licenseChange', () => this.#load()));
  }

  protected follow({ Target, Url }: C_Banner): void {
    const isAddress = Url.includes('http');
    if (Target !== '_self') {
      const address = webAddress(Url);
      if (address) openApart(address.href);
    } else if (Url.includes('#')) {
      const isOwn = !isAddress || Url.includes(serverAddress('domain'));
      if (isOwn) this.globalVars.rootScope.extTryToGoPage(Url.slice(Url.indexOf('#') + 2));
    } else if (!isAddress && Url.includes('addbet')) {
      this.#orders.addBets(Url.slice(Url.indexOf('=') + 1));
    }
  }

  /** Banners that are on show stay until others have come. */
  #load(): void {
    this.loading.set(!this.globalVars.lstBanners.length);
    const list = this.globalVars.isDesktop ? 'bannerswebappPC' : 'Bannerswebapp';
    this.#userService
      .getBanners(list)
      .pipe(atBest(undefined))
      .subscribe((banners) => {
        if (banners) this.globalVars.lstBanners = banners;
        this.loading.set(false);
      });
  }
}
