import { inject, Service } from '@angular/core';
import { catchError, defer, map, of, type Observable } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { retryUntilAnswered } from '../core/http/retry-until-answered';
import { loadTolvanCard } from '../core/operations/card';
import { UserService } from '../core/user.service';
import { getClientCardBalance, type CardBalance } from './card-operations';

/** Loads the customer's card, and updates the card in `GlobalVars.user`. */
@Service()
export class OwnCard {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  /** Requests are numbered, so that a late reply doesn't replace a newer one. */
  #lastRequest = 0;
  /** The number of the request whose reply is shown. */
  #lastReply = 0;

  /** Loads the card with its balance. Emits undefined without a successful reply. */
  load(): Observable<CardBalance | undefined> {
    return this.#request().pipe(catchError(() => of(undefined)));
  }

  /** True when the server has no card for the customer. False after a failed request. */
  isMissing(): Observable<boolean> {
    return this.#users.send(background(loadTolvanCard())).pipe(
      map(({ success }) => !success),
      catchError(() => of(false)),
    );
  }

  /** Reloads the balance after a payment, and retries until the server has replied. */
  reloadAfterPayment(): void {
    this.#request().pipe(retryUntilAnswered(this.#globalVars)).subscribe();
  }

  /** Ignores replies that arrive after the reply to a later request. */
  #request(): Observable<CardBalance | undefined> {
    // The reply belongs to this customer, even when another one has logged in meanwhile.
    const { tolvanCard } = this.#globalVars.user;
    return defer(() => {
      const number = (this.#lastRequest += 1);
      return this.#users.send(background(getClientCardBalance())).pipe(
        map((card) => {
          if (!card.success) return undefined;
          if (number < this.#lastReply) return card;
          this.#lastReply = number;
          // A locked card counts as active, so that the menu still contains the page to unlock the card.
          tolvanCard.active = true;
          tolvanCard.cardNumber = card.cardnumber;
          tolvanCard.balance = card.cardBalance;
          return card;
        }),
      );
    });
  }
}
