import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { webAddress } from '../frame/embedded/web-address';
import { Utils } from '../frame/utils.service';

/** Why the customer has to read a document. */
type Reason = 'tfailcondiclegal' | 'tfailprivacepol';

/** Asks the customer to accept a legal document, which opens in a window of its own. */
@Service()
export class LegalAlert {
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);

  /** Whether the customer accepts. Where he must, there is no other button. */
  accepts(reason: Reason, address: string, { must = false } = {}): Promise<boolean> {
    const { promise, resolve } = Promise.withResolvers<boolean>();
    const cancel = { text: this.#text('tCancel'), role: 'cancel', handler: () => resolve(false) };
    const accept = { text: this.#text('TolvanCardconfir'), handler: () => resolve(true) };
    const message = `${this.#text(reason)}<br><br><br>${this.#text('reg_tyc')}&nbsp;${this.#link(address)}`;
    void this.#utils
      .alertLoginError('Importante', message, must ? [accept] : [cancel, accept])
      .then((dialog) => dialog?.querySelector('a')?.setAttribute('id', 'linkCondicionesReg'));
    return promise;
  }

  #link(address: string): string {
    const label = `${this.#text('rCond1b')}&nbsp;${this.#text('reg_tyc2')}${this.#text('rCond2b')}`;
    const href = webAddress(address)?.href;
    if (!href) return label;
    const link = document.createElement('a');
    link.href = href;
    link.target = '_blank';
    link.rel = 'external noopener';
    link.innerHTML = label;
    return link.outerHTML;
  }

  #text(key: string): string {
    return this.#texts.instant(key);
  }
}
