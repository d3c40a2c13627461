/*
 * Checks that three ways of sending an operation do not swallow an exception from its `read`
 * function. After a successful reply it must surface as an uncaught error; with status 500 nothing
 * may surface.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { CustomerRequests } from './customer-requests';
import { get, type Operation } from './http/server-request';
import { testServer } from './http/testing';
import { loadable } from './loadable';
import { UserService } from './user.service';

const callers: [string, (operation: Operation<unknown>) => unknown][] = [
  ['UserService.request', (operation) => TestBed.inject(UserService).request(operation)],
  ['CustomerRequests.load', (operation) => TestBed.inject(CustomerRequests).load(operation)],
  [
    'loadable',
    (operation) => loadable(() => firstValueFrom(TestBed.inject(UserService).send(operation))).load(),
  ],
];

describe.each(callers)('%s', (_, load) => {
  it.each([
    { status: 200, reported: 'cannot read' },
    { status: 500, reported: undefined },
  ])('with the status $status reports $reported', async ({ status, reported }) => {
    // The exception is expected from a timer callback, outside the call of `load`. Fake timers,
    // installed before the request, turn it into a rejection of `advanceTimersByTimeAsync`, which
    // the test can await.
    vi.useFakeTimers();
    try {
      const server = testServer();
      const read = () => {
        throw new TypeError('cannot read');
      };
      load(get('main', 'prize', {}, read));
      server.expectOne('/main/prize').flush('{"prize":1}', { status, statusText: '' });
      const waiting = vi.advanceTimersByTimeAsync(1);
      await (reported ? expect(waiting).rejects.toThrow(reported) : waiting);
    } finally {
      vi.useRealTimers();
    }
  });
});
