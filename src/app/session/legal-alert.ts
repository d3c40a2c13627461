import { inject, Service } from '@angular/core';
import { webAddress } from '../frame/embedded/web-address';
import { plainText } from '../frame/plain-text';
import { Questions } from '../frame/questions';

/** Why the customer has to read a document. */
type Reason = 'tfailcondiclegal' | 'tfailprivacepol';

/** Asks the customer to accept a legal document, which opens in a window of its own. */
@Service()
export class LegalAlert {
  readonly #questions = inject(Questions);

  /** Whether the customer accepts. Where he must, there is no other button. */
  accepts(reason: Reason, address: string, { must = false } = {}): Promise<boolean> {
    return this.#questions.ask({
      header: 'Importante',
      message: `${this.#questions.text(reason)}<br><br><br>${this.#questions.text('reg_tyc')}&nbsp;${this.#link(address)}`,
      ok: 'TolvanCardconfir',
      cancel: must ? undefined : 'tCancel',
      isBinding: must,
    });
  }

  #link(address: string): string {
    const label = `${this.#questions.text('rCond1b')}&nbsp;${this.#questions.text('reg_tyc2')}${this.#questions.text('rCond2b')}`;
    const href = webAddress(address)?.href;
    if (!href) return label;
    const link = document.createElement('a');
    link.href = href;
    link.target = '_blank';
    link.rel = 'external noopener';
    link.textContent = plainText(label);
    return link.outerHTML;
  }
}
