/*
 * Tests the balance service against a fake server, with replies that are flushed by hand to
 * control their order. Each test starts with the customer 'ana' logged in with a balance of 10,
 * and changes the user, the page or the kind of games from there. The checks cover which address
 * is requested, which replies may change the balance, and what happens when the customer or the
 * page changes while a request is open.
 */
import { TestBed } from '@angular/core/testing';
import { BalancesService } from './balances.service';
import { Events } from './events';
import { GlobalVars } from './global-vars';
import { testServer } from './http/testing';
import { LicenseType } from './licence';
import { C_User } from './models/user';

/**
 * Logs the customer in because the service sends no balance request otherwise. The licence is a
 * parameter since it helps decide between the account's balance and the casino's.
 */
function start(LICENSE_TYPE = LicenseType.Nacional) {
  const server = testServer({ LICENSE_TYPE, URLBASE_CASINO_BONUSES: '/bonuses' });
  const globalVars = TestBed.inject(GlobalVars);
  Object.assign(globalVars.user, { logged: true, username: 'ana', balance: 10 });
  return { server, globalVars, balances: TestBed.inject(BalancesService) };
}

const account = '/main/account/refreshbalance';

describe('BalancesService', () => {
  // Only the first reply may change the balance. A refusal with a balance of 0 and a failed
  // request, written as undefined, both leave the 10.
  it.each([
    { reply: { success: true, username: 'ana', balance: 32.5 }, balance: 32.5 },
    { reply: { success: false, balance: 0 }, balance: 10 },
    { reply: undefined, balance: 10 },
  ])('shows $balance after $reply, and notifies late subscribers', ({ reply, balance }) => {
    const { server, globalVars, balances } = start();
    // The request is sent without a subscriber, which is why the server can expect it before
    // anyone subscribes.
    const refresh = balances.refreshBalance();
    const request = server.expectOne(account);
    if (reply) request.flush(JSON.stringify(reply));
    else request.flush('', { status: 500, statusText: '' });

    // Subscribes after the reply, so the end of the request has to be replayed to late
    // subscribers.
    const ended = vi.fn();
    refresh.subscribe(ended);
    expect(ended).toHaveBeenCalledTimes(1);
    expect(globalVars.user).toMatchObject({ balance, username: 'ana', logged: true });
  });

  it('reports the balance of another customer, and does not show it', () => {
    const { server, globalVars, balances } = start();
    const onOtherUser = vi.fn();
    TestBed.inject(Events).subscribe('user:other', onOtherUser);
    balances.refreshBalance();
    // The name differs from 'ana', so the service publishes the event and returns before it
    // touches the name or the balance.
    server.expectOne(account).flush(JSON.stringify({ success: true, username: 'eva', balance: 5 }));
    expect(onOtherUser).toHaveBeenCalledWith('eva');
    expect(globalVars.user).toMatchObject({ username: 'ana', balance: 10 });
  });

  it('refreshes several times after an unfinished payment, as long as the customer is logged in', () => {
    vi.useFakeTimers();
    const { server, globalVars, balances } = start();
    balances.refreshUntilApproved();
    // The first refresh is due after 10 seconds, not at once.
    server.expectNone(account);
    vi.advanceTimersByTime(30_000);
    // After 30 seconds the timers of 10 and 30 have fired, which makes two requests. The first
    // stays unanswered, and the second alone must update the balance.
    const [, later] = server.match(account);
    later.flush(JSON.stringify({ success: true, username: 'ana', balance: 60 }));
    expect(globalVars.user.balance).toBe(60);
    // The refreshes stop when the user object is a different one, even if it is logged in. The
    // next timer, at 60 seconds, ends the series, and 600 seconds reach past the last one at 180.
    globalVars.user = Object.assign(new C_User(true), { username: 'eva' });
    vi.advanceTimersByTime(600_000);
    server.expectNone(account);
    vi.useRealTimers();
  });

  // An amount of 10 is covered by the known 10, so nothing is requested. For 50 the service asks
  // the server first: 60 covers it, 40 does not.
  it.each([
    { known: 10, current: 60, amount: 10, requests: 0, isCovered: true },
    { known: 10, current: 60, amount: 50, requests: 1, isCovered: true },
    { known: 10, current: 40, amount: 50, requests: 1, isCovered: false },
  ])(
    'with a balance of $known on the screen and of $current on the server, $amount is covered: $isCovered',
    async ({ known, current, amount, requests, isCovered }) => {
      const { server, globalVars, balances } = start();
      globalVars.user.balance = known;
      const answer = balances.covers(amount);
      // `covers` runs up to its first await when called, so the request is already there. It must
      // be answered before `answer` is awaited, or the test would wait for the timeout.
      const sent = server.match(account);
      for (const request of sent) request.flush(JSON.stringify({ success: true, balance: current }));
      expect([sent.length, await answer]).toEqual([requests, isCovered]);
    },
  );

  it('does not load the balance after a payment before the session is known', () => {
    const { server, globalVars, balances } = start();
    globalVars.user = new C_User(false);
    balances.refreshAfterPayment();
    server.expectNone(account);
  });

  it('ignores a balance that arrives after the logout', () => {
    const { server, globalVars, balances } = start();
    balances.refreshBalance();
    // The service keeps the user object from the time of the request. The late 5 goes to that old
    // object, and the new one stays at 0.
    globalVars.user = new C_User(false);
    server.expectOne(account).flush(JSON.stringify({ success: true, username: 'ana', balance: 5 }));
    expect(globalVars.user).toMatchObject({ logged: false, balance: 0 });
  });

  // The casino's balance needs a lobby page, casino or jackpot games, and a licence that has such
  // a balance. The third case fails on the games and the fourth on the licence, so both use the
  // account's address.
  it.each([
    {
      licence: LicenseType.Nacional,
      games: 'casino',
      address: '/bonuses/playtech/GetCasinoBalanceDetails?userName=ana',
    },
    {
      licence: LicenseType.Mexico,
      games: 'jackpot',
      address: '/bonuses/iforium/GetCasinoBalanceDetails?userName=ana',
    },
    { licence: LicenseType.Nacional, games: 'slot', address: account },
    { licence: LicenseType.Panama, games: 'casino', address: account },
  ])('loads the balance from $address in the lobby of $games games', ({ licence, games, address }) => {
    const { server, globalVars, balances } = start(licence);
    globalVars.currentPage = 'LobbyCasinoPlaygroundPage';
    balances.slotsGameType = games;
    balances.refreshBalance();
    // One reply serves both addresses: the account's balance is read from `balance`, the casino's
    // from `TotalBalance`.
    server.expectOne(address).flush(JSON.stringify({ success: true, balance: 7, TotalBalance: 7 }));
    expect(globalVars.user.balance).toBe(7);
  });

  it('shows the balance of the casino in its lobby, and that of the account elsewhere, also after late replies', () => {
    const { server, globalVars, balances } = start(LicenseType.Mexico);
    const casino = '/bonuses/iforium/GetCasinoBalanceDetails?userName=ana';
    const reply = JSON.stringify({ success: true, balance: 600, TotalBalance: 750 });
    balances.slotsGameType = 'casino';
    globalVars.currentPage = 'CashierPage';
    // Sent from the cashier, so it asks for the account's balance although casino games are
    // selected.
    balances.refreshAfterPayment();
    globalVars.currentPage = 'LobbyCasinoPlaygroundPage';
    // The page is a lobby by now, so this reply does not show its 600. It triggers the casino
    // request instead, which therefore can be expected only after this flush.
    server.expectOne(account).flush(reply);
    server.expectOne(casino).flush(reply);
    expect(globalVars.user.balance).toBe(750);

    // Sends a casino request from the lobby, then an account request from the home page. The
    // casino's reply comes last and is ignored because the lobby has been left, so 600 stays.
    balances.refreshBalance();
    globalVars.currentPage = 'HomePage';
    balances.refreshBalance();
    server.expectOne(account).flush(reply);
    server.expectOne(casino).flush(reply);
    expect(globalVars.user.balance).toBe(600);
  });

  it('shows the parts of the balance once, and hides them from the next customer', () => {
    const { server, globalVars, balances } = start();
    const details = '/user/player/GetSportBalanceDetails';
    balances.showBalanceDetails();
    // Ignored while the first request is open. A second request would make `expectOne` fail.
    balances.showBalanceDetails();
    server.expectOne(details).flush(JSON.stringify({ WithdrawableBalance: 8, TotalBalance: 9 }));
    expect(balances.popover).toMatchObject({ isCasino: false, details: { TotalBalance: 9 } });
    // For the account, the top bar takes the withdrawable 8 and not the total of 9.
    expect(globalVars.user.balance).toBe(8);

    balances.showBalanceDetails();
    expect(balances.popover).toBeUndefined();
    balances.showBalanceDetails();
    // Without a withdrawable balance in the reply, the previous 8 is kept.
    server.expectOne(details).flush(JSON.stringify({ TotalBalance: 9 }));
    expect(globalVars.user.balance).toBe(8);
    // The details remember the user object they were loaded for, so replacing it hides them
    // without a call to `hideBalanceDetails`.
    globalVars.user = new C_User(true);
    expect(balances.popover).toBeUndefined();
  });

  it('shows no parts of the balance when the session has ended', () => {
    const { server, balances } = start();
    const timeout = vi.fn();
    TestBed.inject(Events).subscribe('user:sessionTimeout', timeout);
    balances.showBalanceDetails();
    // A reply that ends the session must publish the timeout exactly once and leave the popover
    // closed.
    server.expectOne('/user/player/GetSportBalanceDetails').flush(JSON.stringify({ sessionOut: true }));
    expect(balances.popover).toBeUndefined();
    expect(timeout).toHaveBeenCalledOnce();
  });
});
