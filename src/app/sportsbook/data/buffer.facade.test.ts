/*
 * Drives the polling of `BufferFacade` with a fake clock, so that intervals pass without waiting.
 * A test subscribes to a buffer, then moves the time, switches `polling` or publishes
 * "lists:restart", and compares what has been emitted or requested by then. `sent` and `polling`
 * are shared by the tests and renewed before each one.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, defer, of } from 'rxjs';
import { Events } from '../../core/events';
import { testServer } from '../../core/http/testing';
import { BufferFacade } from './buffer.facade';
import type { C_Result } from './event';
import { SportService } from './sport.service';

describe('a polled list', () => {
  let sent: number;
  let polling: BehaviorSubject<boolean>;
  // `defer` runs its function on each subscription, so a repetition counts as a new request and
  // gets the next number.
  const request = defer(() => of({ reply: ++sent }));

  beforeEach(() => {
    vi.useFakeTimers();
    testServer({ LIVE_RT: 1000, HOME_RT: 3000 });
    sent = 0;
    polling = new BehaviorSubject(true);
  });
  afterEach(() => vi.useRealTimers());

  it('is requested at the interval of its kind while its page is in front', () => {
    const replies: unknown[] = [];
    TestBed.inject(BufferFacade)
      .newBuffer(request, 'live', polling)
      .subscribe((reply) => replies.push(reply));
    // Requests go out at 0, 1000 and 2000 ms. At the 3000 ms of the other setting, there would be
    // one reply by now.
    vi.advanceTimersByTime(2500);
    expect(replies).toEqual([{ reply: 1 }, { reply: 2 }, { reply: 3 }]);
    polling.next(false);
    vi.advanceTimersByTime(60_000);
    expect(sent).toBe(3);
    polling.next(true);
    expect(sent).toBe(4);
  });

  it('reports only the first of several failures, and continues until the server answers again', () => {
    const events = TestBed.inject(Events);
    const server = TestBed.inject(HttpTestingController);
    const reportFailure = vi.fn();
    const replies: unknown[] = [];
    events.subscribe('user:serverfail', reportFailure);
    const list = TestBed.inject(SportService).getHomeLiveEventCount();
    TestBed.inject(BufferFacade)
      .newBuffer(list, 'live', polling)
      .subscribe((reply) => replies.push(reply));
    const answer = (status: number) =>
      server
        .expectOne(({ url }) => url.includes('GetHomeLiveEvents'))
        .flush('{}', { status, statusText: '' });
    answer(500);
    // The customer has closed the alert.
    events.publish('lists:restart');
    // The restart cut the pause short, so this request is pending although the clock has not
    // moved.
    answer(500);
    vi.advanceTimersByTime(1000);
    answer(500);
    expect(reportFailure).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(1000);
    answer(200);
    expect(replies).toHaveLength(1);
    vi.advanceTimersByTime(1000);
    answer(500);
    expect(reportFailure).toHaveBeenCalledTimes(2);
  });

  it('marks the odds that change while the page is in front, not those that changed in between', () => {
    const rising = defer(() => of<C_Result>({ NodeId: '1', Odd: ++sent }));
    const marks: unknown[] = [];
    TestBed.inject(BufferFacade)
      .newBuffer(rising, 'live', polling)
      .subscribe(({ upOdd }) => marks.push(upOdd));
    // Odds 1 and 2 come from one subscription, so the second is marked as risen. Odds 3 open a new
    // subscription and have no former reply to be compared with.
    vi.advanceTimersByTime(1000);
    polling.next(false);
    polling.next(true);
    expect(marks).toEqual([undefined, true, undefined]);
  });
});
