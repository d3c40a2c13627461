import { Component, inject, input, output } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';

/**
 * The bar below the top bar: a title or a strip of items, with a back button. Content with the attribute `navbar-left`
 * is placed before the back button.
 */
@Component({
  selector: 'sb-navbar',
  imports: [TolvanIcon, TranslatePipe],
  host: { '[attr.theme]': 'theme()' },
  template: `
    <ng-content select="[navbar-left]" />
    @if (back()) {
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'v2_volver' | translate"
        (click)="navigate()"
      >
        <tolvan-icon name="arrow-left" />
      </button>
    }
    <div class="strip"><ng-content /></div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: var(--tap);
      padding: 0 var(--end-of-bar, 0) 0 var(--beside-title, 0);
      background: var(--frame-raised);
      color: var(--on-frame);
      font-weight: 600;
    }

    :host([theme='lobby']) {
      position: sticky;
      top: 0;
      z-index: 1;
      background: var(--frame);
    }

    .strip {
      flex: 1;
      align-items: center;
      min-width: 0;
    }

    /* A title without a back button before it. */
    .strip:first-child:not(:has(button)) {
      padding-left: var(--gap-4);
    }
  `,
})
export class SbNavbar {
  readonly #globalVars = inject(GlobalVars);

  /** The action of the back button: go to the previous page, go to the home page, or emit `backSubPage`. */
  readonly back = input<'page' | 'home' | 'inside'>();
  readonly theme = input<'sportbook' | 'lobby'>('sportbook');
  readonly backSubPage = output();

  protected navigate(): void {
    const { gNav, rootScope } = this.#globalVars;
    if (this.back() === 'inside') this.backSubPage.emit();
    else if (this.back() === 'page' && gNav.canGoBack()) void gNav.pop();
    else rootScope.gotoPage('HomePage');
  }
}
