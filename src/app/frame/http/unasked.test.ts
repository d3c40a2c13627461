/*
 * Checks requests marked with unasked: which events a failure sets off, and whether a missing
 * answer counts as a failure. Both tests send through UserService to a test server.
 */
import { TestBed } from '@angular/core/testing';
import { Events, Topic } from '../events';
import { UserService } from '../user.service';
import { get, post, unasked } from './server-request';
import { testServer } from './testing';

/**
 * Listening to the server failures too shows that a 500 tells none of these topics.
 */
const topics: Topic[] = ['user:logout:soft', 'user:serverfail', 'user:serverfailmaintenace'];

it.each([
  [401, ['user:logout:soft']],
  [403, ['user:logout:soft']],
  [410, []],
  [500, []],
])('of a request that nobody waits for, an answer %i tells %o', (status, told) => {
  const server = testServer();
  const heard: Topic[] = [];
  topics.forEach((topic) => TestBed.inject(Events).subscribe(topic, () => heard.push(topic)));
  const failed = vi.fn();
  TestBed.inject(UserService)
    .send(unasked(get('main', 'card')))
    .subscribe({ error: failed });
  server.expectOne('/main/card').flush('', { status, statusText: '' });
  expect(heard).toEqual(told);
  expect(failed).toHaveBeenCalledOnce();
});

it('a question that nobody has asked fails when it is never answered, but what is told arrives however late', () => {
  // Faked before the requests are sent, so that the timers they start can be advanced.
  vi.useFakeTimers();
  try {
    const server = testServer();
    const failed = vi.fn();
    for (const request of [get('main', 'card'), post('main', 'order')]) {
      TestBed.inject(UserService)
        .send(unasked<unknown>(request))
        .subscribe({ error: () => failed(request.path) });
    }
    // Within this minute the get must fail, while the post neither fails nor is cancelled.
    vi.advanceTimersByTime(60_000);
    expect(failed.mock.calls).toEqual([['card']]);
    expect(server.expectOne('/main/order').cancelled).toBe(false);
  } finally {
    // Restored in finally, so that a failed expectation doesn't leave later tests with fake
    // timers.
    vi.useRealTimers();
  }
});
