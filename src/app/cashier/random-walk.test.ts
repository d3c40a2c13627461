/*
 * Plays a customer who acts at random in the cashier, against a simulated operator and an
 * unreliable network, and fails if a payment is sent twice, with a wrong amount or to a wrong
 * account, or if its result is shown wrongly. A confirmed payment is remembered, marked requests
 * are compared with it as they reach the operator, and the handlers forget it at its outcome.
 * Checks only record the first failure, which `pass` throws while it moves the fake clock. Random
 * choices come from one seeded generator, so that a seed repeats its walk.
 */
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
import { requestOf } from '../core/http/server-request';
import { stepMs, UnreliableNetwork } from '../core/http/unreliable-network';
import { C_User } from '../core/models/user';
import { BalancesService } from '../core/balances.service';
import { AmountDialogs } from './amount-dialogs';
import type { AmountEntry } from './amount-entry';
import { Attempts, type AttemptHandlers } from './attempts';
import type { DepositMethod } from './deposits/deposit-methods';
import { Deposits } from './deposits/deposits';
import { PendingWithdrawals } from './history/pending-withdrawals';
import { tileKinds } from './withdrawals/withdrawal-kinds';
import { Withdrawals } from './withdrawals/withdrawals';

/** To debug a failed walk, set `firstSeed` to its seed and `walkCount` to 1. */
const firstSeed = 1;
const walkCount = 300;
const steps = 30;

const start = Date.parse('2027-03-10T18:00:00Z');
const licences = ['nacional', 'mexico', 'colombia', 'panama'];

/** The payment that the customer has confirmed, and whether its request has reached the operator. */
interface Confirmed {
  readonly amount: number;
  /**
   * A number from `#account` for deposits and withdrawals, 'ToCard' or 'FromCard' for the loyalty
   * card. It is empty for a shop code, whose request must then name no account.
   */
  readonly account: string;
  /**
   * Set when the request arrives. A second arrival fails the walk, and so does a success that is
   * shown before the first.
   */
  sent: boolean;
}

/** A query parameter that marks payment requests. */
const marker = 'isPayment';

/** A customer who makes random deposits, withdrawals and transfers over an unreliable network. */
class Walk {
  /**
   * The network draws from this generator, too, so an added or removed draw changes everything
   * that follows for the same seed.
   */
  readonly random: Random;
  readonly #world: World;
  readonly #visitor: Visitor;
  readonly #network: UnreliableNetwork;
  /** The names of the actions so far. */
  readonly #log: string[] = [];
  /**
   * Kept for the whole walk, so that an old result is also noticed when it is shown for a later
   * payment.
   */
  readonly #shownTransactions = new Set<string>();
  /**
   * While this is undefined, `#checkPayment` lets marked requests pass without a comparison.
   */
  #confirmed?: Confirmed;
  /** Closes the open dialog with the customer's answer. */
  #closeDialog?: (accepts: boolean) => void;
  /**
   * The method chosen last. `send` must call `confirm` before it starts the attempt, because
   * `confirm` does nothing once an attempt is in progress.
   */
  #method?: { entry: AmountEntry; send(amount: number, confirm: () => void): unknown };
  #failure = '';
  /** The id of the payment that the customer has not approved at PayPal yet. */
  #paypalPayment?: string;

  constructor(readonly seed: number) {
    this.random = new Random(seed);
    this.#network = new UnreliableNetwork(this.random);
    // The walks share one fake clock, so timers left by the previous walk would fire during this
    // one.
    vi.clearAllTimers();
    vi.setSystemTime(start);
    const licence = this.random.pick(licences);
    // The operator's time follows the fake clock and moves only when `pass` advances it.
    this.#world = new World({ licence, now: start, elapsed: () => Date.now() - start });
    this.#visitor = new Visitor(this.#world);
    // All walks run within a single test, so the services of the previous walk have to be dropped
    // here.
    TestBed.resetTestingModule();
    const boot = { TRANSAPI_CRUDoverTransactions: this.random.pick([true, false]) };
    testOperator(this.#visitor, boot, (reply, url) => {
      // The check waits for the subscription, so `sent` stays false for as long as the network
      // holds a request back.
      const observed = new Observable<HttpResponse<string>>((receiver) => {
        if (url.includes(marker)) this.#checkPayment(url);
        return reply.subscribe(receiver);
      });
      return this.#network.send(observed, url);
    });
    const openDialog = () =>
      new Promise<boolean>((answer) => {
        // Forgets itself with the first answer, so that later answers do nothing until another
        // dialog opens.
        this.#closeDialog = (accepts) => {
          this.#closeDialog = undefined;
          answer(accepts);
        };
      });
    const amountDialogs: Partial<AmountDialogs> = {
      showAlertChargeWithTaxes: openDialog,
      // The two parts must add up to the confirmed amount: for 40, an amount of 36 needs taxes of
      // 4.
      showAlertTransferWithTaxes: (amount, tax) => {
        if (Number(amount) + Number(tax) !== this.#confirmed?.amount)
          this.#fail(`shows the amount ${amount} with taxes of ${tax}`);
        return openDialog();
      },
      showAlertCancelPayment: async () => undefined,
    };
    const prompts: Partial<Prompts> = {
      confirm: async ({ header, messageText }) => {
        // A code for the whole balance.
        if (header === 'confirm') return openDialog();
        // Refusals and messages are closed at once.
        if (header !== 'TolvanCardconfir') return false;
        // Translations are replaced by their keys, so the message for a transfer to the card must
        // end with the formatted amount and 'TolvanCardtransfer03'. With no confirmed payment, the
        // amount 0 is expected.
        const { amount = 0, account } = this.#confirmed ?? {};
        const direction = account === 'ToCard' ? 'TolvanCardtransfer03' : 'TolvanCardtransfer04';
        if (!messageText?.endsWith(`;${TestBed.inject(ParseMoney).transform(amount)} ${direction}`))
          this.#fail(`shows "${messageText}"`);
        return openDialog();
      },
      inform: async () => undefined,
      text: (key) => key,
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: AmountDialogs, useValue: amountDialogs },
        { provide: Prompts, useValue: prompts },
      ],
    });
    // Has to follow the configuration of the module, since the first `inject` fixes the providers.
    this.#markPayments();
    this.login();
  }

  /** Lets the network recognise the requests that `Attempts` sends to make a payment. */
  #markPayments(): void {
    // Replaces `run` on the shared instance. Requests that don't pass through it carry no marker
    // and are not checked.
    const attempts = TestBed.inject(Attempts);
    const run = attempts.run.bind(attempts);
    attempts.run = (attempt, handlers) => {
      const request: typeof attempt.request = (state) => {
        const { query, ...others } = requestOf(attempt.request, state);
        return { ...others, query: { ...query, [marker]: true } };
      };
      return run({ ...attempt, request }, handlers);
    };
  }

  /**
   * Read afresh each time, because login and logout replace the user object.
   */
  get #isLogged(): boolean {
    return TestBed.inject(GlobalVars).user.logged;
  }

  get #customer() {
    return this.#world.customer('lucia')!;
  }

  async run(): Promise<void> {
    for (let step = 0; step < steps; step += 1) {
      // Logs in only when all earlier requests have arrived.
      if (!this.#isLogged && !this.#network.pending) this.login();
      const [name, , act] = this.random.pick(weightedActions);
      // Logged before the action runs, since `#account` counts the entries: the first action gets
      // 600000001.
      this.#log.push(name);
      // Not awaited: the action may wait for a dialog that only a later step answers, so awaiting
      // it here could block the walk.
      void act(this);
      // Two of the six pauses are 0, which lets the next action overlap with requests that are
      // still open.
      await this.pass(this.random.pick([0, 0, stepMs, stepMs, 1500, 7000]));
    }
    // Makes the network reliable, declines an open dialog and gives outstanding work 30 seconds to
    // finish. Only then must the balances agree with the operator's.
    this.#network.isUnreliable = false;
    this.answer(false);
    await this.pass(30_000);
    const { user } = TestBed.inject(GlobalVars);
    if (this.#isLogged && user.balance !== this.#customer.balance)
      this.#fail(`shows a balance of ${user.balance} in place of ${this.#customer.balance}`);
    const onCard = user.tolvanCard.balance;
    if (onCard !== undefined && onCard !== this.#customer.card!.balance)
      this.#fail(`shows ${onCard} on the card in place of ${this.#customer.card!.balance}`);
    // The two checks above only record a failure, and this call throws it.
    await this.pass(0);
  }

  async chooseDeposit(): Promise<void> {
    const deposits = TestBed.inject(Deposits);
    const methods = await firstValueFrom(deposits.methods()).catch((): DepositMethod[] => []);
    // Keeps the methods that `send` below can handle: those with a `start` and PayPal.
    const online = methods.filter((method) => method.start ?? method.customFlow === 'paypal');
    const method = this.random.pick(online);
    if (!method) return;
    this.#method = {
      entry: deposits.amountFor(method),
      send: (amount, confirm) => {
        confirm();
        if (method.start)
          return deposits.start(method, { amount, documentNumber: this.#account() }, this.#handlers());
        const handlers = this.#handlers();
        return deposits.createPaypal(amount, {
          ...handlers,
          // Keeps the id for a later approval. The empty result has no transaction id, so it is
          // not checked for repetition.
          accepted: (id) => {
            this.#paypalPayment = id;
            handlers.accepted({});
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
    // The older page, with tiles, has other methods.
    const method = this.random.pick([listed, { ...listed, ...this.random.pick(Object.values(tileKinds)) }]);
    this.#method = {
      entry: withdrawals.amountFor(method),
      send: (amount, confirm) => {
        confirm();
        const account = this.#account();
        // The same number goes into both fields, so the check works whichever of them the request
        // carries.
        return withdrawals.send(method, { amount, account, tlf: account }, this.#handlers());
      },
    };
  }

  enter(): void {
    const { entry } = this.#method ?? {};
    const amount = this.random.pick([10, 20, 20.5, 40, 100, 400, 60_000, 9_999_999]);
    // Functions, so that only the one picked below runs. Without a chosen method, none has an
    // effect.
    const inputs = [
      () => entry?.choose(amount),
      () => entry?.step(this.random.pick(['add', 'subtract'])),
      () => entry?.setKeypadText(String(amount)),
      () => entry?.closeKeypad(),
      () => entry?.enter(amount),
      () => entry?.enter(),
    ];
    this.random.pick(inputs)();
  }

  click(): void {
    if (!this.#method || !this.#isLogged) return;
    const { entry, send } = this.#method;
    // Read before `confirm`, so that the comparison uses what the customer saw at the click.
    const shown = entry.shownText();
    const confirmed = entry.confirm();
    if (!confirmed || !('amount' in confirmed)) return;
    if (Number(shown) !== confirmed.amount) this.#fail(`shows ${shown} and confirms ${confirmed.amount}`);
    send(confirmed.amount, () => {
      // Clicks are ignored while an attempt is in progress.
      if (TestBed.inject(Attempts).busy()) return;
      // An earlier payment stays in place. Replacing it would reset `sent` and hide a second
      // request.
      this.#confirmed ??= { amount: confirmed.amount, account: this.#account(), sent: false };
    });
  }

  answer(accepts = this.random.pick([true, true, false])): void {
    if (!this.#closeDialog) return;
    if (!accepts) this.#confirmed = undefined;
    this.#closeDialog(accepts);
  }

  /** Moves money between the account and the loyalty card. */
  async transfer(): Promise<void> {
    if (!this.#isLogged) return;
    // During another attempt, that attempt's payment must stay the expected one, so this transfer
    // isn't recorded.
    const isBusy = TestBed.inject(Attempts).busy();
    const toCard = this.random.pick([true, false]);
    const confirmed = {
      amount: this.random.pick([5, 12.5, 40]),
      account: toCard ? 'ToCard' : 'FromCard',
      sent: false,
    };
    if (!isBusy) this.#confirmed = confirmed;
    await TestBed.inject(Transfers).send({ toCard, amount: confirmed.amount, pin: '1234' }, () => undefined);
    // Compares the object itself, because a logout and a newer payment may have come in between,
    // and the newer one must be kept.
    if (this.#confirmed === confirmed) this.#confirmed = undefined;
  }

  /** In Mexico this creates a code for the whole balance. */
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
    // Tested after the list has arrived, since a payment may have been confirmed meanwhile. The
    // request to cancel would then be compared with that payment.
    if (rows.length && !this.#confirmed && this.#isLogged) await pending.cancel(this.random.pick(rows));
  }

  /** The provider reports a payment to the application, which reloads the balance then. */
  payAtProvider(): void {
    const open = this.#customer.movements.find(
      ({ kind, state }) => kind === 'deposit' && state === 'Pendiente',
    );
    if (!open) return;
    // Goes straight to the operator, without the unreliable network.
    this.#visitor.call('POST', `/provider/${open.id}/pay`);
    TestBed.inject(BalancesService).refreshAfterPayment();
  }

  approveAtPaypal(): void {
    const paymentID = this.#paypalPayment;
    // Cleared before the request, so that each payment is approved at most once, whatever the
    // outcome.
    this.#paypalPayment = undefined;
    if (!paymentID || !this.#isLogged) return;
    const handlers = { accepted: () => undefined, refused: () => undefined };
    void TestBed.inject(Deposits).finishPaypal({ paymentID, payerID: 'demo' }, handlers);
  }

  refuseNext(): void {
    // Replaces the list, so refusals that were not used yet don't pile up.
    this.#world.refusals = [this.random.pick([0, 174, 2212, 2405, 171])];
  }

  logout(): void {
    this.#visitor.get('account/logOff');
    TestBed.inject(GlobalVars).user = new C_User(false);
    // The next customer must not answer this customer's dialog.
    this.#closeDialog = undefined;
    this.#confirmed = undefined;
  }

  login(): void {
    this.#visitor.login();
    // Starts with the operator's current balance, which earlier payments may have changed.
    const user = Object.assign(new C_User(true), { username: 'lucia', balance: this.#customer.balance });
    TestBed.inject(GlobalVars).user = user;
  }

  async pass(time: number): Promise<void> {
    // A time of 0 still makes one round, which settles promises without moving the clock. Longer
    // times advance in steps, with promises settled before each.
    for (let remainingMs = time; remainingMs >= 0; remainingMs -= stepMs) {
      // Each `await` lets queued promise callbacks run, and the repetition lets chains of them
      // progress.
      for (let turn = 0; turn < 30; turn += 1) await undefined;
      if (this.#failure) throw new Error(`${this.#failure}; seed ${this.seed}: ${this.#log.join(', ')}`);
      if (remainingMs) vi.advanceTimersByTime(Math.min(remainingMs, stepMs));
    }
  }

  /** A different account for each attempt. It is also a valid Spanish mobile number. */
  #account(): string {
    // A walk of 30 steps ends at 600000030. The confirmed account and the one sent agree because
    // both are made within the same action, before the log grows.
    return String(600_000_000 + this.#log.length);
  }

  #handlers(): AttemptHandlers<unknown> {
    const finish = () => (this.#confirmed = undefined);
    return {
      accepted: (result) => {
        // `Object` turns null or undefined into an empty object, so a result without data has no
        // transaction id.
        const { transactionId } = Object(result) as { transactionId?: string };
        if (!this.#confirmed?.sent) this.#fail('shows a result without a request');
        if (transactionId && this.#shownTransactions.has(transactionId)) this.#fail('shows a result twice');
        if (transactionId) this.#shownTransactions.add(transactionId);
        finish();
      },
      refused: finish,
      unanswered: finish,
    };
  }

  /** Compares a payment that has reached the operator with the confirmed one. */
  #checkPayment(url: string): void {
    const confirmed = this.#confirmed;
    // The customer has logged out, or cancels a withdrawal.
    if (!confirmed) return;
    if (confirmed.sent) return this.#fail(`sends twice: ${url}`);
    confirmed.sent = true;
    const query = new URLSearchParams(url.split('?')[1]);
    // Takes the first name that has a value. `find(Boolean)` skips missing and empty parameters.
    const amount = ['amount', 'amt', 'cantidad', 'amounts'].map((name) => query.get(name)).find(Boolean);
    // Used when the query has no amount: a path that ends in '/25.5' or '/25.5/' gives '25.5'.
    const inPath = /\/([\d.]+)\/?$/.exec(url.split('?')[0])?.[1];
    const sent = amount ?? inPath;
    // Compared as numbers, so '20.50' equals 20.5. A request that shows no amount is not compared.
    if (sent && Number(sent) !== confirmed.amount)
      this.#fail(`sends ${sent} in place of ${confirmed.amount}`);
    // For the card, the path names the direction: 'AddBalanceToCard' gives 'ToCard'.
    const account =
      /AddBalance(\w+)/.exec(url)?.[1] ??
      query.get('account') ??
      query.get('phonenumber') ??
      query.get('userDocument');
    if (account && account !== confirmed.account)
      this.#fail(`sends the money to ${account} in place of ${confirmed.account}`);
  }

  #fail(failure: string): void {
    // Keeps the first failure, as later ones may only be its consequences.
    this.#failure ||= failure;
  }
}

/** All actions of the customer. Those with a higher weight are chosen more often. */
const actions: [name: string, weight: number, act: (walk: Walk) => unknown][] = [
  ['choose a deposit', 2, (walk) => walk.chooseDeposit()],
  ['choose a withdrawal', 3, (walk) => walk.chooseWithdrawal()],
  ['enter an amount', 6, (walk) => walk.enter()],
  ['click', 8, (walk) => walk.click()],
  [
    'click twice',
    3,
    (walk) => {
      // Both clicks happen in one task, so no reply or timer can come between them.
      walk.click();
      walk.click();
    },
  ],
  ['answer', 5, (walk) => walk.answer()],
  ['move money to or from the card', 3, (walk) => walk.transfer()],
  ['open the shop code', 2, (walk) => walk.openShopCode()],
  ['cancel', 2, (walk) => walk.cancelPending()],
  ['pay at the provider', 2, (walk) => walk.payAtProvider()],
  ['approve at PayPal', 2, (walk) => walk.approveAtPaypal()],
  ['refuse the next request', 1, (walk) => walk.refuseNext()],
  ['log out', 1, (walk) => walk.logout()],
];
/**
 * Repeats each action by its weight. The weights add up to 40, so a single click is chosen in 8 of
 * 40 cases and a logout in 1 of 40.
 */
const weightedActions = actions.flatMap((action) => Array.from({ length: action[1] }, () => action));

describe('the cashier', () => {
  beforeEach(() => {
    // Promises are not faked, because `pass` relies on them to let the application proceed.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  });
  afterEach(() => vi.useRealTimers());

  it('sends each confirmed payment once, with the amount on the screen, and shows its result', async () => {
    // One after the other, since the walks share the clock and the testing module.
    for (let seed = firstSeed; seed < firstSeed + walkCount; seed += 1) await new Walk(seed).run();
  });
});
