import { Component, DestroyRef, inject, Service, signal } from '@angular/core';
import { homeBanners } from '../../../core/banner-lists';
import { webAddress } from '../../../core/embedded/web-address';
import { Events } from '../../../core/events';
import { GlobalVars } from '../../../core/global-vars';
import { withFallback } from '../../../core/http/with-fallback';
import { serverAddress } from '../../../core/http/server-bases';
import { LicenseType } from '../../../core/licence';
import type { C_Banner } from '../../../core/models/banner';
import { UserService } from '../../../core/user.service';
import { openInNewWindow } from '../../../platform/open-in-new-window';
import { TolvanSliderComponent } from '../../../ui/banners/tolvan-slider';
import { HomeOrders } from './home-orders';

/** Those on show, for as long as the application runs: the next home page begins with them. */
@Service()
class ShownBanners {
  readonly list = signal<readonly C_Banner[]>([]);
}

/** The operator's banners, which lead to other pages and sites, or put bets into the slip. */
@Component({
  selector: 'home-banners',
  imports: [TolvanSliderComponent],
  template: `
    @if (loading() || banners().length) {
      <tolvan-slider
        [slides]="loading() ? undefined : banners()"
        [controls]="globalVars.isDesktop"
        (clickedSlide)="follow($event)"
      />
    }
  `,
})
export class HomeBanners {
  protected readonly globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #orders = inject(HomeOrders);

  protected readonly banners = inject(ShownBanners).list;
  protected readonly loading = signal(false);

  constructor() {
    // The list of the other licences changes more often.
    if (this.globalVars.licenseType !== LicenseType.Nacional || !this.banners().length) this.#load();
    inject(DestroyRef).onDestroy(inject(Events).subscribe('user:licenseChange', () => this.#load()));
  }

  protected follow({ Target, Url }: C_Banner): void {
    const isAddress = Url.includes('http');
    if (Target !== '_self') {
      const address = webAddress(Url);
      if (address) openInNewWindow(address.href);
    } else if (Url.includes('#')) {
      const isOwn = !isAddress || Url.includes(serverAddress('domain'));
      if (isOwn) this.globalVars.rootScope.extTryToGoPage(Url.slice(Url.indexOf('#') + 2));
    } else if (!isAddress && Url.includes('addbet')) {
      this.#orders.addBets(Url.slice(Url.indexOf('=') + 1));
    }
  }

  /** Banners that are on show stay until others have come. */
  #load(): void {
    this.loading.set(!this.banners().length);
    this.#users
      .getBanners(homeBanners(this.globalVars.isDesktop))
      .pipe(withFallback(undefined))
      .subscribe((banners) => {
        if (banners) this.banners.set(banners);
        this.loading.set(false);
      });
  }
}
