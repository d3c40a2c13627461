import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { loadTolvanCard } from '../core/operations/card';
import { UserService } from '../core/user.service';

/** Loads whether the customer has a loyalty card. */
@Service()
export class CustomerCard {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);

  /** A failed request leaves the known state unchanged. */
  load(): void {
    const { tolvanCard } = this.#globalVars.user;
    this.#users.send(background(loadTolvanCard())).subscribe({
      next: ({ success, cardnumber }) => {
        tolvanCard.active = success;
        if (success) tolvanCard.cardNumber = cardnumber;
      },
      error: noop,
    });
  }
}
