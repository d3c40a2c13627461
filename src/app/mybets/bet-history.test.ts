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

const at = (day: number, hour = 12) => `/Date(${new Date(2027, 0, day, hour).getTime()})/`;
const bet = (day: number, hour?: number): PlayerPropsBet => ({
  CreatedOn: at(day, hour),
  tlv_amount: 1,
  tlv_potentialwin: 2,
});

it.each<[string, number[], PlayerPropsBet[], string]>([
  ['none of the other days', [], [bet(3), bet(5), bet(3, 20)], '5:1 3:2'],
  ['newer, older and between', [7, 3], [bet(8), bet(1), bet(5)], '8:1 7:0 5:1 3:0 1:1'],
  ['a day that is there, to the minute', [7, 3], [bet(7, 0), bet(7, 23)], '7:2 3:0'],
])('puts bets on players into their days: %s', (_case, days, bets, expected) => {
  const groups = days.map((day) => ({ TicketsDatetime: at(day), betHistoryInfo: [], BetsPropsBets: [] }));
  const merged = withPlayerProps(groups, bets).map(
    ({ TicketsDatetime: date, BetsPropsBets: own }) =>
      `${new Date(Number(/\d+/.exec(date!))).getDate()}:${own.length}`,
  );
  expect(merged.join(' ')).toBe(expected);
});

it('asks the bets hub with a new token for each list, and for the details of its bets', () => {
  const visitor = new Visitor();
  const asked: string[] = [];
  visitor.login();
  testOperator(visitor, { URLBASE_MYBETS: '/betshub' }, (answer, url) => {
    asked.push(/\w+(?=\?|$)/.exec(url)![0]);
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
  expect(asked.splice(0)).toEqual([...list, ...list, 'ViewTicket']);
  // The hub would show the next customer this bet for the token of the former one.
  TestBed.inject(GlobalVars).user = new C_User(false);
  history.toggle(open().info.TicketNumber);
  history.toggle(open().info.TicketNumber);
  expect(asked).toEqual(['GetTicketInfo']);
});

it('shows the balance with the bets that have been paid since', () => {
  const visitor = new Visitor();
  visitor.login();
  testOperator(visitor);
  const user = Object.assign(new C_User(true), { username: 'lucia', balance: 1 });
  TestBed.inject(GlobalVars).user = user;
  TestBed.runInInjectionContext(() => new BetHistory(TestBed.inject(OnlineBets), '2')).load();
  expect(user.balance).toBe(visitor.world.customer('lucia')!.balance);
});

it.each(['load', 'refresh'] as const)('asks again when the answer to a %s comes empty', (ask) => {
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
  bets.push({ ...bets.findLast(({ shop }) => !shop)!, ticket: '1' });
  isEmpty = true;
  history[ask]();
  isEmpty = false;
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  expect(history.days()![0].bets).toHaveLength(count + 1);
});

it('asks for the detail of an open bet a few times, and of a closed one no more', () => {
  const visitor = new Visitor();
  let asked = 0;
  visitor.login();
  testOperator(visitor, {}, (answer, url) => {
    if (!url.includes('GetTicketInfo')) return answer;
    asked += 1;
    return throwError(() => new HttpErrorResponse({ status: 500 }));
  });
  vi.useFakeTimers({ now: visitor.world.now() });
  const history = TestBed.runInInjectionContext(() => new BetHistory(TestBed.inject(OnlineBets), '2'));
  history.load();
  const open = () => history.days()![0].bets[0];
  const toggle = () => history.toggle(open().info.TicketNumber);
  for (let press = 0; press < 3; press += 1) toggle();
  vi.advanceTimersByTime(60_000);
  expect([asked, open().detail]).toEqual([1 + 1 + 4, null]);
  toggle();
  toggle();
  toggle();
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  expect(asked).toBe(7);
});
