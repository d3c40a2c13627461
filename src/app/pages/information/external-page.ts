import { Component, inject } from '@angular/core';
import { decodeText } from '../../frame/decode-text';
import { GlobalEventListener } from '../../frame/embedded/global-event-listener';
import { webAddress } from '../../frame/embedded/web-address';
import { injectPage } from '../../platform/page';
import { whileShown } from '../../platform/shown';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { SiteFrame } from '../../ui/site-frame/site-frame';

/** Shows the site whose address it is given. Those that the operator trusts may ask who is logged in. */
@Component({
  selector: 'external-page',
  imports: [EmptyState, PageLayout, SiteFrame],
  template: `
    <page-layout>
      @if (address) {
        <site-frame [address]="address.href" title="Tolvan" />
      } @else {
        <empty-state message="m_menu_serverFail" />
      }
    </page-layout>
  `,
})
export class ExternalPage {
  readonly #params = injectPage<{ url: string; item: { url?: string } }>().params;

  /** Links bring it encoded. */
  protected readonly address = webAddress(
    this.#params.item?.url ? decodeText(this.#params.item.url) : this.#params.url,
  );

  constructor() {
    const listener = inject(GlobalEventListener);
    whileShown(() => {
      listener.activate();
      return () => listener.deactivate();
    });
  }
}
