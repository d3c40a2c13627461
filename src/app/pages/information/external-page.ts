import { Component, inject } from '@angular/core';
import { GlobalEventListener } from '../../core/embedded/global-event-listener';
import { trustedOrigins } from '../../core/embedded/trusted-origins';
import { linkedAddress, webAddress } from '../../core/embedded/web-address';
import { injectPage } from '../../platform/page';
import { whileShown } from '../../platform/shown';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { OtherSite } from '../../ui/site-frame/other-site';
import { SiteFrame } from '../../ui/site-frame/site-frame';

/** Shows an external site in a frame. Sites that the operator trusts can request who is logged in. */
@Component({
  selector: 'external-page',
  imports: [EmptyState, OtherSite, PageLayout, SiteFrame],
  template: `
    <page-layout>
      @if (address && isUntrusted) {
        <other-site [address]="address.href" />
      } @else if (address) {
        <site-frame [address]="address.href" title="Tolvan" />
      } @else {
        <empty-state message="m_menu_serverFail" />
      }
    </page-layout>
  `,
})
export class ExternalPage {
  readonly #page = injectPage<{ url: string }>();

  protected readonly address = this.#page.isLinked
    ? linkedAddress(this.#page.params.url ?? '')
    : webAddress(this.#page.trustedParams.url);

  /** Links may be crafted by strangers, so they can show only trusted sites in the frame. */
  protected readonly isUntrusted =
    this.#page.isLinked && !trustedOrigins().includes(this.address?.origin ?? '');

  constructor() {
    const listener = inject(GlobalEventListener);
    whileShown(() => {
      listener.activate();
      return () => listener.deactivate();
    });
  }
}
