import { computed, Directive, inject, input } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { siteAddress } from '../../core/site-addresses';
import { NativePlatform } from '../../platform/native-platform';
import { leaveByLink } from '../directives/external-link';
import type { Target } from './footer';

/** Where a link of the footer leads: to a page over the present one, or out of the application. */
@Directive({
  selector: 'a[footerLink]',
  host: {
    '[attr.href]': 'address()',
    '[attr.target]': `outside() ? '_blank' : null`,
    '(click)': 'open($event)',
  },
})
export class FooterLinkDirective {
  readonly #globalVars = inject(GlobalVars);
  readonly #shell = inject(NativePlatform);

  readonly footerLink = input.required<Target>();

  protected readonly address = computed(() => {
    const { page, params, href = '' } = this.footerLink();
    if (!page) return siteAddress(href);
    return `#/${page}${params ? `?${new URLSearchParams(params)}` : ''}`;
  });
  protected readonly outside = computed(
    () => /^https?:/.test(this.address()) && this.footerLink().plain !== 'same tab',
  );

  protected open(event: MouseEvent): void {
    const { page, params, plain } = this.footerLink();
    // The browser opens it in another tab or window.
    if (event.ctrlKey || event.metaKey || event.shiftKey) return;
    if (page) {
      event.preventDefault();
      const { rootScope } = this.#globalVars;
      if (page === 'CookiesConsentPage') rootScope.openModalCookies();
      else rootScope.gotoPage(page, params, 'push');
    } else if (this.outside() && !plain) {
      leaveByLink(event, this.#shell);
    }
  }
}
