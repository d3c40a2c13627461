import { inject, Service, signal } from '@angular/core';
import { Events } from '../frame/events';
import { emptyAccount, emptyPersonal } from './spanish-rules';

/** What a visitor has typed so far: it is still there when he has been on another page, until somebody logs in. */
@Service()
export class SignUpDraft {
  readonly personal = signal(emptyPersonal);
  readonly account = signal(emptyAccount);

  constructor() {
    inject(Events).subscribe('user:login', () => {
      this.personal.set(emptyPersonal);
      this.account.set(emptyAccount);
    });
  }

  forgetPasswords(): void {
    this.account.update((account) => ({ ...account, password: '', repassword: '' }));
  }
}
