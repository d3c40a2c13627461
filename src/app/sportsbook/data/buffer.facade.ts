import { inject, Service } from '@angular/core';
import { catchError, EMPTY, Observable, repeat, scan, switchMap, timer } from 'rxjs';
import { GlobalVars } from '../../frame/global-vars';
import { follow } from './follow';

/** Each kind of list has a pace of its own. */
const paces = { live: 'live_rt', regular: 'home_rt', highlights: 'highlights_rt' } as const;

/** Keeps lists up to date. */
@Service()
export class BufferFacade {
  readonly #globalVars = inject(GlobalVars);

  /**
   * Asks again and again while `polling` holds, each time a pause after the last answer. After a failure, of which
   * the customer has been told, it rests until `polling` holds anew. What stays the same from one reply to the next
   * is the same object, and odds that changed are marked.
   */
  newBuffer<Reply>(
    request: Observable<Reply>,
    kind: keyof typeof paces,
    polling: Observable<boolean>,
  ): Observable<Reply> {
    const refreshed = request.pipe(
      repeat({ delay: () => timer(this.#globalVars[paces[kind]]) }),
      catchError(() => EMPTY),
    );
    return polling.pipe(
      switchMap((active) => (active ? refreshed : EMPTY)),
      scan<Reply, Reply>((before, now) => follow(before, now)),
    );
  }
}
