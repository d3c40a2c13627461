/*
 * Tests the betting slip from selection to payment through the same requests that a client sends.
 * A helper prepares a world with a movable clock, fills a slip and returns short functions for the
 * requests that the tests repeat. Most tests compare the balance or the number of bets before and
 * after, since these show whether a stake was really charged. The customer lucia starts with 250
 * and the default stake is 1, which explains the expected balances.
 */
import { Visitor } from '../testing.ts';
import type { WorldPatch } from '../world.ts';
import { World } from '../world.ts';

/**
 * Only the fields of the reply that the tests read. OrderErrors has error codes as its keys, which
 * the tests compare instead of the texts.
 */
interface Form {
  LineItems: {
    Id: number;
    Odd: number;
    downOdd: boolean;
    TicketNumber: string;
    LineErrorMessages: string[];
  }[];
  Total: number;
  Odd: number;
  TotalBets: number;
  MaxCombinations: number;
  TotalPotentialWin: number;
  TicketNumber: string;
  OrderErrors: Record<string, string>;
  OveraskInfo?: { Status: number; MaxStake: number };
  FreebetInstance?: object;
}

const hour = 60 * 60 * 1000;

/** Logs a customer in, with a slip that contains the first result of several coming football matches. */
function bettor(matches: number, name = 'lucia') {
  // An object and not a plain number, because tests change the time after the helper has returned
  // and the world must see the new value.
  const clock = { passed: 0 };
  const visitor = new Visitor(new World({ now: '2027-03-10T18:00:00Z', elapsed: () => clock.passed }));
  const form = (path: string) => visitor.get<Form>(path);
  const events = visitor.get<{ Games: { Results: { NodeId: string }[] }[] }[]>(
    'home/GetHiglightEventsBySportHandle?sportHandle=soccer&gametypes=1',
  );
  // Takes the first result of each match, so the selections belong to different events and can be
  // combined.
  const ids = events.slice(0, matches).map(({ Games }) => Number(Games[0].Results[0].NodeId));
  // The results are added before the login, so these tests also rely on the slip staying in the
  // session when the customer logs in.
  for (const id of ids) form(`orderform/additembyid?itemid=${id}`);
  // An empty name leaves the visitor logged out.
  if (name) visitor.login(name);
  const close = (up = false, down = false) =>
    form(`orderform/closebet?autoAcceptOddDownChanges=${down}&autoAcceptOddUpChanges=${up}`);
  const balance = () => visitor.get<{ balance: number }>('account/refreshbalance').balance;
  const patch = (changes: WorldPatch) => visitor.world.patch(changes, visitor.session);
  // Reads the bets of lucia whoever is logged in, so tests with another customer can't use it for
  // their own bets.
  const bets = () => visitor.world.customer('lucia')!.bets;
  return { visitor, clock, form, ids, close, balance, patch, bets };
}

describe('the order form', () => {
  it('places a bet and charges its stake once, even if the request is repeated', () => {
    const { form, close, balance, bets } = bettor(1);
    // The customer may already have bets, so the test counts the difference.
    const before = bets().length;
    form('orderform/ChangeTotal?total=12.5');
    const open = form('NoSessionTimeout/getOrder');
    const placed = close();
    expect(placed.LineItems[0].TicketNumber).not.toBe('');
    // The possible win is in whole units while the slip is open, and in hundredths once it is
    // placed.
    expect(placed.TotalPotentialWin).toBe(Math.round(open.TotalPotentialWin * 100));
    // Sends the same request again. The equal ticket number, the single charge of 12.5 and the
    // single new bet show that it was not placed twice.
    expect(close().LineItems).toEqual(placed.LineItems);
    expect([balance(), bets().length - before]).toEqual([237.5, 1]);
    expect(form('orderform/RecoverLastOrder')).toMatchObject({ TicketNumber: '', LineItems: [{}] });
  });

  // Four results give four singles, one combined bet, or six pairs as a system (4 × 3 / 2).
  it.each([
    [0, { TotalBets: 4, MaxCombinations: 4 }],
    [1, { TotalBets: 1 }],
    [2, { TotalBets: 6 }],
  ])('calculates the number of bets for type %i', (type, counted) => {
    const { form } = bettor(4);
    expect(form(`orderform/ChangeType?type=${type}`)).toMatchObject(counted);
  });

  it('creates a system of three selections each, with one banker, from four results', () => {
    const { form } = bettor(4);
    form('orderform/ChangeType?type=2');
    form('orderform/ChangeBank?index=1');
    // The banker is part of every bet, so pairs are formed from the other three results, which
    // gives three. Without it there would be six pairs.
    expect(form('orderform/Combinations?c=2').TotalBets).toBe(3);
  });

  it('bets only on the ticked results', () => {
    const { form, close, balance, bets } = bettor(3);
    form('orderform/ChangeType?type=1');
    expect(form('orderform/ChangeSelection?index=2')).toMatchObject({ MaxCombinations: 2, BetType: 1 });
    close();
    expect(bets().at(-1)!.legs).toHaveLength(2);
    // The new slip contains all three results again, all ticked, but keeps the combined type. It
    // must therefore be set back to singles before the first result is unticked.
    form('orderform/RecoverLastOrder');
    form('orderform/ChangeType?type=0');
    form('orderform/ChangeSelection?index=1');
    expect(close().LineItems.map(({ TicketNumber }) => TicketNumber !== '')).toEqual([false, true, true]);
    // One combined bet and two singles, at the default stake of 1 each, take 3 from 250.
    expect(balance()).toBe(247);
  });

  it('multiplies the odds of a combined bet, and does not combine two results of one event', () => {
    const { form, ids } = bettor(2);
    const { LineItems, Odd } = form('orderform/ChangeType?type=1');
    expect(Odd).toBeCloseTo(LineItems[0].Odd * LineItems[1].Odd, 1);
    // The next id is a second result of the first event. With it nothing can be combined any more,
    // so the maximum is 0.
    expect(form(`orderform/additembyid?itemid=${ids[0] + 1}`).MaxCombinations).toBe(0);
  });

  it.each([
    ['lower odds that are not accepted', 1.1, false, false, '51937'],
    ['lower odds when only higher ones are accepted', 1.1, true, false, '51937'],
    ['higher odds that are accepted', 90, true, false, undefined],
    ['lower odds that are accepted', 1.1, true, true, undefined],
  ])('handles %s', (_case, odd, up, down, code) => {
    const { close, ids, patch, bets } = bettor(1);
    const before = bets().length;
    // Changes the odds after the selection, so closing the bet meets a price that differs from the
    // one on the slip.
    patch({ odds: { [ids[0]]: odd } });
    const answer = close(up, down);
    expect(Object.keys(answer.OrderErrors)).toEqual(code ? [code] : []);
    // The slip shows the new odds even when the bet is refused, so the customer can decide again.
    expect(answer.LineItems[0]).toMatchObject({ Odd: odd, downOdd: odd === 1.1 });
    expect(bets().length - before).toBe(code ? 0 : 1);
  });

  it.each([
    ['with insufficient balance', 'mateo', 5, '51902'],
    ['below the minimum stake', 'lucia', 0.1, '51903'],
  ])('refuses a bet %s', (_case, name, stake, code) => {
    const { form, close } = bettor(1, name);
    form(`orderform/ChangeTotal?total=${stake}`);
    const answer = close();
    expect(answer.LineItems[0].TicketNumber).toBe('');
    expect(Object.keys(answer.OrderErrors)).toEqual([code]);
  });

  it('translates its error texts', () => {
    const { visitor, form, close } = bettor(1, 'mateo');
    // The language belongs to the session and is read each time the form is built, so the slip
    // made earlier is translated too.
    visitor.get('home/SetLanguageAndGetResources?languageCode=en');
    form('orderform/ChangeTotal?total=5');
    expect(close().OrderErrors).toEqual({ 51902: 'You do not have enough balance.' });
  });

  it('refuses a bet when the session has ended', () => {
    const { visitor } = bettor(1, '');
    expect(visitor.send('GET', '/tvexonline/orderform/closebet')?.status).toBe(401);
    // The refusal comes before the slip is touched, so the customer can log in and still place it.
    expect(visitor.session.slip?.placed).toBe(false);
  });

  it('places and charges only those singles whose markets are open', () => {
    const { form, close, ids, patch, balance } = bettor(2);
    form('orderform/ChangeTotal?total=10');
    // Odds of 0 close the market of the second result. The stake of 10 applies to each single, so
    // only 10 is charged and 240 remains.
    patch({ odds: { [ids[1]]: 0 } });
    const { LineItems } = close();
    expect(LineItems.map(({ TicketNumber }) => TicketNumber !== '')).toEqual([true, false]);
    expect(LineItems[1].LineErrorMessages).toHaveLength(1);
    expect(balance()).toBe(240);
  });

  it.each([
    [100, 2, 150],
    [200, 3, 250],
  ])('sends a stake of %i to the traders, who reply with state %i', (stake, state, left) => {
    const { form, close, clock, balance } = bettor(1);
    form(`orderform/ChangeTotal?total=${stake}`);
    // Status 0 means that the traders have not replied yet, and nothing is charged during that
    // time.
    expect(close().OveraskInfo?.Status).toBe(0);
    expect(balance()).toBe(250);
    clock.passed = 9_000;
    expect(close().OveraskInfo?.Status).toBe(state);
    // Closing once more after the reply must not charge again: 100 leaves 150, while the refused
    // 200 leaves the full 250.
    close();
    expect(balance()).toBe(left);
  });

  it.each([
    ['in time', 10_000, 175],
    ['too late', 60_000, 250],
  ])('places a counter-offer at its stake when the customer accepts it %s', (_when, later, left) => {
    const { form, close, clock, balance } = bettor(1);
    form('orderform/ChangeTotal?total=150');
    close();
    clock.passed = 9_000;
    // The traders offer half of the requested 150. Closing again accepts the offer, which takes 75
    // and leaves 175. After a minute the offer no longer holds and nothing is charged.
    expect(close().OveraskInfo).toMatchObject({ Status: 1, MaxStake: 75 });
    clock.passed += later;
    close();
    expect(balance()).toBe(left);
  });

  it('places a free bet without charging the balance, and uses up its voucher', () => {
    const { visitor, form, close, balance } = bettor(1, 'carla');
    expect(form('orderform/AddFreebet?voucherId=NONE').FreebetInstance).toBeUndefined();
    // The code is sent in lower case on purpose of the comparison, which ignores case. The voucher
    // also sets the stake to its own amount.
    expect(form('orderform/AddFreebet?voucherId=fb5futbol')).toMatchObject({
      Total: 5,
      FreebetInstance: { Amount: 5 },
    });
    const { LineItems } = close();
    // Changes have no effect on a placed slip, so removing the voucher afterwards leaves the
    // ticket as it was.
    expect(form('orderform/RemoveFreebet').LineItems).toEqual(LineItems);
    expect(balance()).toBe(60);
    const { data } = visitor.get<{ data: unknown[] }>('orderform/GetUserActiveVouchers');
    expect(data).toHaveLength(1);
  });

  it('shows bets in the history, and pays them when their events are over', () => {
    const { visitor, clock, form, close, balance, bets } = bettor(10);
    form('orderform/ChangeTotal?total=1');
    close();
    const placed = bets().slice(-10);
    const open = visitor.get<{ data: { betHistoryInfo: object[] }[] }>(
      'orderform/getticketsbydate?typeBetH=4&startDate=2027-03-10',
    );
    expect(open.data[0].betHistoryInfo.length).toBeGreaterThanOrEqual(10);
    clock.passed = 48 * hour;
    // The returned balance is not used. The request lets the world settle the finished bets before
    // their states are read directly from its data.
    balance();
    const won = placed.filter(({ state }) => state === 'won');
    expect(placed.some(({ state }) => state === 'open')).toBe(false);
    // Without this check the loop below could pass without testing a single bet.
    expect(won.length).toBeGreaterThan(0);
    for (const { paid, winnings } of won) expect(paid).toBe(winnings);
  });

  it('cashes a bet out once, at the amount shown', () => {
    const { visitor, close, balance, bets } = bettor(1);
    close();
    const { ticket } = bets().at(-1)!;
    const { Amount } = visitor.get<{ Amount: number }>(`orderform/GetTicketInfo?ticketid=${ticket}`);
    const pay = (amount: number) =>
      visitor.get(`orderform/payoutbetticket?ticketid=${ticket}&amount=${amount}`).success;
    // The calls run from left to right: a wrong amount is refused, the right one is paid, and the
    // repetition is refused.
    expect([pay(Amount + 1), pay(Amount), pay(Amount)]).toEqual([false, true, false]);
    // The amount is in hundredths, and 249 is what remains after the stake of 1.
    expect(balance()).toBeCloseTo(249 + Amount / 100, 2);
  });
});
