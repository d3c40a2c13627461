import { MonoTypeOperatorFunction, Observable, retry } from 'rxjs';
import type { Events } from '../events';

/**
 * For what a page can't do without. The customer is told that it could not be had; when he has read so, it is asked for
 * again.
 */
export function askedAgain<Reply>(events: Events): MonoTypeOperatorFunction<Reply> {
  const read = new Observable<void>((told) => events.subscribe('lists:restart', () => told.next()));
  return retry({ delay: () => read });
}
