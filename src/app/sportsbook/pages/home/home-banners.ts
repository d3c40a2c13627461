import { Component, DestroyRef, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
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
import { HomeLinkActions } from './home-link-actions';

/** Stores the loaded banners while the application runs, so that the next home page shows them at once. */
@Service()
class BannerCache {
  readonly list = signal<readonly C_Banner[]>([]);
}

/** The banners of the operator. A click opens a page or a site, or adds bets to the bet slip. */
@Component({
  selector: 'home-banners',
  imports: [TolvanSliderComponent],
  template: `
    @if (loading() || banners().length) {
      <tolvan-slider
        [slides]="loading() ? undefined : banners()"
        [controls]="globalVars.isDesktop"
        (clickedSlide)="open($event)"
      />
    }
  `,
})
export class HomeBanners {
  protected readonly globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #linkActions = inject(HomeLinkActions);
  readonly #destroyRef = inject(DestroyRef);

  protected readonly banners = inject(BannerCache).list;
  protected readonly loading = signal(false);

  constructor() {
    // Other licences change their banners more often, and load them at each visit.
    if (this.globalVars.licenseType !== LicenseType.Nacional || !this.banners().length) this.#load();
    this.#destroyRef.onDestroy(inject(Events).subscribe('user:licenseChange', () => this.#load()));
  }

  protected open({ Target, Url }: C_Banner): void {
    const isAddress = Url.includes('http');
    if (Target !== '_self') {
      const address = webAddress(Url);
      if (address) openInNewWindow(address.href);
    } else if (Url.includes('#')) {
      const isOwn = !isAddress || Url.includes(serverAddress('domain'));
      if (isOwn) this.globalVars.rootScope.extTryToGoPage(Url.slice(Url.indexOf('#') + 2));
    } else if (!isAddress && Url.includes('addbet')) {
      this.#linkActions.addBets(Url.slice(Url.indexOf('=') + 1));
    }
  }

  /** Banners that are already shown stay until the new ones are loaded. */
  #load(): void {
    this.loading.set(!this.banners().length);
    this.#users
      .getBanners(homeBanners(this.globalVars.isDesktop))
      // Browsers open few connections: a request that is never answered must not keep one when the page is left.
      .pipe(withFallback(undefined), takeUntilDestroyed(this.#destroyRef))
      .subscribe((banners) => {
        if (banners) this.banners.set(banners);
        this.loading.set(false);
      });
  }
}
