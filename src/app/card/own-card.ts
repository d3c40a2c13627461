import { inject, Service } from '@angular/core';
import { catchError, defer, map, of, type Observable } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { withFallback } from '../core/http/with-fallback';
import { background } from '../core/http/server-request';
import { retryUntilAnswered } from '../core/http/retry-until-answered';
import { loadTolvanCard } from '../core/operations/card';
import { UserService } from '../core/user.service';
import { getClientCardBalance, type CardBalance } from './card-operations';

/** Keeps what the customer sees of his card as the server has it. */
@Service()
export class OwnCard {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  /** How often the card has been asked for, and which answer is on the screen. */
  #asked = 0;
  #answered = 0;

  /** What is on the card now; nothing when the server does not tell. */
  load(): Observable<CardBalance | undefined> {
    return this.#ask().pipe(catchError(() => of(undefined)));
  }

  /** Whether the server knows of no card. One in trouble says nothing about it. */
  isMissing(): Observable<boolean> {
    return this.#users.send(background(loadTolvanCard())).pipe(
      map(({ success }) => !success),
      withFallback(false),
    );
  }

  /** Money has moved: asks until the server has told what is left. */
  follow(): void {
    this.#ask().pipe(retryUntilAnswered(this.#globalVars)).subscribe();
  }

  /** Answers may overtake one another: an older one than that on the screen no longer counts. */
  #ask(): Observable<CardBalance | undefined> {
    // The answer belongs to the customer who asked.
    const { tolvanCard } = this.#globalVars.user;
    return defer(() => {
      const number = (this.#asked += 1);
      return this.#users.send(background(getClientCardBalance())).pipe(
        map((card) => {
          if (!card.success) return undefined;
          if (number < this.#answered) return card;
          this.#answered = number;
          // A locked card stays the customer's: the menu still leads to where he unlocks it.
          tolvanCard.active = true;
          tolvanCard.cardNumber = card.cardnumber;
          tolvanCard.balance = card.cardBalance;
          return card;
        }),
      );
    });
  }
}
