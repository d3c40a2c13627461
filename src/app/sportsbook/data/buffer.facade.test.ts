import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, defer, of, throwError } from 'rxjs';
import { testServer } from '../../frame/http/testing';
import { BufferFacade } from './buffer.facade';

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

  it('rests after a failure until its page comes back', () => {
    const failing = defer(() => throwError(() => new Error(String(++sent))));
    TestBed.inject(BufferFacade).newBuffer(failing, 'regular', polling).subscribe();
    vi.advanceTimersByTime(60_000);
    expect(sent).toBe(1);
    polling.next(false);
    expect(sent).toBe(1);
    polling.next(true);
    expect(sent).toBe(2);
  });
});
