import { DestroyRef, inject, signal } from '@angular/core';
import { Subscription } from 'rxjs';
import { Events } from '../core/events';
import type { BetHistoryDetail, BetHistoryInfo, CashOutOffer } from './bet-records';
import { BetSource, injectSteadySend } from './bet-sources';

/** A bet on a page of its own: as it was when the page was opened, until the server tells more. */
export class OneBet {
  readonly #send = injectSteadySend();
  readonly #offer = signal<CashOutOffer | undefined>(undefined);
  readonly #info = signal<BetHistoryInfo | undefined>(undefined);
  #request = Subscription.EMPTY;

  readonly info = this.#info.asReadonly();
  /** There is no bet of this number. */
  readonly isUnknown = signal(false);
  /** What a cash-out pays; nothing until the server has told it. */
  readonly offer = this.#offer.asReadonly();

  constructor(
    readonly source: BetSource,
    readonly ticketNumber: string,
    info?: BetHistoryInfo,
  ) {
    this.#info.set(info);
    const destroyed = inject(DestroyRef);
    destroyed.onDestroy(inject(Events).subscribe('ticket:statusChanged', () => this.load()));
    destroyed.onDestroy(() => this.#request.unsubscribe());
  }

  load(told?: (detail: BetHistoryDetail) => void): void {
    this.#offer.set(undefined);
    this.#request.unsubscribe();
    this.#request = this.source.detail(this.#send, this.ticketNumber).subscribe((detail) => {
      this.isUnknown.set(!detail && !this.#info());
      if (!detail) return;
      this.#offer.set(detail);
      this.#info.set(detail.BetHistoryInfo);
      told?.(detail);
    });
  }
}
