/*
 * Runs `retryAfterAlert` under fake time on a request that always fails, and counts the requests.
 */
import { defer, throwError } from 'rxjs';
import { Events } from '../events';
import { retryAfterAlert } from './retry-after-alert';

it('asks again once the customer has read of a failure, and leaves him alone for longer each time', () => {
  vi.useFakeTimers();
  const events = new Events();
  const asked = vi.fn(() => throwError(() => new Error()));
  const asking = defer(asked).pipe(retryAfterAlert(events)).subscribe();
  // An alert closed nine seconds into the ten-second wait neither restarts nor shortens it, so the
  // third request comes one second later.
  const seconds = [0, 9, 1, 29, 1].map((pause) => {
    events.publish('lists:restart');
    vi.advanceTimersByTime(pause * 1000);
    return asked.mock.calls.length;
  });
  expect(seconds).toEqual([2, 2, 3, 3, 4]);
  asking.unsubscribe();
  vi.useRealTimers();
});
