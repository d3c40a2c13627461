import { inject, Service, signal, WritableSignal } from '@angular/core';
import { Events } from '../frame/events';
import { emptyColombianForm } from './colombian-rules';
import { emptySpanishForm } from './spanish-rules';

function untilLogin<Value>(empty: Value): WritableSignal<Value> {
  const value = signal(empty);
  inject(Events).subscribe('user:login', () => value.set(empty));
  return value;
}

/** What a visitor has typed so far: it is still there when he has been on another page, until somebody logs in. */
@Service()
export class SignUpDraft {
  readonly spain = untilLogin(emptySpanishForm);
  readonly colombia = untilLogin(emptyColombianForm);
  /** The code with which a customer of the shops has come, who then gives his loyalty card as well. */
  readonly tlvcode = untilLogin('');
  /** The shops know the number of his card. */
  readonly autoCardNumber = untilLogin(false);

  forgetSecrets(): void {
    const secrets = { password: '', repassword: '' };
    this.spain.update((form) => ({ ...form, ...secrets }));
    this.colombia.update((form) => ({ ...form, ...secrets, pin: '' }));
  }
}
