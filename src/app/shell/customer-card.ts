import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../frame/global-vars';
import { unasked } from '../frame/http/server-request';
import { loadTolvanCard } from '../frame/operations/card';
import { UserService } from '../frame/user.service';

/** Finds out whether the customer has a loyalty card. */
@Service()
export class CustomerCard {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);

  /** What is known stays when the server does not tell. */
  load(): void {
    const { tolvanCard } = this.#globalVars.user;
    this.#users.send(unasked(loadTolvanCard())).subscribe({
      next: ({ success, cardnumber }) => {
        tolvanCard.active = success;
        if (success) tolvanCard.cardNumber = cardnumber;
      },
      error: noop,
    });
  }
}
