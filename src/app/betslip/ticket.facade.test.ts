/*
 * Runs the bet slip store against a simulated server and checks both the slip that results and the
 * requests that were sent. `start` builds a new world with a logged-in customer, and `load`
 * connects the store to it. The request operator logs the URL in `sent` and passes the reply
 * through `deliver`, which a test can replace at any time. The clock is faked, so replies and
 * timers only move on when a test calls `flush` or advances the time. `takeRequests` empties the
 * log, so its position decides which requests the next expectation sees.
 */
import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { map, mergeMap, NEVER, Observable, throwError } from 'rxjs';
import { Visitor } from '../../../sandbox/testing.ts';
import { World, WorldOptions } from '../../../sandbox/world.ts';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { testOperator } from '../core/http/test-operator';
import { Prompts } from '../core/prompts';
import type { RootScope } from '../core/root-scope';
import { TrackingService } from '../core/tracking/tracking.service';
import { olderSlip } from '../legacy/slip/older-slip';
import { slipOfPage, SlipViews } from './slip-view';
import { NextRace } from './testing/next-race';
import { TicketFacade } from './ticket.facade';

/**
 * The body stays plain text, so that a test can replace the raw reply, for example with an empty
 * string or `null`.
 */
type Answer = Observable<HttpResponse<string>>;

describe('TicketFacade', () => {
  // These mocks are shared by the whole suite. `start` resets them and has to set the resolved
  // values again, because the reset drops them.
  const openDialog = vi.fn();
  const confirm = vi.fn();
  const inform = vi.fn(async () => undefined);
  const informOnce = vi.fn();
  const event = vi.fn();
  // Filters by name because the same mock also receives other tracking events, such as
  // `addBetLive`.
  const placed = () => event.mock.calls.filter(([name]) => name === 'betCompleted');
  const sent: string[] = [];
  const failed = vi.fn();
  /** Delivers the reply of a request. Tests replace it to lose or change replies. */
  let deliver: (answer: Answer, url: string) => Answer;
  let store: TicketFacade;
  let globalVars: GlobalVars;
  let visitor: Visitor;
  let results: string[];

  // The fixed start time also feeds the world, so expiry and review times do not depend on when
  // the suite runs.
  beforeEach(() => vi.useFakeTimers({ now: Date.parse('2027-03-10T18:00:00Z') }));
  afterEach(() => vi.useRealTimers());

  // Advancing by zero runs the timers that are already due and lets promises settle, but does not
  // move the clock. Periodic refreshes therefore do not fire here.
  const flush = () => vi.advanceTimersByTimeAsync(0);
  /** Returns the requests that were sent since the last call. */
  const takeRequests = () =>
    sent.splice(0).map((url) =>
      url
        .replace(/[&?](_|requestId)=\w+/g, '')
        .split('/')
        .at(-1),
    );

  /** Loads or reloads the page. */
  function load(): void {
    // A test can call `load` a second time. The reset gives it a new store, while the visitor, his
    // session and the browser storage stay, as with a page reload.
    TestBed.resetTestingModule();
    // The URL is logged before the reply is changed, so lost and failed requests also appear in
    // `takeRequests`. `deliver` is looked up for each request, so replacing it later takes effect
    // at once.
    testOperator(visitor, {}, (answer, url) => {
      sent.push(url);
      return deliver(answer, url);
    });
    // `text` returns its key, which is why expectations compare keys such as `slipShowsBet`
    // instead of translated messages.
    TestBed.configureTestingModule({
      providers: [
        { provide: TrackingService, useValue: { event } },
        {
          provide: Prompts,
          useValue: { confirm, inform, informOnce, text: (key: string) => key },
        },
      ],
    });
    globalVars = TestBed.inject(GlobalVars);
    TestBed.inject(Events).subscribe('user:serverfail', failed);
    globalVars.rootScope = { openDialog } as Partial<RootScope> as RootScope;
    // Created last, so that the error subscription and the root scope are in place before the
    // store can do anything.
    store = TestBed.inject(TicketFacade);
  }

  /** Logs in a customer, and adds `count` results to the slip. */
  async function start(count: number, { licence }: WorldOptions = {}) {
    vi.resetAllMocks();
    // Storage is cleared here and not in `load`, because a reload within a test has to find what
    // the page stored before.
    sessionStorage.clear();
    localStorage.clear();
    deliver = (answer) => answer;
    openDialog.mockResolvedValue({ closed: Promise.resolve() });
    confirm.mockResolvedValue(false);
    const opened = Date.now();
    // The elapsed time of the world comes from the faked `Date.now()`, so advancing the timers of
    // a test also advances the server.
    visitor = new Visitor(new World({ licence, now: opened, elapsed: () => Date.now() - opened }));
    load();
    // Has to follow `load`, since `login` writes to the `globalVars` that `load` has just
    // injected.
    login('lucia');
    const events = visitor.get<{ Games: { Results: { NodeId: string }[] }[] }[]>(
      'home/GetHiglightEventsBySportHandle?sportHandle=soccer&gametypes=1',
    );
    // Takes one result per event, so the selections of a slip belong to different events.
    results = events.map(({ Games }) => Games[0].Results[0].NodeId);
    store.addBets(results.slice(0, count));
    // Waits for the added results and empties the log, so that a test sees only its own requests.
    await flush();
    takeRequests();
  }

  // Logs in on both sides, in the server session and in the state of the page. The balance is
  // copied once: a later change in the world reaches the page only through a balance request. No
  // `user:login` event is published.
  function login(name: string): void {
    visitor.login(name);
    const { balance } = visitor.world.customer(name)!;
    Object.assign(globalVars.user, { logged: true, username: name, balance });
  }

  // Only clicks the bet button and waits for replies. Depending on the state of the slip, the
  // click saves a stake, opens the login, shows a prompt, accepts an offer or places the bet.
  async function placeBet(): Promise<void> {
    store.dispatch({ type: 'TICKET.PLACE_BET' });
    await flush();
  }

  // `amount` must not be empty: `toggleKeyboard` would then open or close the keypad instead of
  // saving a stake.
  async function stake(amount: string): Promise<void> {
    store.toggleKeyboard(amount);
    await flush();
  }

  it('shows a clicked result at once, and does not remove results that addBets names again', async () => {
    await start(1);
    store.dispatch({ type: 'TICKET.ADD_BY_ID', payload: { NodeId: results[1], IsLive: true } });
    // Checked before `flush`, so the result has to be visible without the reply of the server.
    expect(store.hasResult(results[1])).toBe(true);
    // The first two results are already in the slip. `TICKET.ADD_BY_ID` toggles, so dispatching it
    // for them again would remove them; only the third may be sent.
    store.addBets(results.slice(0, 3));
    await flush();
    expect(store.ticket.LineItems.map(({ Id }) => String(Id))).toEqual(results.slice(0, 3));
    expect(event).toHaveBeenCalledExactlyOnceWith('addBetLive', {
      id: results[1],
      second: location.hash,
      description: 'Añadir apuesta en directo',
    });
  });

  describe('the stake', () => {
    // The columns are the title, the number of selections, the bet type, the position of the
    // chosen single and the expected requests. Type 0 is falsy and sends no change of type.
    // `chosen` counts from zero but the request from one, so 1 becomes `index=2`.
    it.each([
      ['of a single bet without others', 1, 0, undefined, ['SetAmount?index=1&Amount=0.5']],
      ['of one of several singles', 3, 0, 1, ['SetAmount?index=2&Amount=0.5']],
      ['of several singles', 3, 0, undefined, ['ChangeTotal?total=0.5']],
      ['of a combined bet', 3, 1, undefined, ['ChangeTotal?total=0.5']],
    ])('%s is sent with its own request', async (_whose, count, type, chosen, requests) => {
      await start(count);
      if (type) store.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: type });
      await flush();
      takeRequests();
      const entry = chosen === undefined ? undefined : store.ticket.LineItems[chosen];
      if (entry) store.dispatch({ type: 'LINE_ITEM.SELECT', payload: entry });
      else store.toggleKeyboard();
      store.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload: '0.5' });
      // Each single starts with a stake of 1. With one of three changed to 0.5 the total is 1 +
      // 0.5 + 1 = 2.5; without a chosen entry the typed text itself is shown.
      expect(store.ticket.TotalLocal).toBe(entry ? '2.5' : '0.5');
      // The first click on the bet button only saves the typed stake.
      await placeBet();
      expect(takeRequests()).toEqual(requests);
      expect([store.keyboard, store.ticket.isConfirmed]).toEqual([false, false]);
    });

    // The columns are the licence, the number of bets, the typed text, the minimum setting and the
    // request. With a minimum of 1, 0.5 becomes 1 while 1.5 stays. The comma in "0,1" is a decimal
    // separator, and text without a number still leads to a valid stake.
    it.each([
      ['nacional', 1, '0.5', '1', 'SetAmount?index=1&Amount=1'],
      ['nacional', 1, '1.5', '1', 'SetAmount?index=1&Amount=1.5'],
      ['nacional', 2, '0,1', '', 'ChangeTotal?total=0.2'],
      ['mexico', 2, 'abc', '', 'ChangeTotal?total=10'],
    ])(
      'is raised to the minimum of %s for %i bets: %s with a minimum stake of "%s"',
      async (licence, count, typed, least, request) => {
        await start(count, { licence });
        // Set after the store was created, so the minimum has to be read when the stake is saved.
        globalVars.features.BetSlipLegMinValue = least;
        await stake(typed);
        expect(takeRequests()).toEqual([request]);
      },
    );

    it('can be typed while odds change, and the changed odds still have to be accepted', async () => {
      await start(1);
      store.toggleKeyboard();
      store.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload: '7' });
      // Changes the odds on the server only. The page learns of it through the periodic refresh,
      // whose interval is `tk_rt`.
      visitor.world.patch({ odds: { [results[0]]: 1.2 } }, visitor.session);
      await vi.advanceTimersByTimeAsync(globalVars.tk_rt);
      expect(store.ticket).toMatchObject({ hasChangesInOdds: true, TotalLocal: '7' });
      // This click saves the typed 7. The mark for changed odds has to survive the reply, or the
      // next click would place the bet at odds that the customer has not accepted.
      await placeBet();
      expect(store.keyboard).toBe(false);
      expect(store.ticket).toMatchObject({ hasChangesInOdds: true, Total: 7 });
      await placeBet();
      expect(store.ticket.isConfirmed).toBe(false);
      // An explicit update counts as accepting the new odds, so the click after it places the bet.
      store.dispatch({ type: 'TICKET.UPDATE' });
      await flush();
      await placeBet();
      expect(store.ticket.isConfirmed).toBe(true);
    });

    it('applies only to the selections that were in the slip when it was typed', async () => {
      await start(2);
      store.toggleKeyboard();
      store.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload: '20' });
      store.addBets(results.slice(2, 3));
      await flush();
      // The typed 20 is queued before the new selection, so it reaches the two older ones and the
      // third keeps its initial 1. In the opposite order all three would get 20.
      expect(store.ticket.entries.map(({ Amount }) => Amount)).toEqual([20, 20, 1]);
      expect(store.keyboard).toBe(false);
    });

    it('does not change when an untouched keypad is closed', async () => {
      await start(3);
      store.toggleKeyboard();
      // No key was pressed, so the click only closes the keypad and has no stake to send.
      await placeBet();
      expect([store.keyboard, takeRequests()]).toEqual([false, []]);
    });
  });

  it('accepts runners and bets on the first runners of a race, each with its own stake', async () => {
    await start(0);
    const race = new NextRace(visitor);
    // The same runner twice, differing only in whether the odds are fixed. `hasResult` has to tell
    // them apart, although only the open one is added.
    const [fixed, open] = [race.runner(0, 1, false), race.runner(0, 1, true)];
    store.dispatch({ type: 'TICKET.ADD_RACE_BY_ID', payload: open });
    // The second tap neither removes the race bet nor adds another one: the slip ends with two
    // entries, the runner and the race bet.
    for (let tap = 0; tap < 2; tap += 1)
      store.dispatch({ type: 'TICKET.PLACE_RACE_BET', payload: race.forecast() });
    await flush();
    expect([store.hasResult(fixed.Id, 1, true), store.hasResult(open.Id, 1)]).toEqual([false, true]);
    takeRequests();
    for (const payload of store.ticket.entries) {
      store.dispatch({ type: 'LINE_ITEM.SELECT', payload });
      await stake('3');
    }
    // Runners and race bets are numbered separately, so both requests carry `index=1`. Two stakes
    // of 3 give the total of 6.
    expect(takeRequests()).toEqual([
      'SetAmount?index=1&Amount=3',
      'SetGreyhoundHorseAmount?index=1&Amount=3',
    ]);
    expect(store.ticket.Total).toBe(6);
    await placeBet();
    expect(store.ticket.entries.every(({ TicketNumber }) => TicketNumber)).toBe(true);
  });

  it('opens the login, then offers a deposit, and then places the bet once', async () => {
    await start(1);
    // Only the page regards the customer as logged out; the server session goes on, so setting the
    // flag again is enough to continue.
    globalVars.user.logged = false;
    await placeBet();
    expect(openDialog).toHaveBeenCalledExactlyOnceWith('Login');
    globalVars.user.logged = true;
    const account = visitor.world.customer('lucia')!;
    // One cent less than the stake of 1. Both sides get this value, so the balance request
    // confirms the shortage and no bet is sent.
    account.balance = globalVars.user.balance = 0.99;
    await placeBet();
    expect(confirm.mock.calls[0][0].messageText).toContain('0,99€');
    expect(takeRequests()).toEqual(['refreshbalance']);

    // The customer has won another bet.
    account.balance = 1;
    // Two clicks without waiting in between. The list below contains a single `closebet`, so the
    // second click has to be ignored while the first is in progress.
    void placeBet();
    await placeBet();
    expect(takeRequests()).toEqual([
      'refreshbalance',
      'getOrder',
      'closebet?autoAcceptOddDownChanges=false&autoAcceptOddUpChanges=false',
      'refreshbalance',
    ]);
    // The tracked id is the ticket number without its first four characters.
    const { TicketNumber } = store.ticket;
    expect(placed()[0][1]).toMatchObject({ id: TicketNumber.slice(4) });
  });

  it('explains why nothing can be added while the slip shows a placed bet', async () => {
    await start(1);
    await placeBet();
    takeRequests();
    store.addBetByLink(results[1]);
    await flush();
    expect(takeRequests()).toEqual([]);
    expect(informOnce).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message: 'slipShowsBet' }));
    // After closing the bet, the next click counts, even before the server has replied.
    store.dispatch({ type: 'TICKET.DELETE_ALL' });
    // There is no `flush` before this click, so the ticket still shows the placed bet. The pending
    // removal keeps the store busy, which suppresses a second explanation, and the addition waits
    // behind the removal in the queue.
    store.addBetByLink(results[1]);
    await flush();
    expect(informOnce).toHaveBeenCalledOnce();
    expect(store.ticket.LineItems.map(({ Id }) => String(Id))).toEqual([results[1]]);
  });

  // Serves in two ways. Behind `mergeMap` it fails after the real answer has arrived, so the
  // server has handled the request. Used in place of the answer, it fails without ever subscribing
  // to it.
  const failRequest = () => throwError(() => new HttpErrorResponse({ status: 500 }));

  it('shows no error after a placed bet when the balance fails, and retries the balance', async () => {
    await start(1);
    // Fails the balance request only; the bet itself goes through. The page therefore keeps 250
    // until the retry within five seconds brings 250 - 1 = 249.
    deliver = (answer, url) => (url.includes('refreshbalance') ? failRequest() : answer);
    await placeBet();
    deliver = (answer) => answer;
    expect([store.ticket.isConfirmed, failed.mock.calls.length, globalVars.user.balance]).toEqual([
      true,
      0,
      250,
    ]);
    await vi.advanceTimersByTimeAsync(5000);
    expect(globalVars.user.balance).toBe(249);
  });

  it.each<[string, (answer: Answer) => Answer, boolean]>([
    ['is empty', (answer) => answer.pipe(map(() => new HttpResponse({ body: '' }))), true],
    ['is lost', (answer) => answer.pipe(mergeMap(failRequest)), true],
    ['is an error, and nothing was placed', failRequest, false],
  ])('reloads the slip when the reply to a bet %s', async (_what, changeReply, isPlaced) => {
    await start(1);
    deliver = (answer, url) => (url.includes('closebet') ? changeReply(answer) : answer);
    await placeBet();
    // The first request is left out, as it precedes the bet. The `getOrder` after `closebet` finds
    // out whether the bet exists, since the reply itself does not tell.
    expect(takeRequests().slice(1, 3)).toEqual([expect.stringContaining('closebet'), 'getOrder']);
    const message = ['Attention', 'paymentUnknown'];
    // The customer gets the message only if the reloaded slip has no placed bet; otherwise the
    // slip itself gives the answer.
    expect([store.ticket.isConfirmed, inform.mock.calls]).toEqual([isPlaced, isPlaced ? [] : [message]]);
    expect(failed).not.toHaveBeenCalled();
  });

  it('gives up a request after ten seconds, but not one that places a bet', async () => {
    await start(1);
    // `NEVER` neither emits nor ends, so only a time limit of the page can finish these requests.
    deliver = (answer, url) => (/closebet|SetAmount/.test(url) ? NEVER : answer);
    await stake('5');
    expect(store.busy).toBe(true);
    await vi.advanceTimersByTimeAsync(10_000);
    expect([store.busy, failed.mock.calls.length]).toEqual([false, 1]);
    await placeBet();
    // A bet may have been placed although its reply is missing, so even after a minute the store
    // still has to wait for it.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(store.placing).toBe(true);
  });

  it('does not place a bet that another tab has changed since the customer saw it', async () => {
    await start(1);
    // `visitor.get` talks to the server directly and bypasses the store, like a second tab. These
    // requests are not logged in `sent`.
    visitor.get(`orderform/additembyid?itemid=${results[1]}`);
    visitor.get('orderform/ChangeTotal?total=50');
    await placeBet();
    expect(takeRequests()).toEqual(['getOrder']);
    expect(inform.mock.calls[0]).toEqual(['Info', 'betChanged']);
    // The total of 50 applies to each of the two singles, which gives 100. The slip now shows this
    // state, so the next click may place it.
    expect(store.ticket).toMatchObject({ numberOfSelections: 2, Total: 100 });
    await placeBet();
    expect(store.ticket.isConfirmed).toBe(true);
  });

  it('reports the end of the session, and not a changed bet, when the server has lost the slip with it', async () => {
    await start(1);
    const sessionEnded = vi.fn();
    for (const topic of ['user:sessionTimeout', 'user:logout:soft'] as const)
      TestBed.inject(Events).subscribe(topic, sessionEnded);
    // The session ends and the slip is emptied. An empty slip alone would look like a change from
    // another tab; the balance request reveals the real cause.
    visitor.get('account/logOff');
    visitor.get('orderform/Clearorder');
    await placeBet();
    expect(takeRequests()).toEqual(['getOrder', 'refreshbalance']);
    // One mock listens to both topics, so a count of 1 means that just one of them was published,
    // and only once.
    expect([sessionEnded.mock.calls.length, inform.mock.calls.length]).toEqual([1, 0]);
  });

  it('saves the stake of a text field after a pause in typing, or with a click on the bet button', async () => {
    await start(1);
    const type = (payload: string) => store.dispatch({ type: 'TICKET.UPDATE_AMOUNT', payload });
    const requestsAfterPause = async () => {
      await vi.advanceTimersByTimeAsync(800);
      return takeRequests();
    };
    type('1');
    store.dispatch({ type: 'TICKET.UPDATE' });
    await flush();
    // A reply does not overwrite the text that is being typed.
    expect([store.typed, takeRequests()]).toEqual(['1', ['update']]);
    // Typed before the pause is over, so it replaces the "1", which is never sent.
    type('1,5');
    expect(await requestsAfterPause()).toEqual(['ChangeTotal?total=1.5']);
    type('50');
    await placeBet();
    expect(takeRequests()).toEqual(['ChangeTotal?total=50']);
    // The click has already saved 50. The timer started by typing must not send it a second time.
    expect(await requestsAfterPause()).toEqual([]);
    type('');
    expect(await requestsAfterPause()).toEqual(['ChangeTotal?total=0.2']);
  });

  it('excludes selections from a bet, and reduces the size of a system accordingly', async () => {
    await start(5);
    store.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: 2 });
    store.dispatch({ type: 'TICKET.SET_NEW_MULTIPLE_SELECTION', payload: { value: '4' } });
    await flush();
    takeRequests();
    const [first, second] = store.ticket.LineItems;
    // The payload describes the wanted state, not the current one, hence the copy with `IsBanked`
    // changed.
    store.dispatch({ type: 'LINE_ITEM.BANK', payload: { ...first, IsBanked: true } });
    await flush();
    // Both taps ask for the same state, so only one `ChangeSelection` may be sent.
    for (let tap = 0; tap < 2; tap += 1)
      store.dispatch({ type: 'LINE_ITEM.TICK', payload: { ...second, IsSelected: false } });
    await flush();
    expect(takeRequests()).toEqual(['ChangeBank?index=1', 'Combinations?c=2', 'ChangeSelection?index=2']);
    // Of five selections one is banked and one excluded. The remaining three form pairs, which
    // gives 3 bets. The excluded one still counts in `numberOfSelections`, but the placed bet has
    // 4 legs.
    expect(store.ticket).toMatchObject({ TotalBets: 3, numberOfSelections: 5 });
    await placeBet();
    expect(visitor.world.customer('lucia')!.bets.at(-1)!.legs).toHaveLength(4);
  });

  it.each(['result', 'runner'])(
    'reduces the size of a system when a second click removes a %s',
    async (what) => {
      await start(4);
      const payload = new NextRace(visitor).runner(0, 1, false);
      // The same payload adds on the first call and removes on the second.
      const click = () =>
        what === 'runner'
          ? store.dispatch({ type: 'TICKET.ADD_RACE_BY_ID', payload })
          : store.dispatch({ type: 'TICKET.ADD_BY_ID', payload: results[4] });
      click();
      store.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: 2 });
      store.dispatch({ type: 'TICKET.SET_NEW_MULTIPLE_SELECTION', payload: { value: '3' } });
      store.dispatch({ type: 'LINE_ITEM.BANK', payload: { ...store.ticket.LineItems[0], IsBanked: true } });
      await flush();
      // With one of five selections banked, the system is 3 out of the other 4. Removing one
      // leaves 3 others, and a size of 3 would no longer be a system, so it drops to 2.
      expect(store.ticket.Combinations).toBe(3);
      click();
      await flush();
      expect(store.ticket).toMatchObject({ numberOfSelections: 4, Combinations: 2 });
    },
  );

  it.each([
    ['until it is answered', slipOfPage, [true, true]],
    ['for one refresh, in the older slip', olderSlip(async () => undefined), [true, false]],
  ])('shows the error of a bet %s', async (_how, view, errors) => {
    await start(1);
    TestBed.inject(SlipViews).current = view;
    // Only the server knows of the empty account. The page still holds 250, so the click gets
    // through and the error comes with the reply.
    visitor.world.customer('lucia')!.balance = 0;
    await placeBet();
    expect(globalVars.user.balance).toBe(0);
    const shown = [];
    // Records after each of two periods of five seconds whether the error is still shown; the
    // older slip loses it with the second.
    for (let period = 0; period < 2; period += 1) {
      await vi.advanceTimersByTimeAsync(5000);
      shown.push(store.ticket.hasErrors);
    }
    expect(shown).toEqual(errors);
  });

  it('reloads the slip when the tab becomes visible', async () => {
    await start(1);
    visitor.get('orderform/ChangeTotal?total=50');
    document.dispatchEvent(new Event('visibilitychange'));
    await flush();
    expect(store.ticket.Total).toBe(50);
    // The text `null` is valid JSON without a slip. The periodic refresh has to carry on after it
    // and show the selection.
    deliver = (answer) => answer.pipe(map(() => new HttpResponse({ body: 'null' })));
    document.dispatchEvent(new Event('visibilitychange'));
    await flush();
    deliver = (answer) => answer;
    await vi.advanceTimersByTimeAsync(globalVars.tk_rt);
    expect(store.ticket.numberOfSelections, 'after an empty reply').toBe(1);
  });

  // The rows are built before any test runs, so `store` and `results` are read inside functions.
  // The free bet of 5 replaces a stake of 3; adding a selection gives 3 + 1 = 4 and also informs
  // the customer.
  it.each([
    ['removes it', () => store.dispatch({ type: 'TICKET.CANCEL_FREEBET' }), 3, 0],
    ['adds a selection to it', () => store.addBets(results.slice(1, 2)), 4, 1],
  ])('restores the stake that a free bet replaced when the customer %s', async (...row) => {
    const [, act, total, messages] = row;
    await start(1);
    visitor.world.customer('lucia')!.vouchers = visitor.world.customer('carla')!.vouchers;
    await stake('3');
    store.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: 'FB5FUTBOL' } });
    await flush();
    expect(store.ticket.Total).toBe(5);
    act();
    await flush();
    expect([store.ticket.Total, inform.mock.calls.length]).toEqual([total, messages]);
  });

  it('restores the stake of each single after a free bet, also when a selection was removed', async () => {
    await start(3);
    visitor.world.customer('lucia')!.vouchers = visitor.world.customer('carla')!.vouchers;
    for (const [index, amount] of ['2', '3', '4'].entries()) {
      store.dispatch({ type: 'LINE_ITEM.SELECT', payload: store.ticket.entries[index] });
      await stake(amount);
    }
    store.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: 1 });
    store.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: 'FB5FUTBOL' } });
    await flush();
    // Stakes are restored by selection, not by position. After the first single is deleted the
    // others keep 3 and 4; by position they would get 2 and 3.
    store.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: 0 });
    store.dispatch({ type: 'TICKET.DELETE', payload: store.ticket.entries[0] });
    await flush();
    expect(store.ticket.entries.map(({ Amount }) => Amount)).toEqual([3, 4]);
  });

  it('refreshes the badges of the menu when a free bet has been used', async () => {
    await start(1);
    visitor.world.customer('lucia')!.vouchers = visitor.world.customer('carla')!.vouchers;
    const refreshed = vi.fn();
    TestBed.inject(Events).subscribe('badges:refresh', refreshed);
    store.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: 'FB5FUTBOL' } });
    await flush();
    // Adding the free bet does not use it up yet, so the badges change only once the bet is
    // placed.
    expect(refreshed).not.toHaveBeenCalled();
    await placeBet();
    expect(refreshed).toHaveBeenCalledOnce();
  });

  it('stakes the exact amount of a free bet, also below the minimum', async () => {
    await start(1, { licence: 'mexico' });
    const [voucher] = visitor.world.customer('carla')!.vouchers;
    visitor.world.customer('lucia')!.vouchers = [voucher];
    store.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: voucher.code } });
    await flush();
    // The amount of the voucher is sent unchanged, without being raised to the minimum as a typed
    // stake would be.
    expect(takeRequests()).toEqual([
      `AddFreebet?voucherId=${voucher.code}`,
      `ChangeTotal?total=${voucher.amount}`,
    ]);
    // An ampersand separates parameters in a query, so this code has to be encoded to arrive
    // whole. After the refusal the earlier free bet is gone from the slip too.
    store.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: 'A&B' } });
    await flush();
    expect(inform.mock.calls[0]).toEqual(['', 'freebetRefused']);
    expect(store.ticket.hasFreebet).toBe(false);
  });

  it('shows the countdown of an offer of the traders, and places the bet when the customer accepts it', async () => {
    await start(1);
    visitor.world.traders = ['offer', 'offer'];
    await stake('100');
    await placeBet();
    expect([store.overaskActived, store.ticket.OveraskInfo?.Status]).toEqual([true, 0]);
    await vi.advanceTimersByTimeAsync(10_000);
    // The offer is half of the requested stake: 50 of 100.
    expect(store.ticket.OveraskInfo).toMatchObject({ Status: 1, MaxStake: 50 });
    const seconds = [];
    for (let second = 0; second < 4; second += 1) {
      await vi.advanceTimersByTimeAsync(1000);
      seconds.push(store.overaskCountdown);
    }
    expect(seconds).toEqual([30, 29, 28, 27]);

    // Checked without a `flush`: the text has to replace the seconds at once, while the acceptance
    // is still on its way.
    store.dispatch({ type: 'TICKET.PLACE_BET' });
    expect(store.overaskCountdown).toBe('enviando apuesta');
    await flush();
    expect(store.ticket).toMatchObject({ isConfirmed: true, Total: 50 });
    expect([store.overaskActived, store.overaskCountdown]).toEqual([false, undefined]);
  });

  // Both rows end with an open slip and no bet. Only the loss that the customer did not cause
  // himself is reported.
  it.each([
    ['the session ends', () => visitor.get('account/logOff'), true],
    ['the customer cancels it', () => store.dispatch({ type: 'TICKET.DELETE_ALL' }), false],
  ])('informs the customer that a bet under review was lost when %s', async (_why, end, isInformed) => {
    await start(1);
    await stake('100');
    await placeBet();
    end();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(store.ticket.isOpen).toBe(true);
    expect(inform.mock.calls).toEqual(isInformed ? [['', 'reviewLost']] : []);
  });

  it('informs the customer after a reload and a new login that his bet under review was lost', async () => {
    await start(1);
    await stake('100');
    await placeBet();
    visitor.get('account/logOff');
    // The new page has to remember the bet under review, but says nothing until somebody logs in.
    load();
    await flush();
    expect(inform).not.toHaveBeenCalled();
    // Another customer on the same device must not see the message. Its owner sees it once, and
    // his second login does not repeat it.
    for (const name of ['carla', 'lucia', 'lucia']) {
      login(name);
      TestBed.inject(Events).publish('user:login');
      await vi.advanceTimersByTimeAsync(10_000);
      expect(inform).toHaveBeenCalledTimes(name === 'lucia' ? 1 : 0);
    }
  });

  it('shows an offer for one of several singles while another one is placed', async () => {
    await start(2);
    store.dispatch({ type: 'LINE_ITEM.SELECT', payload: store.ticket.entries[1] });
    await stake('150');
    await placeBet();
    // The first single, with its stake of 1, is placed at once, while the one of 150 goes to the
    // traders.
    expect(store.ticket).toMatchObject({ outcome: 'pending', placedBets: 1 });
    await vi.advanceTimersByTimeAsync(10_000);
    expect(store.ticket).toMatchObject({ outcome: 'offer', OveraskInfo: { MaxStake: 75 } });
    await placeBet();
    expect(store.ticket).toMatchObject({ outcome: 'placed', placedBets: 2, MultisingleError: undefined });
    // The accepted offer is charged with its 75, not with the requested 150, which leaves 174.
    expect(visitor.world.customer('lucia')!.balance).toBe(250 - 1 - 75);
    expect(placed()).toHaveLength(2);
  });

  it('marks a single as not placed when the customer declines the offer for it', async () => {
    await start(2);
    visitor.world.traders = ['offer'];
    await placeBet();
    await vi.advanceTimersByTimeAsync(10_000);
    const { ticket } = store;
    // Compared by identity: the reviewed single is the very entry object of this ticket.
    expect(ticket.reviewedSingle).toBe(ticket.entries[0]);
    store.clearOveraskCountdown();
    expect(store.ticket.entries.map((entry) => store.ticket.isRefused(entry))).toEqual([true, false]);
    // The declined single does not change the outcome of the slip, because the other one was
    // placed.
    expect([store.ticket.outcome, store.overaskActived]).toEqual(['placed', false]);
  });

  it('shows an accepted bet as placed before its ticket number arrives, and tracks it once', async () => {
    await start(1);
    await stake('100');
    // Removes the digits of the ticket numbers from replies to `closebet` and keeps the key with
    // its opening quote, so the JSON stays valid and the number is empty.
    deliver = (answer, url) =>
      url.includes('closebet')
        ? answer.pipe(
            map(({ body }) => new HttpResponse({ body: body!.replace(/("TicketNumber":")\d+/g, '$1') })),
          )
        : answer;
    await placeBet();
    takeRequests();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(store.ticket).toMatchObject({ outcome: 'placed', isConfirmed: false });
    expect(takeRequests()).toContain('refreshbalance');
    expect(placed()).toHaveLength(1);
    // The number arrives with a later refresh. That confirms the ticket but must not track the bet
    // again.
    await vi.advanceTimersByTimeAsync(5000);
    expect([store.ticket.isConfirmed, placed().length]).toEqual([true, 1]);
  });

  it('ends an expired offer, also on a phone that was asleep meanwhile', async () => {
    await start(1);
    visitor.world.traders = ['offer'];
    await stake('100');
    await placeBet();
    await vi.advanceTimersByTimeAsync(10_000);
    // Moves the clock without running timers, as on a sleeping phone. A countdown that counted its
    // ticks would still have most of its time left; it has to compare times.
    vi.setSystemTime(Date.now() + 30_000);
    await vi.advanceTimersByTimeAsync(1000);
    expect([store.ticket.overaskTimeOut, store.ticket.isConfirmed]).toEqual(['timed-out', false]);
    takeRequests();
    // A click on the expired offer sends nothing. The customer first has to choose what happens to
    // the selections.
    await placeBet();
    expect(takeRequests()).toEqual([]);
    store.dispatch({ type: 'TICKET.KEEP_SELECTIONS' });
    await flush();
    expect(store.ticket).toMatchObject({ overaskTimeOut: undefined, isOpen: true, numberOfSelections: 1 });
  });

  it('refreshes the odds only while the slip can be edited', async () => {
    await start(0);
    // Waits for one refresh interval. The log has to be emptied before each call, or requests of
    // earlier steps would be counted too.
    const requestCountAfterInterval = async () => {
      await vi.advanceTimersByTimeAsync(globalVars.tk_rt);
      return takeRequests().length;
    };
    const counts = [await requestCountAfterInterval()];
    store.addBets(results.slice(0, 1));
    await flush();
    takeRequests();
    counts.push(await requestCountAfterInterval());
    await placeBet();
    takeRequests();
    counts.push(await requestCountAfterInterval());
    // In order: an empty slip, an open slip with one selection, and a placed bet.
    expect(counts).toEqual([0, 1, 0]);
  });
});
