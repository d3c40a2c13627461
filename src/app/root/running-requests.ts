/*
 * Turns start and finish events into a running total, which other code can read as a signal but
 * not change.
 */
import { inject, Service, signal } from '@angular/core';
import { Events } from '../core/events';

/** Counts the requests for which the loading indicator is shown. */
@Service()
export class RunningRequests {
  readonly #count = signal(0);
  readonly count = this.#count.asReadonly();

  constructor() {
    const events = inject(Events);
    events.subscribe('loading:start', () => this.#count.update((count) => count + 1));
    events.subscribe('loading:finish', () => {
      // A finish without a start leaves 0 instead of -1.
      this.#count.update((count) => Math.max(0, count - 1));
      if (this.#count() === 0) events.publish('loader:dismiss');
    });
  }
}
