import { Component, effect, inject, input, output, signal } from '@angular/core';
import { webAddress } from '../../core/embedded/web-address';
import { GlobalVars } from '../../core/global-vars';
import { withFallback } from '../../core/http/with-fallback';
import type { C_Banner } from '../../core/models/banner';
import { StoredCredentials } from '../../core/stored-credentials';
import { UserService } from '../../core/user.service';
import { openInNewWindow } from '../../platform/open-in-new-window';
import { TolvanSliderComponent } from './tolvan-slider';

/** A carousel with one of the server's banner lists. Handles the clicks on the banners. */
@Component({
  selector: 'custom-slider',
  imports: [TolvanSliderComponent],
  template: `
    @if (banners()?.length !== 0) {
      <tolvan-slider [slides]="banners()" [controls]="isDesktop" (clickedSlide)="clickBanner($event)" />
    }
  `,
})
export class CustomSliderComponent {
  readonly #users = inject(UserService);
  readonly #credentials = inject(StoredCredentials);
  protected readonly isDesktop = inject(GlobalVars).isDesktop;

  /** The name of the banner list. */
  readonly sliderService = input<string>();
  /** Tells the parent component to hide the carousel (true) or to show it (false). */
  readonly visible = output<boolean>();
  readonly loadGame = output<string>();
  readonly loadCategory = output<string>();

  /** Undefined while the list is loading. */
  protected readonly banners = signal<C_Banner[] | undefined>([]);

  constructor() {
    effect((onCleanup) => {
      const list = this.sliderService();
      if (!list) return;
      this.banners.set(undefined);
      const request = this.#users
        .getBanners(list)
        .pipe(withFallback(undefined))
        .subscribe((banners) => {
          this.banners.set(banners ?? []);
          if (banners) this.visible.emit(!banners.length);
        });
      onCleanup(() => request.unsubscribe());
    });
  }

  protected clickBanner({ Target, Url }: C_Banner): void {
    if (Target.toLowerCase() === '_opengame') return this.loadGame.emit(Url);
    if (Target === '_self' && /category/i.test(Url)) return this.loadCategory.emit(Url);
    const address = webAddress(Url);
    if (!address) return;
    if (Target === '_self') {
      this.#credentials.beforeOpening(address);
      open(address, '_self');
    } else openInNewWindow(address.href);
  }
}
