/*
 * Covers how `SlotSession` reacts when its circumstances change: a table starts during a report,
 * another customer logs in, or a summary stays open for a long time.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../../core/global-vars';
import { testServer } from '../../core/http/testing';
import { C_User } from '../../core/models/user';
import { Prompts } from '../../core/prompts';
import { SlotSession } from './slot-session';

it('does not check the session of a table that starts while the return from a game is reported', async () => {
  const server = testServer();
  const session = TestBed.inject(SlotSession);
  TestBed.inject(GlobalVars).user.username = 'ana';
  const returned = session.onReturn({});
  // Replaces the monitored session before the report is answered, so that `onReturn` finds a
  // different one afterwards and skips its check.
  session.stopClosing();
  server.expectOne(({ url }) => url.includes('UserState')).flush('');
  await returned;
  server.expectNone(({ url }) => url.includes('SessionLimits'));
});

it('resets the figures when another customer logs in', () => {
  testServer();
  const session = TestBed.inject(SlotSession);
  session.resume();
  session.scores.set({ BetsValue: 80, WinsValue: 20, SessionBalanceValue: 140 });
  TestBed.inject(GlobalVars).user = new C_User(true);
  // Assigning the user resets nothing by itself. The figures are cleared when the session is next
  // accessed, which this call does.
  session.resume();
  expect(session.scores()).toEqual({ BetsValue: 0, WinsValue: 0, SessionBalanceValue: 0 });
});

// The clock moves on by 900 seconds during the summary. With 1900 seconds of play the session
// began 1000 seconds before the summary, so it is the same one; with 500 it began 400 seconds
// after.
it.each([
  ['closes the session that it sums up', 1900, 1],
  ['does not close a session that has begun on another device', 500, 0],
])('the summary, read after 15 minutes, %s', async (_, TimePlaying, closed) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const server = testServer();
  const session = TestBed.inject(SlotSession);
  vi.spyOn(TestBed.inject(Prompts), 'confirm').mockImplementation(async () => {
    vi.setSystemTime(Date.now() + 15 * 60_000);
    return true;
  });
  const ended = session.end();
  // The request is sent only once the confirmation has resolved, so the first attempt finds none
  // and has to be repeated.
  await vi.waitFor(() =>
    server
      .expectOne(({ url }) => url.includes('SessionLimits'))
      .flush(JSON.stringify({ Active: true, SessionType: 'Slots', TimePlaying })),
  );
  await ended;
  expect(server.match(({ url }) => url.includes('closeSession'))).toHaveLength(closed);
  vi.useRealTimers();
});
