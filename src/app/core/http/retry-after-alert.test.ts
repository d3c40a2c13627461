/*
 * Drives `retryAfterAlert` through its first three delays of 0, 10 and 30 seconds with a request
 * that never succeeds.
 */
import { defer, throwError } from 'rxjs';
import { Events } from '../events';
import { retryAfterAlert } from './retry-after-alert';

it('retries after the customer has closed the alert, with a longer delay each time', () => {
  vi.useFakeTimers();
  const events = new Events();
  const request = vi.fn(() => throwError(() => new Error()));
  const subscription = defer(request).pipe(retryAfterAlert(events)).subscribe();
  // The counts include the request sent on subscribing, so the immediate first retry makes two.
  const requestCounts = [0, 9, 1, 29, 1].map((seconds) => {
    events.publish('lists:restart');
    vi.advanceTimersByTime(seconds * 1000);
    return request.mock.calls.length;
  });
  expect(requestCounts).toEqual([2, 2, 3, 3, 4]);
  subscription.unsubscribe();
  vi.useRealTimers();
});
