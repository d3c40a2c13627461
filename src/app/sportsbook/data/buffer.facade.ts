import { inject, Service } from '@angular/core';
import { EMPTY, Observable, repeat, retry, scan, startWith, Subject, switchMap, timer } from 'rxjs';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { follow } from './follow';

/** Each kind of list has a pace of its own. */
const paces = { live: 'live_rt', regular: 'home_rt', highlights: 'highlights_rt' } as const;

/** Keeps lists up to date. */
@Service()
export class BufferFacade {
  readonly #globalVars = inject(GlobalVars);
  readonly #restarts = new Subject<void>();

  constructor() {
    inject(Events).subscribe('lists:restart', () => this.#restarts.next());
  }

  /**
   * Asks again and again while `polling` holds, each time a pause after the last answer or failure. The customer is
   * told of the first failure in a row; "lists:restart" asks at once. What stays the same from one reply to the next
   * is the same object, and odds that changed meanwhile are marked.
   */
  newBuffer<Reply>(
    request: Observable<Reply>,
    kind: keyof typeof paces,
    polling: Observable<boolean>,
  ): Observable<Reply> {
    const pause = () => timer(this.#globalVars[paces[kind]]);
    const refreshed = request.pipe(
      retry({ delay: pause }),
      repeat({ delay: pause }),
      // Who comes back after a while has not seen where an odd went.
      scan<Reply, Reply>((before, now) => follow(before, now)),
    );
    return this.#restarts.pipe(
      startWith(undefined),
      switchMap(() => polling),
      switchMap((active) => (active ? refreshed : EMPTY)),
    );
  }
}
