import { inject, Service, signal } from '@angular/core';
import { interval, Subscription, take, timer } from 'rxjs';
import { GlobalVars } from '../frame/global-vars';
import { OveraskInfo, reviewStatus } from './ticket';

/** The seconds that the customer has to answer an offer. */
const timeToAnswer = 30;

/** An offer of the traders: how long it still stands, and whether it is over. */
interface Offer {
  readonly info: OveraskInfo;
  readonly seconds?: number;
  readonly over?: boolean;
}

const isSame = (a: OveraskInfo, b: OveraskInfo) => a.MaxStake === b.MaxStake && a.ExpiryDate === b.ExpiryDate;

/** Keeps the time while the traders look at a bet, and while the customer looks at their offer. */
@Service()
export class TraderReview {
  readonly #globalVars = inject(GlobalVars);
  #clock = Subscription.EMPTY;

  readonly offer = signal<Offer | undefined>(undefined);

  /** Told of every answer. `askAgain` runs when the traders have had some time. */
  follow(info: OveraskInfo | undefined, askAgain: () => void): void {
    const offered = info?.Status === reviewStatus.offer;
    const known = this.offer();
    if (offered && known && isSame(known.info, info)) return;
    this.#clock.unsubscribe();
    this.offer.set(offered ? { info } : undefined);
    if (offered) this.#countDown(info);
    else if (info?.Status === reviewStatus.pending)
      this.#clock = timer(this.#globalVars.tk_close).subscribe(askAgain);
  }

  /** The customer has declined the offer, or let it pass. */
  end(): void {
    this.#clock.unsubscribe();
    this.offer.update((offer) => offer && { info: offer.info, over: true });
  }

  #countDown(info: OveraskInfo): void {
    this.#clock = interval(1000)
      .pipe(take(timeToAnswer + 1))
      .subscribe({
        next: (passed) => this.offer.set({ info, seconds: timeToAnswer - passed }),
        complete: () => this.end(),
      });
  }
}
