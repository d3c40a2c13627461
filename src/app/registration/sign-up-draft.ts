import { inject, Service, signal } from '@angular/core';
import { Events } from '../core/events';
import type { PageParams } from '../platform/page';
import { emptyColombianForm } from './colombian-rules';
import { emptySpanishForm } from './spanish-rules';

/** The unfinished input of the sign-up forms, which is restored when the visitor navigates back to the page. */
@Service()
export class SignUpDraft {
  readonly spain = signal(emptySpanishForm);
  readonly colombia = signal(emptyColombianForm);
  /** The code from the link for shop customers. With a code, the form also asks for the loyalty card. */
  readonly tlvcode = signal('');
  /** Whether the card number came from the shops' data, which makes its field read-only. */
  readonly autoCardNumber = signal(false);
  #params?: PageParams;

  constructor() {
    inject(Events).subscribe('user:login', () => this.#clear());
  }

  /** Clears the draft for a new visit. Back navigation passes the same `params` object again, which keeps the draft. */
  startVisit(params: PageParams): void {
    if (params !== this.#params) this.#clear();
    this.#params = params;
  }

  #clear(): void {
    this.spain.set(emptySpanishForm);
    this.colombia.set(emptyColombianForm);
    this.tlvcode.set('');
    this.autoCardNumber.set(false);
  }

  clearPasswords(): void {
    const emptyPasswords = { password: '', repassword: '' };
    this.spain.update((form) => ({ ...form, ...emptyPasswords }));
    this.colombia.update((form) => ({ ...form, ...emptyPasswords, pin: '' }));
  }
}
