import { inject, Service, signal } from '@angular/core';
import { Events } from '../core/events';
import type { PageParams } from '../platform/page';
import { emptyColombianForm } from './colombian-rules';
import { emptySpanishForm } from './spanish-rules';

/** What a visitor has typed so far. It is still there when he steps back to the page, and for nobody else. */
@Service()
export class SignUpDraft {
  readonly spain = signal(emptySpanishForm);
  readonly colombia = signal(emptyColombianForm);
  /** The code with which a customer of the shops has come, who then gives his loyalty card as well. */
  readonly tlvcode = signal('');
  /** The shops know the number of his card. */
  readonly autoCardNumber = signal(false);
  #params?: PageParams;

  constructor() {
    inject(Events).subscribe('user:login', () => this.#empty());
  }

  /** A step back brings the parameters of the visit before; whoever opens the page anew begins anew. */
  startVisit(params: PageParams): void {
    if (params !== this.#params) this.#empty();
    this.#params = params;
  }

  #empty(): void {
    this.spain.set(emptySpanishForm);
    this.colombia.set(emptyColombianForm);
    this.tlvcode.set('');
    this.autoCardNumber.set(false);
  }

  clearPasswords(): void {
    const secrets = { password: '', repassword: '' };
    this.spain.update((form) => ({ ...form, ...secrets }));
    this.colombia.update((form) => ({ ...form, ...secrets, pin: '' }));
  }
}
