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

type Answer = Observable<HttpResponse<string>>;

describe('TicketFacade', () => {
  const openDialog = vi.fn();
  const ask = vi.fn();
  const tell = vi.fn();
  const mention = vi.fn();
  const event = vi.fn();
  const placed = () => event.mock.calls.filter(([name]) => name === 'betCompleted');
  const sent: string[] = [];
  const failed = vi.fn();
  /** What becomes of the answers on their way. */
  let way: (answer: Answer, url: string) => Answer;
  let store: TicketFacade;
  let globalVars: GlobalVars;
  let visitor: Visitor;
  let results: string[];

  beforeEach(() => vi.useFakeTimers({ now: Date.parse('2027-03-10T18:00:00Z') }));
  afterEach(() => vi.useRealTimers());

  const settled = () => vi.advanceTimersByTimeAsync(0);
  const operations = () =>
    sent.splice(0).map((url) =>
      url
        .replace(/[&?](_|requestId)=\w+/g, '')
        .split('/')
        .at(-1),
    );

  /** The page is loaded, or loaded anew. */
  function load(): void {
    TestBed.resetTestingModule();
    testOperator(visitor, {}, (answer, url) => {
      sent.push(url);
      return way(answer, url);
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: TrackingService, useValue: { event } },
        {
          provide: Prompts,
          useValue: { confirm: ask, inform: tell, informOnce: mention, text: (key: string) => key },
        },
      ],
    });
    globalVars = TestBed.inject(GlobalVars);
    TestBed.inject(Events).subscribe('user:serverfail', failed);
    globalVars.rootScope = { openDialog } as Partial<RootScope> as RootScope;
    store = TestBed.inject(TicketFacade);
  }

  /** A customer whose slip holds so many results. */
  async function start(count: number, { licence }: WorldOptions = {}) {
    vi.resetAllMocks();
    sessionStorage.clear();
    localStorage.clear();
    way = (answer) => answer;
    openDialog.mockResolvedValue({ closed: Promise.resolve() });
    ask.mockResolvedValue(false);
    const opened = Date.now();
    visitor = new Visitor(new World({ licence, now: opened, elapsed: () => Date.now() - opened }));
    load();
    login('lucia');
    const events = visitor.get<{ Games: { Results: { NodeId: string }[] }[] }[]>(
      'home/GetHiglightEventsBySportHandle?sportHandle=soccer&gametypes=1',
    );
    results = events.map(({ Games }) => Games[0].Results[0].NodeId);
    store.addBets(results.slice(0, count));
    await settled();
    operations();
  }

  function login(name: string): void {
    visitor.login(name);
    const { balance } = visitor.world.customer(name)!;
    Object.assign(globalVars.user, { logged: true, username: name, balance });
  }

  async function press(): Promise<void> {
    store.dispatch({ type: 'TICKET.PLACE_BET' });
    await settled();
  }

  async function stake(amount: string): Promise<void> {
    store.toggleKeyboard(amount);
    await settled();
  }

  it('shows a tap at once, and leaves what a link names where it is', async () => {
    await start(1);
    store.dispatch({ type: 'TICKET.ADD_BY_ID', payload: { NodeId: results[1], IsLive: true } });
    expect(store.hasResult(results[1])).toBe(true);
    store.addBets(results.slice(0, 3));
    await settled();
    expect(store.ticket.LineItems.map(({ Id }) => String(Id))).toEqual(results.slice(0, 3));
    expect(event).toHaveBeenCalledExactlyOnceWith('addBetLive', {
      id: results[1],
      second: location.hash,
      description: 'Añadir apuesta en directo',
    });
  });

  describe('the stake', () => {
    it.each([
      ['of a lone bet', 1, 0, undefined, ['SetAmount?index=1&Amount=0.5']],
      ['of one of several singles', 3, 0, 1, ['SetAmount?index=2&Amount=0.5']],
      ['of several singles', 3, 0, undefined, ['ChangeTotal?total=0.5']],
      ['of a combined bet', 3, 1, undefined, ['ChangeTotal?total=0.5']],
    ])('%s goes to the server as its own', async (_whose, count, type, chosen, requests) => {
      await start(count);
      if (type) store.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: type });
      await settled();
      operations();
      const entry = chosen === undefined ? undefined : store.ticket.LineItems[chosen];
      if (entry) store.dispatch({ type: 'LINE_ITEM.SELECT', payload: entry });
      else store.toggleKeyboard();
      store.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload: '0.5' });
      expect(store.ticket.TotalLocal).toBe(entry ? '2.5' : '0.5');
      // The bet button saves what is being typed, and places nothing.
      await press();
      expect(operations()).toEqual(requests);
      expect([store.keyboard, store.ticket.isConfirmed]).toEqual([false, false]);
    });

    it.each([
      ['nacional', 1, '0.5', '1', 'SetAmount?index=1&Amount=1'],
      ['nacional', 1, '1.5', '1', 'SetAmount?index=1&Amount=1.5'],
      ['nacional', 2, '0,1', '', 'ChangeTotal?total=0.2'],
      ['mexico', 2, 'abc', '', 'ChangeTotal?total=10'],
    ])(
      'keeps to the minimum of %s for %i bets: %s with a least stake of "%s"',
      async (licence, count, typed, least, request) => {
        await start(count, { licence });
        globalVars.features.BetSlipLegMinValue = least;
        await stake(typed);
        expect(operations()).toEqual([request]);
      },
    );

    it('can be typed while odds change, which wait for the customer all the same', async () => {
      await start(1);
      store.toggleKeyboard();
      store.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload: '7' });
      visitor.world.patch({ odds: { [results[0]]: 1.2 } }, visitor.session);
      await vi.advanceTimersByTimeAsync(globalVars.tk_rt);
      expect(store.ticket).toMatchObject({ hasChangesInOdds: true, TotalLocal: '7' });
      await press();
      expect(store.keyboard).toBe(false);
      expect(store.ticket).toMatchObject({ hasChangesInOdds: true, Total: 7 });
      await press();
      expect(store.ticket.isConfirmed).toBe(false);
      store.dispatch({ type: 'TICKET.UPDATE' });
      await settled();
      await press();
      expect(store.ticket.isConfirmed).toBe(true);
    });

    it('holds for what was in the slip when it was typed', async () => {
      await start(2);
      store.toggleKeyboard();
      store.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload: '20' });
      store.addBets(results.slice(2, 3));
      await settled();
      expect(store.ticket.entries.map(({ Amount }) => Amount)).toEqual([20, 20, 1]);
      expect(store.keyboard).toBe(false);
    });

    it('closes an untouched keypad without changing anything', async () => {
      await start(3);
      store.toggleKeyboard();
      await press();
      expect([store.keyboard, operations()]).toEqual([false, []]);
    });
  });

  it('takes runners and bets on the first of a race, each with its stake', async () => {
    await start(0);
    const race = new NextRace(visitor);
    const [fixed, open] = [race.runner(0, 1, false), race.runner(0, 1, true)];
    store.dispatch({ type: 'TICKET.ADD_RACE_BY_ID', payload: open });
    for (let tap = 0; tap < 2; tap += 1)
      store.dispatch({ type: 'TICKET.PLACE_RACE_BET', payload: race.forecast() });
    await settled();
    expect([store.hasResult(fixed.Id, 1, true), store.hasResult(open.Id, 1)]).toEqual([false, true]);
    operations();
    for (const payload of store.ticket.entries) {
      store.dispatch({ type: 'LINE_ITEM.SELECT', payload });
      await stake('3');
    }
    expect(operations()).toEqual(['SetAmount?index=1&Amount=3', 'SetGreyhoundHorseAmount?index=1&Amount=3']);
    expect(store.ticket.Total).toBe(6);
    await press();
    expect(store.ticket.entries.every(({ TicketNumber }) => TicketNumber)).toBe(true);
  });

  it('asks for the login, then for the money, and then places the bet once', async () => {
    await start(1);
    globalVars.user.logged = false;
    await press();
    expect(openDialog).toHaveBeenCalledExactlyOnceWith('Login');
    globalVars.user.logged = true;
    const account = visitor.world.customer('lucia')!;
    account.balance = globalVars.user.balance = 0.99;
    await press();
    expect(ask.mock.calls[0][0].message).toContain('0,99€');
    expect(operations()).toEqual(['refreshbalance']);

    // A bet of his has won.
    account.balance = 1;
    void press();
    await press();
    expect(operations()).toEqual([
      'refreshbalance',
      'getOrder',
      'closebet?autoAcceptOddDownChanges=false&autoAcceptOddUpChanges=false',
      'refreshbalance',
    ]);
    const { TicketNumber } = store.ticket;
    expect(placed()[0][1]).toMatchObject({ id: TicketNumber.slice(4) });
  });

  it('tells why a tap adds nothing while the slip shows a placed bet', async () => {
    await start(1);
    await press();
    operations();
    store.addBetByLink(results[1]);
    await settled();
    expect(operations()).toEqual([]);
    expect(mention).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message: 'slipShowsBet' }));
    // Once he has closed it, the next tap counts, however late the server answers.
    store.dispatch({ type: 'TICKET.DELETE_ALL' });
    store.addBetByLink(results[1]);
    await settled();
    expect(mention).toHaveBeenCalledOnce();
    expect(store.ticket.LineItems.map(({ Id }) => String(Id))).toEqual([results[1]]);
  });

  const lost = () => throwError(() => new HttpErrorResponse({ status: 500 }));

  it('tells no failure after a bet that was placed, and asks for the balance until it is known', async () => {
    await start(1);
    way = (answer, url) => (url.includes('refreshbalance') ? lost() : answer);
    await press();
    way = (answer) => answer;
    expect([store.ticket.isConfirmed, failed.mock.calls.length, globalVars.user.balance]).toEqual([
      true,
      0,
      250,
    ]);
    await vi.advanceTimersByTimeAsync(5000);
    expect(globalVars.user.balance).toBe(249);
  });

  it.each<[string, (answer: Answer) => Answer, boolean]>([
    ['says nothing', (answer) => answer.pipe(map(() => new HttpResponse({ body: '' }))), true],
    ['is lost', (answer) => answer.pipe(mergeMap(lost)), true],
    ['tells a failure before anything was placed', lost, false],
  ])('looks at the slip again when the answer to a bet %s', async (_what, spoil, isPlaced) => {
    await start(1);
    way = (answer, url) => (url.includes('closebet') ? spoil(answer) : answer);
    await press();
    expect(operations().slice(1, 3)).toEqual([expect.stringContaining('closebet'), 'getOrder']);
    expect([store.ticket.isConfirmed, failed.mock.calls.length]).toEqual([isPlaced, isPlaced ? 0 : 1]);
  });

  it('goes on after ten seconds without an answer, but waits for that to a bet', async () => {
    await start(1);
    way = (answer, url) => (/closebet|SetAmount/.test(url) ? NEVER : answer);
    await stake('5');
    expect(store.busy).toBe(true);
    await vi.advanceTimersByTimeAsync(10_000);
    expect([store.busy, failed.mock.calls.length]).toEqual([false, 1]);
    await press();
    await vi.advanceTimersByTimeAsync(60_000);
    expect(store.placing).toBe(true);
  });

  it('bets nothing that another tab has made of the slip since the customer saw it', async () => {
    await start(1);
    visitor.get(`orderform/additembyid?itemid=${results[1]}`);
    visitor.get('orderform/ChangeTotal?total=50');
    await press();
    expect(operations()).toEqual(['getOrder']);
    expect(tell.mock.calls[0]).toEqual(['Info', 'betChanged']);
    expect(store.ticket).toMatchObject({ numberOfSelections: 2, Total: 100 });
    await press();
    expect(store.ticket.isConfirmed).toBe(true);
  });

  it('saves the stake in a field when the customer pauses, or at his press on the bet button', async () => {
    await start(1);
    const type = (payload: string) => store.dispatch({ type: 'TICKET.UPDATE_AMOUNT', payload });
    const paused = async () => {
      await vi.advanceTimersByTimeAsync(800);
      return operations();
    };
    type('1');
    store.dispatch({ type: 'TICKET.UPDATE' });
    await settled();
    // No answer gets between the customer's keys.
    expect([store.typed, operations()]).toEqual(['1', ['update']]);
    type('1,5');
    expect(await paused()).toEqual(['ChangeTotal?total=1.5']);
    type('50');
    await press();
    expect(operations()).toEqual(['ChangeTotal?total=50']);
    expect(await paused()).toEqual([]);
    type('');
    expect(await paused()).toEqual(['ChangeTotal?total=0.2']);
  });

  it('leaves selections out of a bet, and fits the size of a system to the others', async () => {
    await start(5);
    store.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: 2 });
    store.dispatch({ type: 'TICKET.SET_NEW_MULTIPLE_SELECTION', payload: { value: '4' } });
    await settled();
    operations();
    const [first, second] = store.ticket.LineItems;
    store.dispatch({ type: 'LINE_ITEM.BANK', payload: { ...first, IsBanked: true } });
    await settled();
    for (let tap = 0; tap < 2; tap += 1)
      store.dispatch({ type: 'LINE_ITEM.TICK', payload: { ...second, IsSelected: false } });
    await settled();
    expect(operations()).toEqual(['ChangeBank?index=1', 'Combinations?c=2', 'ChangeSelection?index=2']);
    expect(store.ticket).toMatchObject({ TotalBets: 3, numberOfSelections: 5 });
    await press();
    expect(visitor.world.customer('lucia')!.bets.at(-1)!.legs).toHaveLength(4);
  });

  it.each([
    ['until he has answered it', slipOfPage, [true, true]],
    ['for long enough to be read, where the odds go on', olderSlip(async () => undefined), [true, false]],
  ])('tells the customer what is wrong with a bet %s', async (_how, view, errors) => {
    await start(1);
    TestBed.inject(SlipViews).current = view;
    visitor.world.customer('lucia')!.balance = 0;
    await press();
    expect(globalVars.user.balance).toBe(0);
    const shown = [];
    for (let period = 0; period < 2; period += 1) {
      await vi.advanceTimersByTimeAsync(5000);
      shown.push(store.ticket.hasErrors);
    }
    expect(shown).toEqual(errors);
  });

  it('looks at the slip when its page comes to the front', async () => {
    await start(1);
    visitor.get('orderform/ChangeTotal?total=50');
    document.dispatchEvent(new Event('visibilitychange'));
    await settled();
    expect(store.ticket.Total).toBe(50);
    way = (answer) => answer.pipe(map(() => new HttpResponse({ body: 'null' })));
    document.dispatchEvent(new Event('visibilitychange'));
    await settled();
    way = (answer) => answer;
    await vi.advanceTimersByTimeAsync(globalVars.tk_rt);
    expect(store.ticket.numberOfSelections, 'after an answer that says nothing').toBe(1);
  });

  it.each([
    ['takes it off', () => store.dispatch({ type: 'TICKET.CANCEL_FREEBET' }), 3, 0],
    ['adds a selection to it', () => store.addBets(results.slice(1, 2)), 4, 1],
  ])('gives the stake back that a free bet took the place of when the customer %s', async (...row) => {
    const [, act, total, messages] = row;
    await start(1);
    visitor.world.customer('lucia')!.vouchers = visitor.world.customer('carla')!.vouchers;
    await stake('3');
    store.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: 'FB5FUTBOL' } });
    await settled();
    expect(store.ticket.Total).toBe(5);
    act();
    await settled();
    expect([store.ticket.Total, tell.mock.calls.length]).toEqual([total, messages]);
  });

  it('gives each of several singles its own stake back after a free bet, whatever goes meanwhile', async () => {
    await start(3);
    visitor.world.customer('lucia')!.vouchers = visitor.world.customer('carla')!.vouchers;
    for (const [index, amount] of ['2', '3', '4'].entries()) {
      store.dispatch({ type: 'LINE_ITEM.SELECT', payload: store.ticket.entries[index] });
      await stake(amount);
    }
    store.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: 1 });
    store.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: 'FB5FUTBOL' } });
    await settled();
    store.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: 0 });
    store.dispatch({ type: 'TICKET.DELETE', payload: store.ticket.entries[0] });
    await settled();
    expect(store.ticket.entries.map(({ Amount }) => Amount)).toEqual([3, 4]);
  });

  it('stakes a free bet as it is, whatever the minimum', async () => {
    await start(1, { licence: 'mexico' });
    const [voucher] = visitor.world.customer('carla')!.vouchers;
    visitor.world.customer('lucia')!.vouchers = [voucher];
    store.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: voucher.code } });
    await settled();
    expect(operations()).toEqual([
      `AddFreebet?voucherId=${voucher.code}`,
      `ChangeTotal?total=${voucher.amount}`,
    ]);
    store.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: 'A&B' } });
    await settled();
    expect(tell.mock.calls[0]).toEqual(['', 'freebetRefused']);
    expect(store.ticket.hasFreebet).toBe(false);
  });

  it('lets a bet go to the traders, and the customer take their offer while it stands', async () => {
    await start(1);
    visitor.world.traders = ['offer', 'offer'];
    await stake('100');
    await press();
    expect([store.overaskActived, store.ticket.OveraskInfo?.Status]).toEqual([true, 0]);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(store.ticket.OveraskInfo).toMatchObject({ Status: 1, MaxStake: 50 });
    const seconds = [];
    for (let second = 0; second < 4; second += 1) {
      await vi.advanceTimersByTimeAsync(1000);
      seconds.push(store.overaskCountdown);
    }
    expect(seconds).toEqual([30, 29, 28, 27]);

    store.dispatch({ type: 'TICKET.PLACE_BET' });
    expect(store.overaskCountdown).toBe('enviando apuesta');
    await settled();
    expect(store.ticket).toMatchObject({ isConfirmed: true, Total: 50 });
    expect([store.overaskActived, store.overaskCountdown]).toEqual([false, undefined]);
  });

  it.each([
    ['the session ends', () => visitor.get('account/logOff'), true],
    ['the customer calls it off', () => store.dispatch({ type: 'TICKET.DELETE_ALL' }), false],
  ])('tells of a bet that the traders no longer look at after %s: %s', async (_why, end, isTold) => {
    await start(1);
    await stake('100');
    await press();
    end();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(store.ticket.isOpen).toBe(true);
    expect(tell.mock.calls).toEqual(isTold ? [['', 'reviewLost']] : []);
  });

  it('tells a customer who logs in again of a bet that was with the traders before the page was loaded anew', async () => {
    await start(1);
    await stake('100');
    await press();
    visitor.get('account/logOff');
    load();
    await settled();
    expect(tell).not.toHaveBeenCalled();
    for (const name of ['carla', 'lucia', 'lucia']) {
      login(name);
      TestBed.inject(Events).publish('user:login');
      await vi.advanceTimersByTimeAsync(10_000);
      expect(tell).toHaveBeenCalledTimes(name === 'lucia' ? 1 : 0);
    }
  });

  it('shows the offer for one of several singles beside the one that is placed', async () => {
    await start(2);
    store.dispatch({ type: 'LINE_ITEM.SELECT', payload: store.ticket.entries[1] });
    await stake('150');
    await press();
    expect(store.ticket).toMatchObject({ outcome: 'pending', placedBets: 1 });
    await vi.advanceTimersByTimeAsync(10_000);
    expect(store.ticket).toMatchObject({ outcome: 'offer', OveraskInfo: { MaxStake: 75 } });
    await press();
    expect(store.ticket).toMatchObject({ outcome: 'placed', placedBets: 2, MultisingleError: undefined });
    expect(visitor.world.customer('lucia')!.balance).toBe(250 - 1 - 75);
    expect(placed()).toHaveLength(2);
  });

  it('tells which of several singles is not placed when the customer declines the offer for it', async () => {
    await start(2);
    visitor.world.traders = ['offer'];
    await press();
    await vi.advanceTimersByTimeAsync(10_000);
    const { ticket } = store;
    expect(ticket.reviewedSingle).toBe(ticket.entries[0]);
    store.clearOveraskCountdown();
    expect(store.ticket.entries.map((entry) => store.ticket.isRefused(entry))).toEqual([true, false]);
    expect([store.ticket.outcome, store.overaskActived]).toEqual(['placed', false]);
  });

  it('tells of a bet that the traders have taken before it has its number', async () => {
    await start(1);
    await stake('100');
    way = (answer, url) =>
      url.includes('closebet')
        ? answer.pipe(
            map(({ body }) => new HttpResponse({ body: body!.replace(/("TicketNumber":")\d+/g, '$1') })),
          )
        : answer;
    await press();
    operations();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(store.ticket).toMatchObject({ outcome: 'placed', isConfirmed: false });
    expect(operations()).toContain('refreshbalance');
    expect(placed()).toHaveLength(1);
    await vi.advanceTimersByTimeAsync(5000);
    expect([store.ticket.isConfirmed, placed().length]).toEqual([true, 1]);
  });

  it('lets an offer pass after its time, also on a phone that has slept meanwhile', async () => {
    await start(1);
    visitor.world.traders = ['offer'];
    await stake('100');
    await press();
    await vi.advanceTimersByTimeAsync(10_000);
    vi.setSystemTime(Date.now() + 30_000);
    await vi.advanceTimersByTimeAsync(1000);
    expect([store.ticket.overaskTimeOut, store.ticket.isConfirmed]).toEqual(['timed-out', false]);
    operations();
    await press();
    expect(operations()).toEqual([]);
    store.dispatch({ type: 'TICKET.KEEP_SELECTIONS' });
    await settled();
    expect(store.ticket).toMatchObject({ overaskTimeOut: undefined, isOpen: true, numberOfSelections: 1 });
  });

  it('asks for new odds only while they can matter', async () => {
    await start(0);
    const waited = async () => {
      await vi.advanceTimersByTimeAsync(globalVars.tk_rt);
      return operations().length;
    };
    const counts = [await waited()];
    store.addBets(results.slice(0, 1));
    await settled();
    operations();
    counts.push(await waited());
    await press();
    operations();
    counts.push(await waited());
    expect(counts).toEqual([0, 1, 0]);
  });
});
