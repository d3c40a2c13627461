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
import { isForSale } from './bet-rules';
import { OnlineBets, paperTickets, ShopBets } from './bet-sources';
import { CashOut } from './cash-out';
import { OneBet } from './one-bet';
import { TicketPrize } from './ticket-prize';

/** To look at a walk that failed, set `first` to its seed and `walks` to 1. */
const first = 1;
const walks = 400;
const steps = 30;

const start = Date.parse('2027-03-10T18:00:00Z');
const world = new World({ now: start, elapsed: () => (vi.isFakeTimers() ? Date.now() - start : 0) });
const customer = world.customer('lucia')!;

/** Three bets, two tickets from a shop and one more whose prize nobody has fetched. */
const placed: readonly Bet[] = (() => {
  const visitor = new Visitor(world);
  const events = visitor.get<{ Games: { Results: { NodeId: string }[] }[] }[]>(
    'home/GetHiglightEventsBySportHandle?sportHandle=soccer&gametypes=1',
  );
  visitor.login();
  customer.bets = [];
  for (const { Games } of events.slice(0, 6)) {
    visitor.get(`orderform/additembyid?itemid=${Games[0].Results[0].NodeId}`);
    visitor.get('orderform/closebet');
  }
  const shop = true;
  const [one, two, three, four, five, won] = customer.bets;
  return [one, two, three, { ...four, shop }, { ...five, shop }, { ...won, shop, state: 'won', paid: 20 }];
})();
const results = placed.map(({ legs }) => legs[0].id);

const lists = ['getticketsbydate', 'GetCardHistory'];

/** What the customer reads, and what he can answer. */
class Screen {
  question?: { readonly text: string; readonly answer: (agrees: boolean) => void };
  alert?: string;

  readonly questions: Partial<Prompts> = {
    confirm: async ({ message: text, cancel }) => {
      if (cancel) return new Promise((answer) => (this.question = { text, answer }));
      this.alert ??= text;
      return true;
    },
    informOnce: async ({ message }) => !!(this.alert ??= message),
    inform: async (_title, text) => void (this.alert ??= text),
    text: (key) => key,
  };
}

/** A customer who does this and that with his placed bets, over a bad network. */
class Walk {
  readonly random: Random;
  readonly #taken: string[] = [];
  readonly #visitor = new Visitor(world);
  readonly #network: UnreliableNetwork;
  readonly #screen = new Screen();
  readonly #globalVars: GlobalVars;
  #page?: EnvironmentInjector;
  online!: BetHistory;
  shop!: BetHistory;
  /** The ticket with the prize, as its own page shows it. */
  #paper!: OneBet;
  #isPrizeSettled = false;
  /** What the customer has agreed to, and has not got yet: the ticket, and the amount that he has read. */
  #agreed: string[] = [];
  /** What has changed by another hand since the page has asked for it, by the requests that tell it. */
  #unheard: string[] = [];
  #failure?: string;

  constructor(readonly seed: number) {
    this.random = new Random(seed);
    this.#network = new UnreliableNetwork(this.random, true);
    vi.clearAllTimers();
    vi.setSystemTime(start);
    customer.bets = placed.map((bet) => ({ ...bet }));
    customer.balance = 100;
    this.oddsMove(Object.fromEntries(results.map((id) => [id, null])));
    this.#visitor.login();
    this.#open();
    this.#globalVars = TestBed.inject(GlobalVars);
    TestBed.inject(Events).subscribe('user:sessionTimeout', () => this.#logInAgain());
    this.#beLoggedIn();
  }

  #beLoggedIn(): void {
    const user = Object.assign(new C_User(true), { username: 'lucia', balance: customer.balance });
    this.#globalVars.user = user;
    this.enter();
  }

  #logInAgain(): void {
    this.#globalVars.user = new C_User(false);
    this.answer(false);
    this.#leave();
    this.#visitor.login();
    setTimeout(() => this.#beLoggedIn(), 1000);
  }

  async run(): Promise<void> {
    for (let step = 0; step < steps; step += 1) {
      const [name, , act] = this.random.pick(chances);
      this.#taken.push(name);
      act(this);
      await this.#pass(this.random.pick([0, stepMs, stepMs, 1500, 1500, 7000]));
    }
    this.#network.isUnreliable = false;
    this.answer(true);
    await this.#pass(20_000);
    while (this.#network.pending) await this.#pass(stepMs);
    // What others have done is seen by whoever comes back, and so is a list that could not be had.
    const hasFailed = !this.online.days() || !this.shop.days();
    if (this.#unheard.length || hasFailed) this.enter();
    await this.#pass(10_000);
    this.#compare();
    await this.#pass(0);
  }

  /** A page of its own for each history, and one for the paper ticket. */
  enter(): void {
    this.#leave();
    this.#page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    runInInjectionContext(this.#page, () => {
      this.online = new BetHistory(inject(OnlineBets), '2');
      this.shop = new BetHistory(inject(ShopBets), '15');
      this.#paper = new OneBet(paperTickets, placed[5].ticket);
    });
    for (const history of [this.online, this.shop]) history.load();
    this.#paper.load();
    this.#isPrizeSettled = false;
    TestBed.inject(BalancesService).followPayment();
  }

  #leave(): void {
    this.#page?.destroy();
    this.#page = undefined;
  }

  open(): void {
    const history = this.random.pick([this.online, this.shop]);
    const bet = this.#anyBet(history);
    if (bet && !this.#isCovered) history.toggle(bet.info.TicketNumber);
  }

  filter(): void {
    if (this.#isCovered) return;
    this.online.state.set(this.random.pick(['All', 'All', betStates.open]));
    this.online.load();
  }

  /** Presses a cash-out button, in a hurry more than once. */
  cashOut(times = 1): void {
    const history = this.random.pick([this.online, this.shop]);
    const bet = this.#anyBet(history, ({ info, detail }) => isForSale(info, detail));
    if (!bet || this.#isCovered) return;
    for (let time = 0; time < times; time += 1)
      void TestBed.inject(CashOut).offer(bet.info.TicketNumber, history.source);
  }

  fetchPrize(): void {
    const bet = this.#paper.info();
    if (bet?.TicketStatusNumber !== betStates.won || this.#isPrizeSettled || this.#isCovered) return;
    void TestBed.inject(TicketPrize).pay(bet, () => (this.#isPrizeSettled = true));
  }

  answer(agrees: boolean): void {
    const { question } = this.#screen;
    this.#screen.question = undefined;
    this.#screen.alert = undefined;
    if (!question) return;
    if (agrees) {
      const [money] = /[\d,]+€/.exec(question.text)!;
      const ticket = /\d{9,}/.exec(question.text)?.[0] ?? placed[5].ticket;
      this.#agreed.push(`${money} for ${ticket}`);
    }
    question.answer(agrees);
  }

  oddsMove(odds: Record<string, number | null>): void {
    world.patch({ odds }, this.#visitor.session);
  }

  /** A match ends badly. */
  lose(): void {
    const open = customer.bets.filter(({ state }) => state === 'open');
    if (open.length) this.random.pick(open).state = 'lost';
    this.#unheard.push(...lists);
  }

  cashOutElsewhere(): void {
    const { ticket } = this.random.pick(placed);
    const { Amount } = this.#visitor.get<{ Amount: number }>(`orderform/GetTicketInfo?ticketid=${ticket}`);
    this.#visitor.get(`orderform/payoutbetticket?ticketid=${ticket}&amount=${Amount}`);
    this.#unheard = [...lists, 'refreshbalance'];
  }

  fetchPrizeInShop(): void {
    customer.bets[5].collected = true;
    this.#unheard.push(...lists);
  }

  endSession(): void {
    this.#visitor.get('account/logOff');
    this.#unheard = [...lists, 'refreshbalance'];
  }

  /** The slip hears of a placed bet, and so do the lists. */
  bet(): void {
    const ticket = String(500_000_000 + customer.bets.length);
    customer.bets.push({ ...placed[0], ticket, time: Date.now() });
    TestBed.inject(TicketService).answers.next({
      now: { placedBets: 1 },
      before: { placedBets: 0 },
    } as Answer);
  }

  get #isCovered(): boolean {
    return this.#screen.question !== undefined || this.#screen.alert !== undefined;
  }

  #anyBet(history: BetHistory, wanted: (bet: ListedBet) => boolean = () => true): ListedBet | undefined {
    const bets = (history.days() ?? []).flatMap(({ bets: own }) => own).filter(wanted);
    return bets.length ? this.random.pick(bets) : undefined;
  }

  #open(): void {
    TestBed.resetTestingModule();
    testOperator(this.#visitor, { PLATFORM: 'smartphone' }, (answer, url) => {
      this.#unheard = this.#unheard.filter((request) => !url.includes(request));
      this.#watch(url);
      return this.#network.send(answer, url);
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: TrackingService, useValue: { event: () => undefined, view: () => undefined } },
        { provide: Prompts, useValue: this.#screen.questions },
      ],
    });
  }

  /** Sees a request go out. */
  #watch(url: string): void {
    if (!/payoutbetticket|AddWonTicket/i.test(url)) return;
    const query = new URLSearchParams(url.split('?')[1]);
    const hundredths = Number(query.get('amount') ?? 2000);
    const payment = `${moneyText(hundredths / 100, this.#globalVars.licence)} for ${query.get('ticketid')}`;
    const index = this.#agreed.indexOf(payment);
    if (index < 0) this.#failure ??= `${payment} is asked for, which nobody has agreed to`;
    this.#agreed.splice(index, 1);
  }

  async #pass(time: number): Promise<void> {
    for (let left = time; left >= 0; left -= stepMs) {
      // Whatever follows without taking time.
      for (let turn = 0; turn < 20; turn += 1) await undefined;
      if (left > 0) vi.advanceTimersByTime(Math.min(left, stepMs));
    }
    for (let turn = 0; turn < 20; turn += 1) await undefined;
    const paid = customer.bets.filter(({ state, collected }) => state === 'cashed' || collected);
    const due = 100 + paid.reduce((sum, bet) => sum + bet.paid, 0);
    if (!this.#taken.includes('fetch the prize in the shop') && Math.abs(customer.balance - due) > 0.001)
      this.#failure ??= `the balance is ${customer.balance} in place of ${due}`;
    if (this.#failure) throw new Error(`${this.#failure}; seed ${this.seed}: ${this.#taken.join(', ')}`);
  }

  /** The screen shows what the server has. */
  #compare(): void {
    const shown = [this.online, this.shop]
      .flatMap((history) => history.days() ?? [])
      .flatMap(({ bets }) => bets)
      .map(({ info, detail }) => [
        info.TicketNumber,
        info.TicketStatusNumber === betStates.open,
        info.PotentialWinnings,
        isForSale(info, detail) && info.TicketStatusNumber !== betStates.open,
      ]);
    const wanted =
      this.online.state() === 'All' ? () => true : ({ state, shop }: Bet) => shop || state === 'open';
    const held = customer.bets
      .filter(wanted)
      .map(({ ticket, state, paid, winnings }) => [
        ticket,
        state === 'open',
        state === 'won' || state === 'cashed' ? paid : winnings,
        false,
      ]);
    const text = (bets: unknown[][]) =>
      bets
        .map((bet) => bet.join(' '))
        .sort()
        .join('; ');
    if (text(shown) !== text(held)) this.#failure ??= `shown ${text(shown)}, held ${text(held)}`;
    const { balance } = this.#globalVars.user;
    if (balance !== customer.balance) this.#failure ??= `shown ${balance}, held ${customer.balance}`;
    if (this.#agreed.length) this.#failure ??= `${this.#agreed.join()} was agreed to and never asked for`;
  }
}

/** Everything that can happen to placed bets, and how often compared with the rest. */
const actions: [name: string, often: number, act: (walk: Walk) => void][] = [
  ['open a bet', 10, (walk) => walk.open()],
  ['cash out', 8, (walk) => walk.cashOut()],
  ['cash out, pressing twice', 4, (walk) => walk.cashOut(2)],
  ['agree', 12, (walk) => walk.answer(true)],
  ['decline', 2, (walk) => walk.answer(false)],
  ['filter', 1, (walk) => walk.filter()],
  ['leave and come back', 1, (walk) => walk.enter()],
  ['fetch the prize', 3, (walk) => walk.fetchPrize()],
  ['bet', 1, (walk) => walk.bet()],
  [
    'odds move',
    4,
    (walk) => walk.oddsMove({ [walk.random.pick(results)]: walk.random.pick([0, 1.2, 2, 3, 4]) }),
  ],
  ['a match is lost', 1, (walk) => walk.lose()],
  ['cash out in another tab', 1, (walk) => walk.cashOutElsewhere()],
  ['fetch the prize in the shop', 1, (walk) => walk.fetchPrizeInShop()],
  ['the session ends', 1, (walk) => walk.endSession()],
];
const chances = actions.flatMap((action) => Array.from({ length: action[1] }, () => action));

describe('placed bets', () => {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  });
  afterEach(() => vi.useRealTimers());

  it('are paid once, for what the customer has read, and shown as the server has them', async () => {
    for (let seed = first; seed < first + walks; seed += 1) await new Walk(seed).run();
  });
});
