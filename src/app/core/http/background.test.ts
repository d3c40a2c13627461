import { TestBed } from '@angular/core/testing';
import { Events, Topic } from '../events';
import { UserService } from '../user.service';
import { get, post, readOnly, background, withoutTimeout, type Operation } from './server-request';
import { testServer } from './testing';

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
    .send(background(get('main', 'card')))
    .subscribe({ error: failed });
  server.expectOne('/main/card').flush('', { status, statusText: '' });
  expect(heard).toEqual(told);
  expect(failed).toHaveBeenCalledOnce();
});

it('a question that is never answered counts as lost, but not an order, nor what moves money', () => {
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
    expect(failed).toEqual(['card', 'list', 'login']);
    for (const name of ['order', 'payment']) expect(server.expectOne(`/main/${name}`).cancelled).toBe(false);
  } finally {
    vi.useRealTimers();
  }
});
