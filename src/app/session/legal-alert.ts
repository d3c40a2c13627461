import { inject, Service } from '@angular/core';
import { webAddress } from '../core/embedded/web-address';
import { plainText } from '../core/plain-text';
import { Prompts } from '../core/prompts';

/** Why the customer has to read a document. */
type Reason = 'tfailcondiclegal' | 'tfailprivacepol';

/** Asks the customer to accept a legal document, which opens in a window of its own. */
@Service()
export class LegalAlert {
  readonly #prompts = inject(Prompts);

  /** Whether the customer accepts. Where he must, there is no other button. */
  accepts(reason: Reason, address: string, { must = false } = {}): Promise<boolean> {
    return this.#prompts.confirm({
      header: 'Importante',
      message: `${this.#prompts.text(reason)}<br><br><br>${this.#prompts.text('reg_tyc')}&nbsp;${this.#link(address)}`,
      ok: 'TolvanCardconfir',
      cancel: must ? undefined : 'tCancel',
      isBinding: must,
    });
  }

  #link(address: string): string {
    const label = `${this.#prompts.text('rCond1b')}&nbsp;${this.#prompts.text('reg_tyc2')}${this.#prompts.text('rCond2b')}`;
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
