import { delayWhen, MonoTypeOperatorFunction, Observable, retry, take, timer } from 'rxjs';
import type { Events } from '../events';

/** In seconds. They grow, so that a service that stays down doesn't show one alert after the other. */
const delays = [0, 10, 30, 60];

/**
 * For data that a page can't do without: sends the request again after the customer has closed the alert about the
 * failure, and waits longer after each further failure.
 */
export function retryAfterAlert<Reply>(events: Events): MonoTypeOperatorFunction<Reply> {
  const alertClosed = new Observable<void>((subscriber) =>
    events.subscribe('lists:restart', () => subscriber.next()),
  );
  return retry({
    delay: (_, failures) =>
      alertClosed.pipe(
        take(1),
        delayWhen(() => timer(1000 * delays[Math.min(failures, delays.length) - 1])),
      ),
  });
}
