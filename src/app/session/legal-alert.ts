import { inject, Service } from '@angular/core';
import { webAddress } from '../core/embedded/web-address';
import { plainText } from '../core/plain-text';
import { Prompts } from '../core/prompts';

/** The text that says why the customer has to accept a document. */
type Reason = 'tfailcondiclegal' | 'tfailprivacepol';

/** Asks the customer to accept a legal document. A link opens the document in a new window. */
@Service()
export class LegalAlert {
  readonly #prompts = inject(Prompts);

  /** Returns whether the customer has accepted. With `isRequired`, there is no button to cancel. */
  accepts(reason: Reason, address: string, { isRequired = false } = {}): Promise<boolean> {
    return this.#prompts.confirm({
      header: 'Importante',
      messageText: `${this.#prompts.text(reason)}<br><br><br>${this.#prompts.text('reg_tyc')}&nbsp;${this.#link(address)}`,
      ok: 'TolvanCardconfir',
      cancel: isRequired ? undefined : 'tCancel',
      needsConsent: isRequired,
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
