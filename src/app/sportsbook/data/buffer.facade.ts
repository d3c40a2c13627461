import { inject, Service } from '@angular/core';
import { EMPTY, Observable, repeat, retry, scan, startWith, Subject, switchMap, timer } from 'rxjs';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { mergeReply } from './merge-reply';

/** The settings with the polling interval of each kind of list, in milliseconds. */
const intervals = { live: 'live_rt', regular: 'home_rt', highlights: 'highlights_rt' } as const;

/** Polls the server for lists that have to stay up to date. */
@Service()
export class BufferFacade {
  readonly #globalVars = inject(GlobalVars);
  readonly #restarts = new Subject<void>();

  constructor() {
    inject(Events).subscribe('lists:restart', () => this.#restarts.next());
  }

  /**
   * Repeats the request while `polling` is true, with a pause after each reply or failure. "lists:restart" repeats the
   * request at once. Unchanged objects of the former reply are reused, and odds that have changed are marked.
   */
  newBuffer<Reply>(
    request: Observable<Reply>,
    kind: keyof typeof intervals,
    polling: Observable<boolean>,
  ): Observable<Reply> {
    const pause = () => timer(this.#globalVars[intervals[kind]]);
    const refreshed = request.pipe(
      retry({ delay: pause }),
      repeat({ delay: pause }),
      // Starts again each time the customer returns to the page, so that older changes are not marked.
      scan<Reply, Reply>((before, now) => mergeReply(before, now)),
    );
    return this.#restarts.pipe(
      startWith(undefined),
      switchMap(() => polling),
      switchMap((active) => (active ? refreshed : EMPTY)),
    );
  }
}
