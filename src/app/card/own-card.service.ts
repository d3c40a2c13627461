import { inject, Service } from '@angular/core';
import { catchError, map, of, type Observable } from 'rxjs';
import { GlobalVars } from '../frame/global-vars';
import { unasked } from '../frame/http/server-request';
import { untilAnswered } from '../frame/http/until-answered';
import { UserService } from '../frame/user.service';
import { getClientCardBalance, type CardBalance } from './card-operations';

/** Keeps what the customer sees of his card as the server has it. */
@Service()
export class OwnCard {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);

  /** What is on the card now; nothing when the server does not tell. */
  load(): Observable<CardBalance | undefined> {
    return this.#ask().pipe(catchError(() => of(undefined)));
  }

  /** Money has moved: asks until the server has told what is left. */
  follow(): void {
    this.#ask().pipe(untilAnswered(this.#globalVars)).subscribe();
  }

  #ask(): Observable<CardBalance | undefined> {
    // The answer belongs to the customer who asked.
    const { tolvanCard } = this.#globalVars.user;
    return this.#users.send(unasked(getClientCardBalance())).pipe(
      map((card) => {
        if (!card.success) return undefined;
        // A locked card stays the customer's: the menu still leads to where he unlocks it.
        tolvanCard.active = true;
        tolvanCard.cardNumber = card.cardnumber;
        tolvanCard.balance = card.cardBalance;
        return card;
      }),
    );
  }
}
