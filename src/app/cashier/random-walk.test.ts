import type { HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Observable } from 'rxjs';
import { Random } from '../../../sandbox/random.ts';
import { Visitor } from '../../../sandbox/testing.ts';
import { World } from '../../../sandbox/world.ts';
import { Transfers } from '../card/transfer/transfers';
import { ParseMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import { testOperator } from '../core/http/test-operator';
import { stepMs, UnreliableNetwork } from '../core/http/unreliable-network';
import { C_User } from '../core/models/user';
import { BalancesService } from '../core/balances.service';
import { AmountDialogs } from './amount-dialogs';
import type { AmountEntry } from './amount-entry';
import { Attempts, type Ends } from './attempts';
import type { DepositMethod } from './deposits/deposit-methods';
import { Deposits } from './deposits/deposits';
import { PendingWithdrawals } from './history/pending-withdrawals';
import { tileKinds } from './withdrawals/withdrawal-kinds';
import { Withdrawals } from './withdrawals/withdrawals';

/** To look at a walk that failed, set `first` to its seed and `walks` to 1. */
const first = 1;
const walks = 300;
const steps = 30;

const start = Date.parse('2027-03-10T18:00:00Z');
const licences = ['nacional', 'mexico', 'colombia', 'panama'];

/** What the customer has confirmed last, and how far it has come. */
interface Confirmed {
  readonly amount: number;
  readonly account: string;
  sent: boolean;
}

/** Requests that move money, as opposed to those that only ask. */
const moves =
  /(Create(Online|HalCash|Paypal)?(Payment|Charge|Deposit|Teleingreso)|charges\/create|muchbetter\/(charge|deposits)|Get(EpgPaymentCard|EpgWidthDrawCard|PaySafeCard|AstropayOxxo|PayUDeposit|BBVAMexdeposit|PayValidaPaymentCash|APM\w+)|getEpgBizum|skrill\/deposit|tpaga\/deposit|directa\/withdrawals|AddBalance(To|From)Card)/i;

/** A customer who pays in and takes out, in a hurry and over a bad network. */
class Walk {
  readonly random: Random;
  readonly #world: World;
  readonly #visitor: Visitor;
  readonly #network: UnreliableNetwork;
  readonly #taken: string[] = [];
  readonly #shown = new Set<string>();
  #confirmed?: Confirmed;
  /** Waits for the customer's answer. */
  #question?: (accepts: boolean) => void;
  #method?: { entry: AmountEntry; press(amount: number, confirm: () => void): unknown };
  #failure = '';
  /** The payment that waits for the customer's word at PayPal. */
  #atPaypal?: string;

  constructor(readonly seed: number) {
    this.random = new Random(seed);
    this.#network = new UnreliableNetwork(this.random);
    vi.clearAllTimers();
    vi.setSystemTime(start);
    const licence = this.random.pick(licences);
    this.#world = new World({ licence, now: start, elapsed: () => Date.now() - start });
    this.#visitor = new Visitor(this.#world);
    TestBed.resetTestingModule();
    const boot = { TRANSAPI_CRUDoverTransactions: this.random.pick([true, false]) };
    testOperator(this.#visitor, boot, (answer, url) => {
      const watched = new Observable<HttpResponse<string>>((receiver) => {
        if (moves.test(url) && !/CheckCreate/i.test(url)) this.#arrives(url);
        return answer.subscribe(receiver);
      });
      return this.#network.send(watched, url);
    });
    const ask = () =>
      new Promise<boolean>((answer) => {
        this.#question = (accepts) => {
          this.#question = undefined;
          answer(accepts);
        };
      });
    const amountDialogs: Partial<AmountDialogs> = {
      showAlertChargeWithTaxes: ask,
      showAlertTransferWithTaxes: (amount, tax) => {
        if (Number(amount) + Number(tax) !== this.#confirmed?.amount)
          this.#fail(`asks about ${amount} and ${tax}`);
        return ask();
      },
      showAlertCancelPayment: async () => undefined,
    };
    const questions: Partial<Prompts> = {
      confirm: async ({ header, message }) => {
        // All of the money, by one code.
        if (header === 'confirm') return ask();
        // A refusal, which may lead to where it can be put right, or a message.
        if (header !== 'TolvanCardconfir') return false;
        const { amount = 0, account } = this.#confirmed ?? {};
        const direction = account === 'ToCard' ? 'TolvanCardtransfer03' : 'TolvanCardtransfer04';
        if (!message.endsWith(`;${TestBed.inject(ParseMoney).transform(amount)} ${direction}`))
          this.#fail(`asks "${message}"`);
        return ask();
      },
      inform: async () => undefined,
      text: (key) => key,
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: AmountDialogs, useValue: amountDialogs },
        { provide: Prompts, useValue: questions },
      ],
    });
    this.login();
  }

  get #isLogged(): boolean {
    return TestBed.inject(GlobalVars).user.logged;
  }

  get #customer() {
    return this.#world.customer('lucia')!;
  }

  async run(): Promise<void> {
    for (let step = 0; step < steps; step += 1) {
      // By the next login, what was sent before it has arrived.
      if (!this.#isLogged && !this.#network.pending) this.login();
      const [name, , act] = this.random.pick(chances);
      this.#taken.push(name);
      void act(this);
      await this.pass(this.random.pick([0, 0, stepMs, stepMs, 1500, 7000]));
    }
    this.#network.isUnreliable = false;
    this.answer(false);
    await this.pass(30_000);
    const { user } = TestBed.inject(GlobalVars);
    if (this.#isLogged && user.balance !== this.#customer.balance)
      this.#fail(`shows a balance of ${user.balance} in place of ${this.#customer.balance}`);
    const onCard = user.tolvanCard.balance;
    if (onCard !== undefined && onCard !== this.#customer.card!.balance)
      this.#fail(`shows ${onCard} on the card in place of ${this.#customer.card!.balance}`);
    await this.pass(0);
  }

  async chooseDeposit(): Promise<void> {
    const deposits = TestBed.inject(Deposits);
    const methods = await firstValueFrom(deposits.methods()).catch((): DepositMethod[] => []);
    const online = methods.filter(({ start: canStart, instead }) => canStart ?? instead === 'paypal');
    const method = this.random.pick(online);
    if (!method) return;
    this.#method = {
      entry: deposits.amountFor(method),
      press: (amount, confirm) => {
        confirm();
        if (method.start)
          return deposits.start(method, { amount, documentNumber: this.#account() }, this.#ends());
        const ends = this.#ends();
        return deposits.createPaypal(amount, {
          ...ends,
          accepted: (id) => {
            this.#atPaypal = id;
            ends.accepted({});
          },
        });
      },
    };
  }

  async chooseWithdrawal(): Promise<void> {
    const withdrawals = TestBed.inject(Withdrawals);
    const offered = await firstValueFrom(withdrawals.methods()).catch(() => undefined);
    if (!offered) return;
    const listed = this.random.pick([...offered.methods]);
    // The page with the tiles has ways of its own.
    const method = this.random.pick([listed, { ...listed, ...this.random.pick(Object.values(tileKinds)) }]);
    this.#method = {
      entry: withdrawals.amountFor(method),
      press: (amount, confirm) => {
        confirm();
        const account = this.#account();
        return withdrawals.send(method, { amount, account, tlf: account }, this.#ends());
      },
    };
  }

  enter(): void {
    const { entry } = this.#method ?? {};
    const amount = this.random.pick([10, 20, 20.5, 40, 100, 400, 60_000, 9_999_999]);
    const ways = [
      () => entry?.choose(amount),
      () => entry?.step(this.random.pick(['add', 'subtract'])),
      () => entry?.type(String(amount)),
      () => entry?.leave(),
      () => entry?.enter(amount),
      () => entry?.enter(),
    ];
    this.random.pick(ways)();
  }

  press(): void {
    if (!this.#method || !this.#isLogged) return;
    const { entry, press } = this.#method;
    const seen = entry.shown();
    const pressed = entry.confirm();
    if (!pressed || !('amount' in pressed)) return;
    if (Number(seen) !== pressed.amount) this.#fail(`shows ${seen} and takes ${pressed.amount}`);
    press(pressed.amount, () => {
      // While one attempt is under way, presses count for nothing.
      if (TestBed.inject(Attempts).busy()) return;
      this.#confirmed ??= { amount: pressed.amount, account: this.#account(), sent: false };
    });
  }

  answer(accepts = this.random.pick([true, true, false])): void {
    if (!this.#question) return;
    if (!accepts) this.#confirmed = undefined;
    this.#question(accepts);
  }

  /** Between the account and the loyalty card. */
  async transfer(): Promise<void> {
    if (!this.#isLogged) return;
    const isBusy = TestBed.inject(Attempts).busy();
    const toCard = this.random.pick([true, false]);
    const confirmed = {
      amount: this.random.pick([5, 12.5, 40]),
      account: toCard ? 'ToCard' : 'FromCard',
      sent: false,
    };
    if (!isBusy) this.#confirmed = confirmed;
    await TestBed.inject(Transfers).send({ toCard, amount: confirmed.amount, pin: '1234' }, () => undefined);
    if (this.#confirmed === confirmed) this.#confirmed = undefined;
  }

  /** Some Mexicans get a code for all that they have. */
  async openShopCode(): Promise<void> {
    if (!this.#isLogged || TestBed.inject(Attempts).busy()) return;
    TestBed.inject(GlobalVars).features.MexCobLocalEnabled = true;
    const confirmed = { amount: this.#customer.balance, account: '', sent: false };
    this.#confirmed = confirmed;
    await TestBed.inject(Withdrawals).openShopCode({ accepted: () => undefined, refused: () => undefined });
    if (this.#confirmed === confirmed) this.#confirmed = undefined;
  }

  async cancelPending(): Promise<void> {
    const pending = TestBed.inject(PendingWithdrawals);
    const rows = await firstValueFrom(pending.list()).catch(() => []);
    if (rows.length && !this.#confirmed && this.#isLogged) await pending.cancel(this.random.pick(rows));
  }

  /** The provider tells the application, which asks for the balance then. */
  payAtProvider(): void {
    const open = this.#customer.movements.find(
      ({ kind, state }) => kind === 'deposit' && state === 'Pendiente',
    );
    if (!open) return;
    this.#visitor.call('POST', `/provider/${open.id}/pay`);
    TestBed.inject(BalancesService).followPayment();
  }

  agreeAtPaypal(): void {
    const paymentID = this.#atPaypal;
    this.#atPaypal = undefined;
    if (!paymentID || !this.#isLogged) return;
    const ends = { accepted: () => undefined, refused: () => undefined };
    void TestBed.inject(Deposits).finishPaypal({ paymentID, payerID: 'demo' }, ends);
  }

  refuseNext(): void {
    this.#world.refusals = [this.random.pick([0, 174, 2212, 2405, 171])];
  }

  logout(): void {
    this.#visitor.get('account/logOff');
    TestBed.inject(GlobalVars).user = new C_User(false);
    // What the next customer answers is a question of his own.
    this.#question = undefined;
    this.#confirmed = undefined;
  }

  login(): void {
    this.#visitor.login();
    const user = Object.assign(new C_User(true), { username: 'lucia', balance: this.#customer.balance });
    TestBed.inject(GlobalVars).user = user;
  }

  async pass(time: number): Promise<void> {
    for (let left = time; left >= 0; left -= stepMs) {
      for (let turn = 0; turn < 30; turn += 1) await undefined;
      if (this.#failure) throw new Error(`${this.#failure}; seed ${this.seed}: ${this.#taken.join(', ')}`);
      if (left) vi.advanceTimersByTime(Math.min(left, stepMs));
    }
  }

  /** A different account for each attempt, which is a Spanish mobile number as well. */
  #account(): string {
    return String(600_000_000 + this.#taken.length);
  }

  #ends(): Ends<unknown> {
    const told = () => (this.#confirmed = undefined);
    return {
      accepted: (result) => {
        const { transactionId } = Object(result) as { transactionId?: string };
        if (!this.#confirmed?.sent) this.#fail('shows the result of nothing');
        if (transactionId && this.#shown.has(transactionId)) this.#fail('shows a result twice');
        if (transactionId) this.#shown.add(transactionId);
        told();
      },
      refused: told,
      unanswered: told,
    };
  }

  /** A request that moves money has reached the operator. */
  #arrives(url: string): void {
    const confirmed = this.#confirmed;
    // The customer has logged out since.
    if (!confirmed) return;
    if (confirmed.sent) return this.#fail(`sends twice: ${url}`);
    confirmed.sent = true;
    const query = new URLSearchParams(url.split('?')[1]);
    const amount = ['amount', 'amt', 'cantidad', 'amounts'].map((name) => query.get(name)).find(Boolean);
    const inPath = /\/([\d.]+)\/?$/.exec(url.split('?')[0])?.[1];
    const sent = amount ?? inPath;
    if (sent && Number(sent) !== confirmed.amount)
      this.#fail(`sends ${sent} in place of ${confirmed.amount}`);
    const account =
      /AddBalance(\w+)/.exec(url)?.[1] ??
      query.get('account') ??
      query.get('phonenumber') ??
      query.get('userDocument');
    if (account && account !== confirmed.account)
      this.#fail(`sends it to ${account} in place of ${confirmed.account}`);
  }

  #fail(failure: string): void {
    this.#failure ||= failure;
  }
}

/** Everything that a customer can do with his money, and how often compared with the rest. */
const actions: [name: string, often: number, act: (walk: Walk) => unknown][] = [
  ['choose a deposit', 2, (walk) => walk.chooseDeposit()],
  ['choose a withdrawal', 3, (walk) => walk.chooseWithdrawal()],
  ['enter an amount', 6, (walk) => walk.enter()],
  ['press', 8, (walk) => walk.press()],
  [
    'press twice',
    3,
    (walk) => {
      walk.press();
      walk.press();
    },
  ],
  ['answer', 5, (walk) => walk.answer()],
  ['move money to or from the card', 3, (walk) => walk.transfer()],
  ['look for a code', 2, (walk) => walk.openShopCode()],
  ['cancel', 2, (walk) => walk.cancelPending()],
  ['pay at the provider', 2, (walk) => walk.payAtProvider()],
  ['agree at PayPal', 2, (walk) => walk.agreeAtPaypal()],
  ['be refused', 1, (walk) => walk.refuseNext()],
  ['log out', 1, (walk) => walk.logout()],
];
const chances = actions.flatMap((action) => Array.from({ length: action[1] }, () => action));

describe('the cashier', () => {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  });
  afterEach(() => vi.useRealTimers());

  it('moves what the customer saw when he pressed, once, and shows what came of it', async () => {
    for (let seed = first; seed < first + walks; seed += 1) await new Walk(seed).run();
  });
});
