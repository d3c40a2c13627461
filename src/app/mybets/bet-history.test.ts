/*
 * Checks how bets are grouped into days and how `BetHistory` loads, repeats and cancels its
 * requests. The request tests answer through `testOperator`, whose optional callback can replace,
 * count or fail each answer. A list is readable directly after `load()`, without awaiting, whereas
 * repeated requests need the fake clock to move on. `BetHistory` is created in an injection
 * context because its fields and constructor call `inject`.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { map, throwError } from 'rxjs';
import { Visitor } from '../../../sandbox/testing.ts';
import { GlobalVars } from '../core/global-vars';
import { testOperator } from '../core/http/test-operator';
import { C_User } from '../core/models/user';
import { BetHistory } from './bet-history';
import type { PlayerPropsBet } from './bet-records';
import { OnlineBets } from './bet-sources';
import { withPlayerProps } from './player-props';

/**
 * Builds a server date in January 2027 from local time. `dayOfMonth` reads it back in local time
 * too, so the expected days hold in whatever time zone the tests run.
 */
const at = (day: number, hour = 12) => `/Date(${new Date(2027, 0, day, hour).getTime()})/`;
const dayOfMonth = (date?: string) => new Date(Number(/\d+/.exec(date!))).getDate();
const bet = (day: number, hour?: number): PlayerPropsBet => ({
  CreatedOn: at(day, hour),
  tlv_amount: 1,
  tlv_potentialwin: 2,
});

// The expected text lists each day with its number of bets on players, newest day first. In the
// second case, days 8, 5 and 1 have no group and must be created around 7 and 3, while 7 and 3
// stay with 0 bets.
it.each<[string, number[], PlayerPropsBet[], string]>([
  ['without other days', [], [bet(3), bet(5), bet(3, 20)], '5:1 3:2'],
  ['on newer, older and missing days', [7, 3], [bet(8), bet(1), bet(5)], '8:1 7:0 5:1 3:0 1:1'],
  ['on an existing day, from midnight to midnight', [7, 3], [bet(7, 0), bet(7, 23)], '7:2 3:0'],
])('merges bets on players into the list %s', (_case, days, bets, expected) => {
  const groups = days.map((day) => ({ TicketsDatetime: at(day), betHistoryInfo: [], BetsPropsBets: [] }));
  const merged = withPlayerProps(groups, bets).map(
    ({ TicketsDatetime: date, BetsPropsBets: own }) => `${dayOfMonth(date)}:${own.length}`,
  );
  expect(merged.join(' ')).toBe(expected);
});

it("groups bets by the customer's days when the server's days end at another hour", () => {
  const record = (day: number, hour: number) => ({
    TicketNumber: `${day}/${hour}`,
    TicketDatetime: at(day, hour),
  });
  // Both server groups hold a bet from the evening before, so two groups must become three days.
  // Bet 5/23 leaves the group of the 6th and joins 5/20, ahead of it because the order of the
  // reply is kept.
  const data = [
    { TicketsDatetime: at(6), betHistoryInfo: [record(6, 9), record(5, 23)] },
    { TicketsDatetime: at(5), betHistoryInfo: [record(5, 20), record(4, 23)] },
  ];
  testOperator(new Visitor(), {}, (answer) =>
    answer.pipe(map((reply) => reply.clone({ body: JSON.stringify({ data }) }))),
  );
  const history = TestBed.runInInjectionContext(() => new BetHistory(TestBed.inject(OnlineBets), '7'));
  history.load();
  const days = history
    .days()!
    .map(({ date, bets }) => [dayOfMonth(date), ...bets.map(({ info }) => info.TicketNumber)].join(' '));
  expect(days).toEqual(['6 6/9', '5 5/23 5/20', '4 4/23']);
});

it('loads each list from the bets hub with a new token, and the details with the same token', () => {
  const visitor = new Visitor();
  const requests: string[] = [];
  visitor.login();
  testOperator(visitor, { URLBASE_MYBETS: '/betshub' }, (answer, url) => {
    // Keeps the last word of the path, just before the query or the end of the address.
    requests.push(/\w+(?=\?|$)/.exec(url)![0]);
    return answer;
  });
  vi.useFakeTimers({ now: visitor.world.now() });
  TestBed.inject(GlobalVars).features = { checkTicketFromAzureEnabled: true };
  const history = TestBed.runInInjectionContext(() => new BetHistory(TestBed.inject(OnlineBets), '2'));
  history.load();
  history.load();
  const open = () => history.days()![0].bets[0];
  history.toggle(open().info.TicketNumber);
  vi.useRealTimers();
  expect(open().detail?.Amount).toBeGreaterThan(0);
  const list = ['GetAuthToken', 'getticketsbydate'];
  // `splice(0)` also empties the array, so the last expectation sees just the requests made after
  // the customer changed.
  expect(requests.splice(0)).toEqual([...list, ...list, 'ViewTicket']);
  // The token of the previous customer would give the next one access to this bet.
  TestBed.inject(GlobalVars).user = new C_User(false);
  // The bet is still open, so the first toggle closes it without a request and the second one
  // loads the detail again.
  history.toggle(open().info.TicketNumber);
  history.toggle(open().info.TicketNumber);
  expect(requests).toEqual(['GetTicketInfo']);
});

it('refreshes the balance together with the list', () => {
  const visitor = new Visitor();
  visitor.login();
  testOperator(visitor);
  const user = Object.assign(new C_User(true), { username: 'lucia', balance: 1 });
  TestBed.inject(GlobalVars).user = user;
  TestBed.runInInjectionContext(() => new BetHistory(TestBed.inject(OnlineBets), '2')).load();
  expect(user.balance).toBe(visitor.world.customer('lucia')!.balance);
});

it.each(['load', 'refresh'] as const)('repeats the request when the reply to a %s is empty', (method) => {
  const visitor = new Visitor();
  let isEmpty = false;
  visitor.login();
  testOperator(visitor, {}, (answer) =>
    answer.pipe(map((reply) => (isEmpty ? reply.clone({ body: '' }) : reply))),
  );
  vi.useFakeTimers({ now: visitor.world.now() });
  const history = TestBed.runInInjectionContext(() => new BetHistory(TestBed.inject(OnlineBets), '2'));
  history.load();
  const count = history.days()![0].bets.length;
  const { bets } = visitor.world.customer('lucia')!;
  // The copy keeps the date of the bet and so lands on the same day, but has its own ticket
  // number. It can appear only if a later request got a full reply.
  bets.push({ ...bets.findLast(({ shop }) => !shop)!, ticket: '1' });
  isEmpty = true;
  // An empty reply to `load` ends in `fail`, which starts a background `refresh`; `refresh` itself
  // repeats the request. Both therefore recover once replies are full again and the clock
  // advances.
  history[method]();
  isEmpty = false;
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  expect(history.days()![0].bets).toHaveLength(count + 1);
});

it('repeats a failed request for the detail only a few times, and only while the bet is open', () => {
  const visitor = new Visitor();
  let requestCount = 0;
  visitor.login();
  testOperator(visitor, {}, (answer, url) => {
    if (!url.includes('GetTicketInfo')) return answer;
    requestCount += 1;
    return throwError(() => new HttpErrorResponse({ status: 500 }));
  });
  vi.useFakeTimers({ now: visitor.world.now() });
  const history = TestBed.runInInjectionContext(() => new BetHistory(TestBed.inject(OnlineBets), '2'));
  history.load();
  const open = () => history.days()![0].bets[0];
  const toggle = () => history.toggle(open().info.TicketNumber);
  // Three clicks open, close and open the bet. Closing cancels the repeats of the first request,
  // which leaves 1 request from the first opening, then 1 plus 4 repeats from the second. After
  // the last failure the detail is null.
  for (let click = 0; click < 3; click += 1) toggle();
  vi.advanceTimersByTime(60_000);
  expect([requestCount, open().detail]).toEqual([1 + 1 + 4, null]);
  // The bet is open here, so these clicks close, open and close it. The opening sends request 7,
  // and the final close cancels its repeats although a minute passes.
  toggle();
  toggle();
  toggle();
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  expect(requestCount).toBe(7);
});
