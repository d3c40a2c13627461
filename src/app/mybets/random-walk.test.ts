/*
 * Plays random customers against a simulated server and checks that money moves only as confirmed.
 * Each `Walk` resets the shared `world`, builds the app's services anew and performs weighted
 * actions, while fake time and an unreliable network decide when replies arrive. Requests pass
 * through the callback in `#open`, which compares payments with what `answer` has noted. Failures
 * are stored in `#failure` and thrown by `#advance`, with the seed and the actions so far. At the
 * end the network becomes reliable, and the lists and the balance on the page must equal those of
 * the server.
 */
import { createEnvironmentInjector, EnvironmentInjector, inject, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Bet } from '../../../sandbox/betting/bets.ts';
import { Random } from '../../../sandbox/random.ts';
import { Visitor } from '../../../sandbox/testing.ts';
import { World } from '../../../sandbox/world.ts';
import { stepMs, UnreliableNetwork } from '../core/http/unreliable-network';
import { Answer, TicketService } from '../betslip/ticket.service';
import { Events } from '../core/events';
import { moneyText } from '../core/format/money';
import { GlobalVars } from '../core/global-vars';
import { C_User } from '../core/models/user';
import { testOperator } from '../core/http/test-operator';
import { Prompts } from '../core/prompts';
import { TrackingService } from '../core/tracking/tracking.service';
import { BalancesService } from '../core/balances.service';
import { BetHistory, ListedBet } from './bet-history';
import { betStates } from './bet-records';
import { hasCashOutOffer } from './bet-rules';
import { OnlineBets, paperTickets, ShopBets } from './bet-sources';
import { CashOut } from './cash-out';
import { BetDetail } from './bet-detail';
import { TicketPrize } from './ticket-prize';

/** To debug a failed walk, set `firstSeed` to its seed and `walkCount` to 1. */
const firstSeed = 1;
/**
 * With 30 steps in each walk, this makes 12,000 random actions.
 */
const walkCount = 400;
const stepsPerWalk = 30;

const start = Date.parse('2027-03-10T18:00:00Z');
/**
 * The world follows the fake clock during a walk. While `placed` is built, the timers are still
 * real and the elapsed time is 0, so the bets are placed at `start`.
 */
const world = new World({ now: start, elapsed: () => (vi.isFakeTimers() ? Date.now() - start : 0) });
const customer = world.customer('lucia')!;

/** Three online bets, two bets from a shop, and a won ticket from a shop whose prize has not been paid. */
const placed: readonly Bet[] = (() => {
  const visitor = new Visitor(world);
  const events = visitor.get<{ Games: { Results: { NodeId: string }[] }[] }[]>(
    'home/GetHiglightEventsBySportHandle?sportHandle=soccer&gametypes=1',
  );
  visitor.login();
  customer.bets = [];
  // One bet for each of six events, on the first result of its first game. The destructuring below
  // relies on there being six.
  for (const { Games } of events.slice(0, 6)) {
    visitor.get(`orderform/additembyid?itemid=${Games[0].Results[0].NodeId}`);
    visitor.get('orderform/closebet');
  }
  const shop = true;
  const [one, two, three, four, five, won] = customer.bets;
  // The order matters: index 5 is the won ticket, which `openPages`, `answer` and
  // `claimPrizeInShop` address by position. Its 20 euros are also the amount that `#checkRequest`
  // assumes for a prize.
  return [one, two, three, { ...four, shop }, { ...five, shop }, { ...won, shop, state: 'won', paid: 20 }];
})();
const results = placed.map(({ legs }) => legs[0].id);

/**
 * Parts of the request URLs that load the lists, compared with regard to case in `#open`.
 */
const lists = ['getticketsbydate', 'GetCardHistory'];

/** Replaces `Prompts`, and stores the open confirmation and the last message. */
class FakeDialogs {
  confirmation?: { readonly text: string; readonly answer: (agrees: boolean) => void };
  alert?: string;

  readonly prompts: Partial<Prompts> = {
    confirm: async ({ message, messageText: text = `${message}`, cancel }) => {
      // A dialog with a cancel button is a question: the promise stays open until `Walk.answer`
      // settles it. Without one it is a message, which resolves at once.
      if (cancel) return new Promise((answer) => (this.confirmation = { text, answer }));
      // The first message stays until `answer` clears it, and later ones do not replace it. Until
      // then `#hasDialog` blocks the actions on the page.
      this.alert ??= text;
      return true;
    },
    informOnce: async ({ message, messageText }) => !!(this.alert ??= messageText ?? message),
    inform: async (_title, text) => void (this.alert ??= text),
    text: (key) => key,
  };
}

/** Runs random actions of a customer on his placed bets, over an unreliable network. */
class Walk {
  /**
   * The one source of chance for the actions, the waiting times and the network, so the same seed
   * repeats the same walk.
   */
  readonly random: Random;
  readonly #actionNames: string[] = [];
  readonly #visitor = new Visitor(world);
  readonly #network: UnreliableNetwork;
  readonly #dialogs = new FakeDialogs();
  readonly #globalVars: GlobalVars;
  #page?: EnvironmentInjector;
  online!: BetHistory;
  shop!: BetHistory;
  /** The page of the ticket with the prize. */
  #paperTicket!: BetDetail;
  /**
   * Set by the callback of `TicketPrize.pay` and forgotten when the pages are opened again.
   */
  #isPrizePaid = false;
  /** Payments that the customer has confirmed and that have not been requested yet: the amount and the ticket number. */
  #confirmed: string[] = [];
  /** Requests whose last reply is outdated, because data has changed without an action on this page. */
  #outdated: string[] = [];
  #failure?: string;

  constructor(readonly seed: number) {
    this.random = new Random(seed);
    this.#network = new UnreliableNetwork(this.random, true);
    // Timers left by the previous walk would otherwise fire in this one, since all walks run
    // within a single test.
    vi.clearAllTimers();
    vi.setSystemTime(start);
    // Copies, because actions change `state` and `collected` on the bets themselves; `placed` has
    // to stay as it is for the next walk.
    customer.bets = placed.map((bet) => ({ ...bet }));
    // `#advance` calculates the expected balance from this same 100.
    customer.balance = 100;
    this.changeOdds(Object.fromEntries(results.map((id) => [id, null])));
    this.#visitor.login();
    this.#open();
    this.#globalVars = TestBed.inject(GlobalVars);
    TestBed.inject(Events).subscribe('user:sessionTimeout', () => this.#logInAgain());
    this.#startSession();
  }

  #startSession(): void {
    const user = Object.assign(new C_User(true), { username: 'lucia', balance: customer.balance });
    this.#globalVars.user = user;
    this.openPages();
  }

  #logInAgain(): void {
    this.#globalVars.user = new C_User(false);
    // Declines an open question, so that the code awaiting it can finish before the customer logs
    // in again.
    this.answer(false);
    this.#closePages();
    this.#visitor.login();
    // This timer is faked too: the new session starts only when `#advance` has moved the clock by
    // a second.
    setTimeout(() => this.#startSession(), 1000);
  }

  async run(): Promise<void> {
    for (let step = 0; step < stepsPerWalk; step += 1) {
      const [name, , act] = this.random.pick(chances);
      this.#actionNames.push(name);
      act(this);
      await this.#advance(this.random.pick([0, stepMs, stepMs, 1500, 1500, 7000]));
    }
    // From here on the walk must settle: replies are no longer disturbed, an open question is
    // agreed to, and the pending requests are waited for. Only then is a comparison with the
    // server fair.
    this.#network.isUnreliable = false;
    this.answer(true);
    await this.#advance(20_000);
    while (this.#network.pending) await this.#advance(stepMs);
    // Changes from elsewhere, and lists that failed to load, appear only when the page is opened again.
    const hasFailed = !this.online.days() || !this.shop.days();
    // Without this condition the pages would be reopened after every walk, and a list that misses
    // an update after the customer's own action would go unnoticed.
    if (this.#outdated.length || hasFailed) this.openPages();
    await this.#advance(10_000);
    this.#compareWithServer();
    // `#compareWithServer` only stores its failure; this call throws it.
    await this.#advance(0);
  }

  /** Opens a page for each list of bets and one for the paper ticket. */
  openPages(): void {
    this.#closePages();
    // The injector stands for the open pages: destroying it ends whatever the objects created in
    // its context have tied to its lifetime.
    this.#page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    runInInjectionContext(this.#page, () => {
      this.online = new BetHistory(inject(OnlineBets), '2');
      this.shop = new BetHistory(inject(ShopBets), '15');
      this.#paperTicket = new BetDetail(paperTickets, placed[5].ticket);
    });
    for (const history of [this.online, this.shop]) history.load();
    this.#paperTicket.load();
    this.#isPrizePaid = false;
    TestBed.inject(BalancesService).refreshAfterPayment();
  }

  #closePages(): void {
    this.#page?.destroy();
    this.#page = undefined;
  }

  toggleBet(): void {
    const history = this.random.pick([this.online, this.shop]);
    const bet = this.#anyBet(history);
    if (bet && !this.#hasDialog) history.toggle(bet.info.TicketNumber);
  }

  filter(): void {
    if (this.#hasDialog) return;
    // 'All' is listed twice, so it is picked two times out of three.
    this.online.state.set(this.random.pick(['All', 'All', betStates.open]));
    this.online.load();
  }

  /** Clicks a cash-out button, several times in a row if requested. */
  cashOut(times = 1): void {
    const history = this.random.pick([this.online, this.shop]);
    const bet = this.#anyBet(history, ({ info, detail }) => hasCashOutOffer(info, detail));
    if (!bet || this.#hasDialog) return;
    // The calls are not awaited, so a second click comes before the first has been dealt with. It
    // must not lead to a second payment.
    for (let time = 0; time < times; time += 1)
      void TestBed.inject(CashOut).start(bet.info.TicketNumber, history.source);
  }

  claimPrize(): void {
    const bet = this.#paperTicket.info();
    if (bet?.TicketStatusNumber !== betStates.won || this.#isPrizePaid || this.#hasDialog) return;
    void TestBed.inject(TicketPrize).pay(bet, () => (this.#isPrizePaid = true));
  }

  answer(agrees: boolean): void {
    const { confirmation } = this.#dialogs;
    this.#dialogs.confirmation = undefined;
    this.#dialogs.alert = undefined;
    if (!confirmation) return;
    if (agrees) {
      // Notes the payment in the form that `#checkRequest` builds, for example '12,50€ for
      // 500000006'. A question without a ticket number of nine or more digits is taken to be about
      // the prize, hence `placed[5]`.
      const [money] = /[\d,]+€/.exec(confirmation.text)!;
      const ticket = /\d{9,}/.exec(confirmation.text)?.[0] ?? placed[5].ticket;
      this.#confirmed.push(`${money} for ${ticket}`);
    }
    confirmation.answer(agrees);
  }

  changeOdds(odds: Record<string, number | null>): void {
    world.patch({ odds }, this.#visitor.session);
  }

  /** Lets an open bet lose. */
  loseBet(): void {
    const open = customer.bets.filter(({ state }) => state === 'open');
    // Changes the bet on the server without telling the app, so both lists count as outdated until
    // they are requested again.
    if (open.length) this.random.pick(open).state = 'lost';
    this.#outdated.push(...lists);
  }

  cashOutElsewhere(): void {
    const { ticket } = this.random.pick(placed);
    // The visitor calls the server directly, past the callback in `#open`. The payment therefore
    // needs no confirmation, and the page learns of it only by loading again.
    const { Amount } = this.#visitor.get<{ Amount: number }>(`orderform/GetTicketInfo?ticketid=${ticket}`);
    this.#visitor.get(`orderform/payoutbetticket?ticketid=${ticket}&amount=${Amount}`);
    this.#outdated = [...lists, 'refreshbalance'];
  }

  claimPrizeInShop(): void {
    // The prize is handed over in the shop, so the customer's balance stays as it is.
    customer.bets[5].collected = true;
    this.#outdated.push(...lists);
  }

  endSession(): void {
    this.#visitor.get('account/logOff');
    this.#outdated = [...lists, 'refreshbalance'];
  }

  /** Places a bet through the slip, which notifies the lists. */
  placeBet(): void {
    // With six bets the next number is 500000006. Bets are only added during a walk, so no number
    // occurs twice. The stake is not taken from the balance, and the sum in `#advance` leaves it
    // out as well.
    const ticket = String(500_000_000 + customer.bets.length);
    customer.bets.push({ ...placed[0], ticket, time: Date.now() });
    TestBed.inject(TicketService).answers.next({
      now: { placedBets: 1 },
      before: { placedBets: 0 },
    } as Answer);
  }

  get #hasDialog(): boolean {
    return this.#dialogs.confirmation !== undefined || this.#dialogs.alert !== undefined;
  }

  #anyBet(history: BetHistory, isSuitable: (bet: ListedBet) => boolean = () => true): ListedBet | undefined {
    const bets = (history.days() ?? []).flatMap(({ bets: own }) => own).filter(isSuitable);
    return bets.length ? this.random.pick(bets) : undefined;
  }

  #open(): void {
    // Gives each walk fresh services; Angular's own reset comes only between tests.
    TestBed.resetTestingModule();
    testOperator(this.#visitor, { PLATFORM: 'smartphone' }, (answer, url) => {
      // A request strikes its entry off when it is made, whatever the network then does to it.
      // `run` catches a list that never arrived by its missing days.
      this.#outdated = this.#outdated.filter((request) => !url.includes(request));
      this.#checkRequest(url);
      return this.#network.send(answer, url);
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: TrackingService, useValue: { event: () => undefined, view: () => undefined } },
        { provide: Prompts, useValue: this.#dialogs.prompts },
      ],
    });
  }

  /** Checks that the customer has confirmed a payment before its request is sent. */
  #checkRequest(url: string): void {
    if (!/payoutbetticket|AddWonTicket/i.test(url)) return;
    const query = new URLSearchParams(url.split('?')[1]);
    // The amount is in hundredths: 1250 stands for 12.50 euros. A prize request carries no amount
    // and counts as 2000, the 20 euros of the won ticket.
    const hundredths = Number(query.get('amount') ?? 2000);
    const payment = `${moneyText(hundredths / 100, this.#globalVars.licence)} for ${query.get('ticketid')}`;
    // One confirmation covers one request. It is removed once used, so paying the same bet twice
    // fails the walk.
    const index = this.#confirmed.indexOf(payment);
    if (index < 0) this.#failure ??= `${payment} is requested without a confirmation`;
    this.#confirmed.splice(index, 1);
  }

  async #advance(time: number): Promise<void> {
    // Moves the clock in steps of at most `stepMs` and lets promises continue in between, because
    // their code may start timers that are due within the same period. A time of 0 only runs the
    // promises.
    for (let left = time; left >= 0; left -= stepMs) {
      // Runs all pending microtasks.
      for (let turn = 0; turn < 20; turn += 1) await undefined;
      if (left > 0) vi.advanceTimersByTime(Math.min(left, stepMs));
    }
    for (let turn = 0; turn < 20; turn += 1) await undefined;
    const paid = customer.bets.filter(({ state, collected }) => state === 'cashed' || collected);
    // A cash-out of 12.50 and the prize of 20 make 132.50. A payment made twice would show up here
    // right after the step.
    const expectedBalance = 100 + paid.reduce((sum, bet) => sum + bet.paid, 0);
    // A prize claimed in the shop is `collected` without reaching the balance, so the sum no
    // longer holds for that walk. The text must match the name in `actions`.
    if (
      !this.#actionNames.includes('claim the prize in the shop') &&
      Math.abs(customer.balance - expectedBalance) > 0.001
    )
      this.#failure ??= `the balance is ${customer.balance} in place of ${expectedBalance}`;
    if (this.#failure)
      throw new Error(`${this.#failure}; seed ${this.seed}: ${this.#actionNames.join(', ')}`);
  }

  /** Checks that the page shows the data of the server. */
  #compareWithServer(): void {
    // Each bet becomes its number, whether it is open, its winnings, and whether a cash-out is
    // offered although it is no longer open. The server side has false in the last place, so such
    // an offer is a failure.
    const shown = [this.online, this.shop]
      .flatMap((history) => history.days() ?? [])
      .flatMap(({ bets }) => bets)
      .map(({ info, detail }) => [
        info.TicketNumber,
        info.TicketStatusNumber === betStates.open,
        info.PotentialWinnings,
        hasCashOutOffer(info, detail) && info.TicketStatusNumber !== betStates.open,
      ]);
    // The filter narrows the online list only; bets from the shop are expected in any state.
    const isListed =
      this.online.state() === 'All' ? () => true : ({ state, shop }: Bet) => shop || state === 'open';
    const server = customer.bets
      .filter(isListed)
      .map(({ ticket, state, paid, winnings }) => [
        ticket,
        state === 'open',
        state === 'won' || state === 'cashed' ? paid : winnings,
        false,
      ]);
    // Sorting makes the comparison independent of the order in which the lists show the bets.
    const text = (bets: unknown[][]) =>
      bets
        .map((bet) => bet.join(' '))
        .sort()
        .join('; ');
    if (text(shown) !== text(server)) this.#failure ??= `shown ${text(shown)}, on the server ${text(server)}`;
    const { balance } = this.#globalVars.user;
    if (balance !== customer.balance) this.#failure ??= `shown ${balance}, on the server ${customer.balance}`;
    // A leftover entry means that the customer agreed to a payment that was never sent.
    if (this.#confirmed.length)
      this.#failure ??= `${this.#confirmed.join()} was confirmed but never requested`;
  }
}

/** All actions, with their relative frequency. */
const actions: [name: string, often: number, act: (walk: Walk) => void][] = [
  ['open a bet', 10, (walk) => walk.toggleBet()],
  ['cash out', 8, (walk) => walk.cashOut()],
  ['cash out, clicking twice', 4, (walk) => walk.cashOut(2)],
  ['agree', 12, (walk) => walk.answer(true)],
  ['decline', 2, (walk) => walk.answer(false)],
  ['filter', 1, (walk) => walk.filter()],
  ['leave and come back', 1, (walk) => walk.openPages()],
  ['claim the prize', 3, (walk) => walk.claimPrize()],
  ['bet', 1, (walk) => walk.placeBet()],
  [
    'change odds',
    4,
    (walk) => walk.changeOdds({ [walk.random.pick(results)]: walk.random.pick([0, 1.2, 2, 3, 4]) }),
  ],
  ['a match is lost', 1, (walk) => walk.loseBet()],
  ['cash out in another tab', 1, (walk) => walk.cashOutElsewhere()],
  ['claim the prize in the shop', 1, (walk) => walk.claimPrizeInShop()],
  ['the session ends', 1, (walk) => walk.endSession()],
];
/**
 * Repeats each action as often as its number says, so a plain pick respects the weights: 'agree'
 * fills 12 of the 50 places.
 */
const chances = actions.flatMap((action) => Array.from({ length: action[1] }, () => action));

describe('placed bets', () => {
  beforeEach(() => {
    // Promises are not faked, which is why `#advance` can let them run by awaiting.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  });
  afterEach(() => vi.useRealTimers());

  it('are paid once, for the confirmed amount, and shown with the data of the server', async () => {
    // The walks run one after another because they share `world` and `customer`; the first failure
    // ends the test.
    for (let seed = firstSeed; seed < firstSeed + walkCount; seed += 1) await new Walk(seed).run();
  });
});
