import { inject, Service } from '@angular/core';
import { catchError, EMPTY, Observable, repeat, scan, startWith, Subject, switchMap, timer } from 'rxjs';
import { Events } from '../../frame/events';
import { GlobalVars } from '../../frame/global-vars';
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
   * Asks again and again while `polling` holds, each time a pause after the last answer. After a failure, of which
   * the customer has been told, it rests until `polling` holds anew or "lists:restart" is published. What stays the
   * same from one reply to the next is the same object, and odds that changed meanwhile are marked.
   */
  newBuffer<Reply>(
    request: Observable<Reply>,
    kind: keyof typeof paces,
    polling: Observable<boolean>,
  ): Observable<Reply> {
    const refreshed = request.pipe(
      repeat({ delay: () => timer(this.#globalVars[paces[kind]]) }),
      // Who comes back after a while has not seen where an odd went.
      scan<Reply, Reply>((before, now) => follow(before, now)),
      catchError(() => EMPTY),
    );
    return this.#restarts.pipe(
      startWith(undefined),
      switchMap(() => polling),
      switchMap((active) => (active ? refreshed : EMPTY)),
    );
  }
}
