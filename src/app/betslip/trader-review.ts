import { inject, Service, signal } from '@angular/core';
import { interval, Subscription, take, timer } from 'rxjs';
import { GlobalVars } from '../frame/global-vars';
import type { C_TicketApuestas, OveraskInfo } from './ticket';
import { TicketService } from './ticket.service';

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
  readonly #server = inject(TicketService);
  readonly #offer = signal<Offer | undefined>(undefined);
  #clock = Subscription.EMPTY;

  get #isOffered(): boolean {
    return this.#server.ticket().outcome === 'offer';
  }

  /** The seconds left to take an offer, or a text once it has been taken. */
  get countdown(): number | string | undefined {
    if (!this.#isOffered) return undefined;
    return this.#server.placing() ? 'enviando apuesta' : this.#offer()?.seconds;
  }

  /** The customer has declined an offer, or let it pass. */
  get isOver(): boolean {
    return this.#isOffered && !this.#server.placing() && this.#offer()?.over === true;
  }

  /** Told of every answer. `askAgain` runs when the traders have had some time. */
  follow({ outcome, OveraskInfo: info }: C_TicketApuestas, askAgain: () => void): void {
    const offered = outcome === 'offer' ? info : undefined;
    const known = this.#offer();
    if (offered && known && isSame(known.info, offered)) return;
    this.#clock.unsubscribe();
    this.#offer.set(offered && { info: offered });
    if (offered) this.#countDown(offered);
    else if (outcome === 'pending') this.#clock = timer(this.#globalVars.tk_close).subscribe(askAgain);
  }

  /** The customer declines the offer, or has let it pass. */
  end(): void {
    this.#clock.unsubscribe();
    this.#offer.update((offer) => offer && { info: offer.info, over: true });
  }

  #countDown(info: OveraskInfo): void {
    this.#clock = interval(1000)
      .pipe(take(timeToAnswer + 1))
      .subscribe({
        next: (passed) => this.#offer.set({ info, seconds: timeToAnswer - passed }),
        complete: () => this.end(),
      });
  }
}
