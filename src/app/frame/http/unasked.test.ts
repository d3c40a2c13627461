import { TestBed } from '@angular/core/testing';
import { Events, Topic } from '../events';
import { UserService } from '../user.service';
import { get, unasked } from './server-request';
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
    .send(unasked(get('main', 'card')))
    .subscribe({ error: failed });
  server.expectOne('/main/card').flush('', { status, statusText: '' });
  expect(heard).toEqual(told);
  expect(failed).toHaveBeenCalledOnce();
});
