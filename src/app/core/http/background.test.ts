/*
 * Sends requests through `UserService` to a test server and checks two rules: which failures are
 * published as events, and which requests give up waiting. The first depends on the status, the
 * second on whether a request only reads.
 */
import { TestBed } from '@angular/core/testing';
import { Events, Topic } from '../events';
import { UserService } from '../user.service';
import { get, post, readOnly, background, withoutTimeout, type Operation } from './server-request';
import { testServer } from './testing';

const topics: Topic[] = ['user:logout:soft', 'user:serverfail', 'user:serverfailmaintenace'];

// For a foreground request, 410 and 500 would publish a topic too; in the background they only
// reach the caller as an error.
it.each([
  [401, ['user:logout:soft']],
  [403, ['user:logout:soft']],
  [410, []],
  [500, []],
])('a background request with the status %i publishes %o', (status, expected) => {
  const server = testServer();
  const published: Topic[] = [];
  topics.forEach((topic) => TestBed.inject(Events).subscribe(topic, () => published.push(topic)));
  const failed = vi.fn();
  TestBed.inject(UserService)
    .send(background(get('main', 'card')))
    .subscribe({ error: failed });
  server.expectOne('/main/card').flush('', { status, statusText: '' });
  expect(published).toEqual(expected);
  expect(failed).toHaveBeenCalledOnce();
});

it('read requests have a timeout, but those that change data or move money have none', () => {
  vi.useFakeTimers();
  try {
    const server = testServer();
    const failed: string[] = [];
    const requests = {
      list: get('main', 'list'),
      card: background(get('main', 'card')),
      login: readOnly(post('main', 'login')),
      order: background(post('main', 'order')),
      payment: withoutTimeout(get('main', 'payment')),
    };
    for (const [name, request] of Object.entries<Operation<unknown>>(requests)) {
      TestBed.inject(UserService)
        .send(request)
        .subscribe({ error: () => failed.push(name) });
    }
    vi.advanceTimersByTime(600_000);
    // In order of expiry: `card` after 15 seconds, then `list` and `login` after 30, in the order
    // in which they were sent.
    expect(failed).toEqual(['card', 'list', 'login']);
    for (const name of ['order', 'payment']) expect(server.expectOne(`/main/${name}`).cancelled).toBe(false);
  } finally {
    // Restored even if an expectation fails, so that later tests get real time.
    vi.useRealTimers();
  }
});
