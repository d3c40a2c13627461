/*
 * Sends the customer's consent and, once the request succeeds, clears the pending mark, has the
 * badges refreshed and runs the caller's follow-up.
 */
import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { setReceive } from '../core/operations/profile';
import { UserService } from '../core/user.service';

/** The customer's consent to offers by SMS and e-mail. */
@Service()
export class OffersConsent {
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);

  give(afterwards: () => void = noop): void {
    // Taken before sending, so a late reply changes the user who gave the consent.
    const { user } = this.#globalVars;
    this.#users.send(setReceive).subscribe({
      next: () => {
        user.pendingSMSEmail = false;
        this.#events.publish('badges:refresh');
        afterwards();
      },
      error: noop,
    });
  }
}
