import { inject, Service, signal } from '@angular/core';
import { interval, map, Subscription, takeWhile, timer } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { deviceStore, tabStore } from '../core/storage';
import type { C_TicketApuestas, OfferEnd, OveraskInfo } from './ticket';
import { TicketService } from './ticket.service';

/** How long an offer is valid. */
const offerSeconds = 30;

/** An offer of the traders: the seconds that are left, or how it has ended. */
interface Offer {
  readonly id: string;
  readonly seconds?: number;
  readonly end?: OfferEnd;
}

const offerId = ({ MaxStake, ExpiryDate }: OveraskInfo) => `${MaxStake} ${ExpiryDate}`;

/** Storage key of the last ended offer. The server sends an ended offer again after a reload, as it is not notified. */
const endedOfferKey = 'endedOffer';
const offerEnds: readonly OfferEnd[] = ['declined', 'timed-out'];
const storedEnd = (id: string) => offerEnds.find((end) => tabStore.read(endedOfferKey) === `${end} ${id}`);

/**
 * Storage key of the customer whose bet is under review. Used to inform him if the server loses the bet together with
 * the session.
 */
const underReviewKey = 'betUnderReview';

/** Runs the timers of a review: the polling while it is pending, and the countdown of an offer. */
@Service()
export class TraderReview {
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #offer = signal<Offer | undefined>(undefined);
  #timer = Subscription.EMPTY;

  get #hasOffer(): boolean {
    return this.#server.ticket().outcome === 'offer';
  }

  /** The seconds left to accept an offer, or a text while the acceptance is being sent. */
  get countdown(): number | string | undefined {
    if (!this.#hasOffer) return undefined;
    return this.#server.placing() ? 'enviando apuesta' : this.#offer()?.seconds;
  }

  /** How the offer has ended; undefined while it is valid. */
  get offerEnd(): OfferEnd | undefined {
    return this.#hasOffer && !this.#server.placing() ? this.#offer()?.end : undefined;
  }

  /** Called with every reply. `poll` runs after the polling interval while the review is pending. */
  onAnswer({ outcome, OveraskInfo: info }: C_TicketApuestas, poll: () => void): void {
    const id = outcome === 'offer' && info ? offerId(info) : undefined;
    if (id && id === this.#offer()?.id) return;
    this.#timer.unsubscribe();
    const end = id && info?.ExpiryDate ? storedEnd(id) : undefined;
    this.#offer.set(id ? { id, end } : undefined);
    if (id && !end) this.#countDown(id);
    else if (outcome === 'pending') this.#timer = timer(this.#globalVars.tk_close).subscribe(poll);
  }

  /** Called with every reply. Returns true for the first one that no longer contains the bet under review. */
  isLost({ outcome, isOpen, hasErrors }: C_TicketApuestas): boolean {
    if (outcome === 'pending' && this.#customer) deviceStore.write(underReviewKey, this.#customer);
    return outcome !== 'pending' && this.forget() && isOpen && !hasErrors;
  }

  /** Whether this customer has a bet under review whose result he has not seen. */
  get awaitsResult(): boolean {
    return !!this.#customer && deviceStore.read(underReviewKey) === this.#customer;
  }

  /** Removes the record of a bet under review. Returns whether this customer had one. */
  forget(): boolean {
    const { awaitsResult } = this;
    if (awaitsResult) deviceStore.remove(underReviewKey);
    return awaitsResult;
  }

  get #customer(): string {
    const { logged, username = '' } = this.#globalVars.user;
    return logged ? username.toLowerCase() : '';
  }

  /** Ends the offer: the customer has declined it or let it expire. */
  end(end: OfferEnd): void {
    this.#timer.unsubscribe();
    const offer = this.#offer();
    if (!offer) return;
    this.#offer.set({ id: offer.id, end });
    tabStore.write(endedOfferKey, `${end} ${offer.id}`);
  }

  /** Calculates the seconds from the clock, since timers stop while a phone sleeps. */
  #countDown(id: string): void {
    // One second more, as the first value is shown after a second.
    const endsAt = Date.now() + (offerSeconds + 1) * 1000;
    this.#timer = interval(1000)
      .pipe(
        map(() => Math.round((endsAt - Date.now()) / 1000)),
        takeWhile((seconds) => seconds > 0),
      )
      .subscribe({
        next: (seconds) => this.#offer.set({ id, seconds }),
        complete: () => this.end('timed-out'),
      });
  }
}
