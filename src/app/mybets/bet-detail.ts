import { DestroyRef, inject, signal } from '@angular/core';
import { Subscription } from 'rxjs';
import { Events } from '../core/events';
import type { BetHistoryDetail, BetHistoryInfo, CashOutOffer } from './bet-records';
import { BetSource, injectBackgroundSend } from './bet-sources';

/** The data of a page that shows one bet. Starts with the data from the previous page until the detail is loaded. */
export class BetDetail {
  readonly #send = injectBackgroundSend();
  readonly #offer = signal<CashOutOffer | undefined>(undefined);
  readonly #info = signal<BetHistoryInfo | undefined>(undefined);
  #request = Subscription.EMPTY;

  readonly info = this.#info.asReadonly();
  /** There is no bet with this number. */
  readonly isUnknown = signal(false);
  /** The cash-out offer; undefined until it has been loaded. */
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

  load(onLoaded?: (detail: BetHistoryDetail) => void): void {
    this.#offer.set(undefined);
    this.#request.unsubscribe();
    this.#request = this.source.detail(this.#send, this.ticketNumber).subscribe((detail) => {
      this.isUnknown.set(!detail && !this.#info());
      if (!detail) return;
      this.#offer.set(detail);
      this.#info.set(detail.BetHistoryInfo);
      onLoaded?.(detail);
    });
  }
}
