import { inject, Service, signal } from '@angular/core';
import { interval, map, Subscription, takeWhile, timer } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { deviceStore, tabStore } from '../core/storage';
import type { C_TicketApuestas, OfferEnd, OveraskInfo } from './ticket';
import { TicketService } from './ticket.service';

/** The seconds that the customer has to answer an offer. */
const timeToAnswer = 30;

/** An offer of the traders: how long it still stands, or how it has ended. */
interface Offer {
  readonly id: string;
  readonly seconds?: number;
  readonly end?: OfferEnd;
}

const idOf = ({ MaxStake, ExpiryDate }: OveraskInfo) => `${MaxStake} ${ExpiryDate}`;

/** The server does not hear how an offer has ended, and makes it again when the page is loaded anew. */
const endedOffer = 'endedOffer';
const ends: readonly OfferEnd[] = ['declined', 'timed-out'];
const knownEnd = (id: string) => ends.find((end) => tabStore.read(endedOffer) === `${end} ${id}`);

/** Whose bet the traders look at. The server forgets the bet with the session; this outlasts both, and the page. */
const reviewed = 'betUnderReview';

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

  /** How the offer has ended, if it has. */
  get offerEnd(): OfferEnd | undefined {
    return this.#isOffered && !this.#server.placing() ? this.#offer()?.end : undefined;
  }

  /** Told of every answer. `askAgain` runs when the traders have had some time. */
  follow({ outcome, OveraskInfo: info }: C_TicketApuestas, askAgain: () => void): void {
    const id = outcome === 'offer' && info ? idOf(info) : undefined;
    if (id && id === this.#offer()?.id) return;
    this.#clock.unsubscribe();
    const end = id && info?.ExpiryDate ? knownEnd(id) : undefined;
    this.#offer.set(id ? { id, end } : undefined);
    if (id && !end) this.#countDown(id);
    else if (outcome === 'pending') this.#clock = timer(this.#globalVars.tk_close).subscribe(askAgain);
  }

  /** Told of every answer, too. Whether it is the first one that knows nothing of a bet that the traders looked at. */
  hasVanished({ outcome, isOpen, hasErrors }: C_TicketApuestas): boolean {
    if (outcome === 'pending' && this.#customer) deviceStore.write(reviewed, this.#customer);
    return outcome !== 'pending' && this.letGo() && isOpen && !hasErrors;
  }

  /** This customer has not heard yet what has become of his bet. */
  get isAwaited(): boolean {
    return !!this.#customer && deviceStore.read(reviewed) === this.#customer;
  }

  /** Nobody waits for the traders any more. Answers whether this customer did. */
  letGo(): boolean {
    const { isAwaited } = this;
    if (isAwaited) deviceStore.remove(reviewed);
    return isAwaited;
  }

  get #customer(): string {
    const { logged, username = '' } = this.#globalVars.user;
    return logged ? username.toLowerCase() : '';
  }

  /** The customer declines the offer, or has let it pass. */
  end(end: OfferEnd): void {
    this.#clock.unsubscribe();
    const offer = this.#offer();
    if (!offer) return;
    this.#offer.set({ id: offer.id, end });
    tabStore.write(endedOffer, `${end} ${offer.id}`);
  }

  /** By the clock, since a phone at rest counts no seconds. */
  #countDown(id: string): void {
    // The first second shows the whole time.
    const until = Date.now() + (timeToAnswer + 1) * 1000;
    this.#clock = interval(1000)
      .pipe(
        map(() => Math.round((until - Date.now()) / 1000)),
        takeWhile((seconds) => seconds > 0),
      )
      .subscribe({
        next: (seconds) => this.#offer.set({ id, seconds }),
        complete: () => this.end('timed-out'),
      });
  }
}
