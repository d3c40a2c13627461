import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, defer, of, throwError } from 'rxjs';
import { Events } from '../../frame/events';
import { testServer } from '../../frame/http/testing';
import { BufferFacade } from './buffer.facade';
import type { C_Result } from './event';

describe('a polled list', () => {
  let sent: number;
  let polling: BehaviorSubject<boolean>;
  const request = defer(() => of({ reply: ++sent }));

  beforeEach(() => {
    vi.useFakeTimers();
    testServer({ LIVE_RT: 1000, HOME_RT: 3000 });
    sent = 0;
    polling = new BehaviorSubject(true);
  });
  afterEach(() => vi.useRealTimers());

  it('is asked for at the pace of its kind while its page is in front', () => {
    const replies: unknown[] = [];
    TestBed.inject(BufferFacade)
      .newBuffer(request, 'live', polling)
      .subscribe((reply) => replies.push(reply));
    vi.advanceTimersByTime(2500);
    expect(replies).toEqual([{ reply: 1 }, { reply: 2 }, { reply: 3 }]);
    polling.next(false);
    vi.advanceTimersByTime(60_000);
    expect(sent).toBe(3);
    polling.next(true);
    expect(sent).toBe(4);
  });

  it('rests after a failure until its page comes back or all lists begin again', () => {
    const failing = defer(() => throwError(() => new Error(String(++sent))));
    TestBed.inject(BufferFacade).newBuffer(failing, 'regular', polling).subscribe();
    const restart = () => TestBed.inject(Events).publish('lists:restart');
    vi.advanceTimersByTime(60_000);
    expect(sent).toBe(1);
    polling.next(false);
    restart();
    expect(sent).toBe(1);
    polling.next(true);
    expect(sent).toBe(2);
    restart();
    expect(sent).toBe(3);
  });

  it('marks the odds that moved before the eyes of the customer, not those that did while he was away', () => {
    const rising = defer(() => of<C_Result>({ NodeId: '1', Odd: ++sent }));
    const marks: unknown[] = [];
    TestBed.inject(BufferFacade)
      .newBuffer(rising, 'live', polling)
      .subscribe(({ upOdd }) => marks.push(upOdd));
    vi.advanceTimersByTime(1000);
    polling.next(false);
    polling.next(true);
    expect(marks).toEqual([undefined, true, undefined]);
  });
});
