import { Component, inject } from '@angular/core';
import { decodeText } from '../../frame/decode-text';
import { GlobalEventListener } from '../../frame/embedded/global-event-listener';
import { injectPage } from '../../platform/page';
import { whileShown } from '../../platform/shown';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { SiteFrame } from '../../ui/site-frame/site-frame';

/** Shows the site whose address it is given. Those that the operator trusts may ask who is logged in. */
@Component({
  selector: 'external-page',
  imports: [PageLayout, SiteFrame],
  template: `
    <page-layout>
      <site-frame [address]="url" title="Tolvan" />
    </page-layout>
  `,
})
export class ExternalPage {
  readonly #params = injectPage<{ url: string; item: { url?: string } }>().params;

  /** Links bring it encoded. */
  protected readonly url = this.#params.item?.url ? decodeText(this.#params.item.url) : this.#params.url;

  constructor() {
    const listener = inject(GlobalEventListener);
    whileShown(() => {
      listener.activate();
      return () => listener.deactivate();
    });
  }
}
