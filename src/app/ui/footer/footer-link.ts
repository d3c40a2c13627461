/*
 * Derives an anchor's href, target and click behaviour from one Target. The href is real even for
 * pages of the application, so the browser can handle clicks with a modifier key by itself; a
 * plain click on a page is cancelled and goes through the root scope instead.
 */
import { computed, Directive, inject, input } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { siteAddress } from '../../core/site-addresses';
import { StoredCredentials } from '../../core/stored-credentials';
import { NativePlatform } from '../../platform/native-platform';
import { openExternalLink } from '../directives/external-link';
import type { Target } from './footer';

/** A link in the footer. Opens a page of the application on top of the present one, or an external address. */
@Directive({
  selector: 'a[footerLink]',
  host: {
    '[attr.href]': 'address()',
    '[attr.target]': `isExternal() ? '_blank' : null`,
    '(click)': 'open($event)',
  },
})
export class FooterLinkDirective {
  readonly #globalVars = inject(GlobalVars);
  readonly #shell = inject(NativePlatform);
  readonly #credentials = inject(StoredCredentials);

  readonly footerLink = input.required<Target>();

  protected readonly address = computed(() => {
    const { page, params, href = '' } = this.footerLink();
    if (!page) return siteAddress(href);
    // The page "InformationPage" with the parameter type "howbet" gives
    // "#/InformationPage?type=howbet".
    return `#/${page}${params ? `?${new URLSearchParams(params)}` : ''}`;
  });
  /**
   * Hash routes, "mailto:" and "tel:" do not match, so they get no "_blank".
   */
  protected readonly isExternal = computed(
    () => /^https?:/.test(this.address()) && this.footerLink().openIn !== 'same tab',
  );

  protected open(event: MouseEvent): void {
    const { page, params, openIn } = this.footerLink();
    // With these keys the browser opens the link in another tab or window.
    if (event.ctrlKey || event.metaKey || event.shiftKey) return;
    if (page) {
      event.preventDefault();
      const { rootScope } = this.#globalVars;
      if (page === 'CookiesConsentPage') rootScope.openModalCookies();
      else rootScope.gotoPage(page, params, 'push');
    } else if (this.isExternal() && !openIn) {
      // Reached only without openIn; "new tab" leaves the click to the browser, even in a native
      // shell.
      openExternalLink(event, this.#shell);
    } else if (openIn === 'same tab') {
      // Runs before the browser follows the link, because the default action is not prevented.
      this.#credentials.beforeOpening(this.address());
    }
  }
}
