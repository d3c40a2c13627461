import { delayWhen, MonoTypeOperatorFunction, Observable, retry, take, timer } from 'rxjs';
import type { Events } from '../events';

/** In seconds. A service that stays down must not hold the customer between one message and the next. */
const pauses = [0, 10, 30, 60];

/**
 * For what a page can't do without. The customer is told that it could not be had; when he has read so, it is asked for
 * again, and after each further failure later.
 */
export function retryAfterAlert<Reply>(events: Events): MonoTypeOperatorFunction<Reply> {
  const read = new Observable<void>((told) => events.subscribe('lists:restart', () => told.next()));
  return retry({
    delay: (_, failures) =>
      read.pipe(
        take(1),
        delayWhen(() => timer(1000 * pauses[Math.min(failures, pauses.length) - 1])),
      ),
  });
}
