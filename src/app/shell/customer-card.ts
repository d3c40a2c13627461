import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { unasked } from '../frame/http/server-request';
import { LicenseType } from '../frame/licence';
import { loadKolbrinCard, loadTolvanCard } from '../frame/operations/card';
import { UserService } from '../frame/user.service';

/** Finds out whether the customer has a loyalty card. */
@Service()
export class CustomerCard {
  readonly #globalVars = inject(GlobalVars);
  readonly #userService = inject(UserService);

  load(): void {
    const { tolvanCard } = this.#globalVars.user;
    this.#userService.send(unasked(loadTolvanCard())).subscribe({
      next: (reply) => {
        tolvanCard.active = reply.success;
        if (tolvanCard.active) tolvanCard.cardNumber = reply.cardnumber;
        else if (this.#globalVars.licenseType === LicenseType.Mexico) this.#lookForSecondCard();
      },
      error: () => (tolvanCard.active = false),
    });
  }

  /** Whatever the answer, Mexican customers may add a card. */
  #lookForSecondCard(): void {
    const offerCards = () => (this.#globalVars.withoutKolbrinCard = true);
    this.#userService.send(unasked(loadKolbrinCard())).subscribe({ next: offerCards, error: offerCards });
  }
}
