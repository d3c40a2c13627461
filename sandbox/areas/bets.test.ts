/*
 * Plays bets through the site's own requests: a Visitor sends them to a World whose start time is
 * fixed and whose clock the test moves. The function bettor prepares what the tests share, namely
 * a logged-in customer with a fresh bet, the shop tickets of that customer, and helpers that
 * change odds or read replies. The first group changes the circumstances of the bet and checks the
 * offered amount or the refusal. The second group opens a shop ticket as another visitor in the
 * same world and collects its prize.
 */
import { Visitor } from '../testing.ts';
import type { WorldPatch } from '../world.ts';
import { World } from '../world.ts';

interface Record {
  TicketNumber: string;
  TicketStatusNumber: string;
  PotentialWinnings: number;
  Stake: number;
}
interface Detail {
  Amount: number;
  StatusCode: number;
  BetHistoryInfo: Record;
}
interface Outcome {
  success: boolean;
  status: string;
  statuscode: number;
}

const hour = 60 * 60 * 1000;

/** Logs a customer in and places a bet of 10 on a coming match. */
function bettor() {
  // An object instead of a plain number, so that a test can still move the time after it has
  // destructured the result: elapsed reads clock.passed again at each call.
  const clock = { passed: 0 };
  const visitor = new Visitor(new World({ now: '2027-03-10T18:00:00Z', elapsed: () => clock.passed }));
  const [event] = visitor.get<{ Games: { Results: { NodeId: string }[] }[] }[]>(
    'home/GetHiglightEventsBySportHandle?sportHandle=soccer&gametypes=1',
  );
  const [{ NodeId }] = event.Games[0].Results;
  visitor.login();
  visitor.get(`orderform/additembyid?itemid=${NodeId}`);
  visitor.get('orderform/ChangeTotal?total=10');
  visitor.get('orderform/closebet');
  const { bets } = visitor.world.customer('lucia')!;
  // The new bet is expected at the end of the list, so closebet must have run before this line.
  const bet = bets.at(-1)!;
  const { ticket } = bet;
  return {
    visitor,
    clock,
    bet,
    shopTickets: bets.filter(({ shop }) => shop),
    patch: (changes: WorldPatch) => visitor.world.patch(changes, visitor.session),
    odds: (odd: number) => ({ odds: { [NodeId]: odd } }),
    getDetail: () => visitor.get<Detail>(`orderform/GetTicketInfo?ticketid=${ticket}`),
    cashOut: (amount: number) =>
      visitor.get<Outcome>(`orderform/payoutbetticket?ticketid=${ticket}&amount=${amount}`),
    balance: () => visitor.get<{ balance: number }>('account/refreshbalance').balance,
  };
}

type Bettor = ReturnType<typeof bettor>;

describe('the early cash-out', () => {
  it('pays more when the odds have fallen, and less when they have risen', () => {
    const { bet, patch, odds, getDetail } = bettor();
    // Each factor applies to the odds kept in the bet, so the steps do not build on each other.
    // Doubled odds halve the amount from 920 to 460, and halved odds double it to 1840.
    const amounts = [2, 1, 0.5].map((part) => {
      patch(odds(bet.legs[0].odd * part));
      return getDetail().Amount;
    });
    expect(amounts).toEqual([460, 920, 1840]);
  });

  it.each<[string, (customer: Bettor) => void, RegExp]>([
    ['whose odds have risen', ({ patch, odds }) => patch(odds(90)), /más bajo/],
    ['whose market is closed', ({ patch, odds }) => patch(odds(0)), /cerrado/],
    ['that was cashed out', ({ getDetail, cashOut }) => cashOut(getDetail().Amount), /ya se ha cobrado/],
    ['that has just ended', ({ clock }) => (clock.passed = 48 * hour), /ha terminado/],
  ])('refuses a bet %s, with the reason', (_case, change, reason) => {
    const customer = bettor();
    const { Amount } = customer.getDetail();
    change(customer);
    // Read after the change, because in the case of the bet that was cashed out the change itself
    // pays money. Only the second attempt must leave the balance as it is.
    const balance = customer.balance();
    const { success, status } = customer.cashOut(Amount);
    expect([success, customer.balance()]).toEqual([false, balance]);
    expect(status).toMatch(reason);
  });
});

describe('a ticket from a shop', () => {
  it('is shown after a captcha, and its prize is paid once, to any customer', () => {
    const { visitor, clock, shopTickets } = bettor();
    clock.passed = 48 * hour;
    // Sets the result directly, so that the test does not depend on how the matches ended.
    for (const bet of shopTickets) Object.assign(bet, { state: 'won', paid: 20 });
    const [{ ticket }] = shopTickets;
    const other = new Visitor(visitor.world);
    const getTicket = (captcha?: string) =>
      other.get<Record | undefined>(`viewticket/getticket?ticketid=${ticket}&captcha=${captcha}`);
    // The picture request stores the digits in the session of this visitor. The guess '1' cannot
    // match them, as they are padded to five characters.
    other.send('GET', '/tvexonline/ViewTicket/CaptchaImage');
    expect(getTicket('1')).toBeFalsy();
    expect(getTicket(other.session.captcha)).toMatchObject({
      TicketStatusNumber: '1',
      PotentialWinnings: 20,
    });

    other.login('mateo');
    const pay = () => other.get<Outcome>(`Payments/AddWonTicketToBalance?ticketid=${ticket}`).status;
    expect([pay(), pay()]).toEqual(['ok', 'error']);
    // The sum contains the prize of 20 once. A second payment would make it 44.5.
    expect(other.world.customer('mateo')!.balance).toBe(24.5);
    expect(getTicket(other.session.captcha)).toMatchObject({ TicketStatusNumber: '5' });
  });
});
