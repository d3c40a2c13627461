/*
 * Runs payments from the cashier services against a simulated server, and checks which dialogs
 * appear, which handler is called and what balance remains. customer() sets up the server's world,
 * the stubbed dialogs and a logged-in user, and has to run before a service is injected.
 * withdraw() then sends one withdrawal and reduces the handler call to a plain outcome. Two
 * balances exist, the server's in the world and the displayed one in GlobalVars, and many cases
 * turn on when the second catches up with the first.
 */
import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, noop, of, switchMap, throwError } from 'rxjs';
import { Visitor } from '../../../sandbox/testing.ts';
import { World } from '../../../sandbox/world.ts';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import { testOperator } from '../core/http/test-operator';
import { C_User } from '../core/models/user';
import { AmountDialogs } from './amount-dialogs';
import type { AttemptHandlers } from './attempts';
import { Deposits } from './deposits/deposits';
import { PendingWithdrawals } from './history/pending-withdrawals';
import { tileKinds } from './withdrawals/withdrawal-kinds';
import { Withdrawals } from './withdrawals/withdrawals';

/**
 * The hook that can replace a server reply, given the reply and its URL.
 */
type Network = Parameters<typeof testOperator>[2];
/**
 * Stays undefined when neither handler was called, for instance after the customer declined or
 * when no reply arrived.
 */
type Outcome = Record<string, unknown> | undefined;

/** Logs a customer in, who answers every dialog with `accepts`. Lists the dialogs that were shown. */
function customer(licence = 'nacional', accepts = true, boot = {}, network?: Network) {
  // A fixed clock and zero elapsed time keep the simulated server's behaviour repeatable.
  const world = new World({ licence, now: '2027-03-10T18:00:00Z', elapsed: () => 0 });
  const visitor = testOperator(new Visitor(world), boot, network);
  visitor.login();
  const dialogs: unknown[][] = [];
  const amountDialogs: Partial<AmountDialogs> = {
    showAlertChargeWithTaxes: async (amount, tax) => {
      dialogs.push(['taxes', amount, tax]);
      return accepts;
    },
    showAlertCancelPayment: async (amount) => void dialogs.push(['cancelled', amount]),
  };
  const prompts: Partial<Prompts> = {
    confirm: async ({ message, messageText = message, cancel }) => {
      // A dialog with a cancel button is recorded as a question, one without it as the explanation
      // of a refusal.
      dialogs.push(cancel ? ['sure'] : ['refused', messageText]);
      return accepts;
    },
    inform: async (_title, text) => void dialogs.push(['message', text]),
    // Returns the key itself, so expectations name text keys and don't depend on translations.
    text: (key) => key,
  };
  // Has to come before the first inject, after which TestBed accepts no more providers.
  TestBed.configureTestingModule({
    providers: [
      { provide: AmountDialogs, useValue: amountDialogs },
      { provide: Prompts, useValue: prompts },
    ],
  });
  const globalVars = TestBed.inject(GlobalVars);
  const { balance } = world.customer('lucia')!;
  // The balance is copied at this moment. Later changes in the world reach this user only when the
  // code under test reloads the balance.
  globalVars.user = Object.assign(new C_User(true), { username: 'lucia', balance });
  return { world, visitor, dialogs, globalVars };
}

async function withdraw(name: string, amount: number): Promise<Outcome> {
  const withdrawals = TestBed.inject(Withdrawals);
  const { methods } = await firstValueFrom(withdrawals.methods());
  let outcome: Outcome;
  const handlers: AttemptHandlers<object> = {
    accepted: (result) => (outcome = { ...result }),
    refused: (refusal, stage) =>
      (outcome = { code: refusal.code, text: refusal.text, action: refusal.action, stage }),
  };
  const method = methods.find((one) => one.className === name)!;
  // Resolves after the called handler has settled, so the outcome is final when it is returned.
  await withdrawals.send(method, { amount, account: 'ES21 1465' }, handlers);
  return outcome;
}

it('asks for confirmation when taxes are withheld, and sends nothing when the customer declines', async () => {
  const declined = customer('mexico', false);
  expect(await withdraw('LocalWithDrawal', 1000)).toBeUndefined();
  // Of 1000, 10 is withheld and 990 paid out. Declining ends the attempt between check and
  // request, so no handler runs and the server's balance stays at 2500.
  expect([declined.dialogs, declined.world.customer('lucia')!.balance]).toEqual([[['taxes', 990, 10]], 2500]);
  // Discards the injector, so the next customer gets new service instances with no state from the
  // attempt before.
  TestBed.resetTestingModule();
  const accepted = customer('mexico');
  expect(await withdraw('LocalWithDrawal', 1000)).toMatchObject({ amount: 1000, netAmount: 990 });
  // The full amount leaves the balance, taxes included: 2500 - 1000 = 1500.
  expect(accepted.globalVars.user.balance).toBe(1500);
  TestBed.resetTestingModule();
  const untaxed = customer('colombia');
  await withdraw('LocalWithDrawal', 100_000);
  expect([untaxed.dialogs, untaxed.globalVars.user.balance]).toEqual([[], 150_000]);
});

// Codes 174 and 2405 come with something the customer can do about them, the other two don't.
it.each([
  [[174], 'request', 'documents'],
  [[2405], 'request', 'terms'],
  [[171], 'request', undefined],
  [[9999], 'request', undefined],
])('explains the refusal %s, and offers an action against it', async (refusals, stage, action) => {
  const { world, globalVars } = customer();
  // Copied, so that changes to the world's list can't alter the table row, which is read again
  // below.
  world.refusals = [...refusals];
  const ended = await withdraw('BankTransferWithDrawal', 20);
  expect(ended).toMatchObject({ code: refusals[0], stage, action });
  // The code 9999 falls back to a general text, while the others show their number in the message.
  const text = refusals[0] === 9999 ? 'm_menu_noLater' : `(error${refusals[0]})`;
  expect(ended!['text']).toContain(text);
  expect(globalVars.user.balance).toBe(250);
});

it('reloads the balance before it refuses an amount above the known one', async () => {
  const { globalVars } = customer();
  // Puts the displayed balance far below the 250 that the server holds.
  globalVars.user.balance = 5;
  const withdrawals = TestBed.inject(Withdrawals);
  const { methods } = await firstValueFrom(withdrawals.methods());
  const entry = withdrawals.amountFor(
    methods.find(({ className }) => className === 'BankTransferWithDrawal')!,
  );
  const faults: unknown[] = [];
  entry.setKeypadText('200');
  // The amount is judged in the callback, after the reload. Against the old balance of 5, the 200
  // would have been refused.
  entry.afterUpdate('200', () => faults.push(entry.enter('200')));
  // A click right after the input confirms the amount that was entered before it.
  const confirmed = new Promise((resolve) =>
    entry.afterUpdate(entry.shownText(), () => resolve(entry.confirm())),
  );
  expect(await confirmed).toEqual({ amount: 200 });
  await new Promise<void>((resolve) => entry.afterUpdate(300, resolve));
  // The 200 passed without a fault, but 300 exceeds even the reloaded balance of 250.
  expect([...faults, entry.enter(300)]).toEqual([undefined, { key: 'chargeTolvan01' }]);
});

it('updates the balance when it was too low for a withdrawal', async () => {
  const { world, globalVars } = customer('colombia');
  // Lowers the balance on the server after login, so the customer still sees the old one and asks
  // for too much.
  world.customer('lucia')!.balance = 60_000;
  expect(await withdraw('BankTransferWithDrawal', 100_000)).toMatchObject({ code: 173, stage: 'check' });
  // A refusal at the check stage reloads the balance when the attempt moves money. Without that
  // the customer would keep seeing an amount that isn't there.
  expect(globalVars.user.balance).toBe(60_000);
});

it.each([true, false])('cancels a withdrawal, over the transactions API: %s', async (CRUD) => {
  const { dialogs, globalVars, world } = customer('nacional', true, { TRANSAPI_CRUDoverTransactions: CRUD });
  await withdraw('BankTransferWithDrawal', 50);
  const pending = TestBed.inject(PendingWithdrawals);
  const [row] = await firstValueFrom(pending.list());
  await pending.cancel(row);
  // The same row again: the withdrawal is already cancelled, so this call has to end in a refusal
  // and must not pay the 50 back twice.
  await pending.cancel(row);
  expect(dialogs[0]).toEqual(['cancelled', 50]);
  expect(dialogs[1][0]).toBe('refused');
  // 250 - 50 + 50 = 250, and nothing is left in the list of pending withdrawals.
  expect([globalVars.user.balance, await firstValueFrom(pending.list())]).toEqual([250, []]);
  expect(world.customer('lucia')!.balance).toBe(250);
});

// The reply may spell its fields in lower or upper case. Success without an address counts as a
// refusal, since there is no page to open. An error code sent as the string '174' still leads to
// the 'documents' action, and the server's own description is shown.
it.each([
  [{ success: true, url: 'https://pay.example/1' }, { accepted: 'https://pay.example/1' }],
  [{ Success: true, Url: 'https://pay.example/2' }, { accepted: 'https://pay.example/2' }],
  [{ success: true }, { text: 'm_menu_noLater', action: undefined }],
  [
    { success: false, ErrorCode: '174', ErrorDescription: 'Faltan tus documentos.' },
    { text: 'Faltan tus documentos.', action: 'documents' },
  ],
])('opens the provider page, or shows the refusal, for the reply %o', async (json, expected) => {
  // Replaces replies from addresses that contain "Skrill" and passes the others through. The body
  // is JSON text, not a parsed object.
  customer('nacional', true, {}, (reply, url) =>
    /Skrill/.test(url) ? of(new HttpResponse({ body: JSON.stringify(json) })) : reply,
  );
  let ended: object = {};
  await TestBed.inject(Withdrawals).send(
    tileKinds.Skrill,
    { amount: 20 },
    {
      accepted: ({ url }) => (ended = { accepted: url }),
      refused: (refusal) => (ended = { text: refusal.text, action: refusal.action }),
    },
  );
  expect(ended).toEqual(expected);
});

it('finds the unused code of a withdrawal at a shop', async () => {
  const { globalVars } = customer();
  const withdrawals = TestBed.inject(Withdrawals);
  const codes: unknown[] = [];
  // Refusal texts go into the same list as codes, so an unexpected refusal makes the comparison
  // below fail.
  const look = () =>
    withdrawals.openShopCode({
      accepted: (code) => codes.push(code),
      refused: ({ text }) => codes.push(text),
    });
  await look();
  const { transactionId: code } = (await withdraw('LocalWithDrawal', 30))!;
  await look();
  // Before the withdrawal there is no open code, which is accepted as null and not treated as a
  // refusal. Looking for the code costs nothing: the balance is 250 - 30 = 220.
  expect([codes, globalVars.user.balance]).toEqual([[null, { code, amount: 30, withheld: 0 }], 220]);
});

// Each balance stands for one call. Declining takes one call and leaves 2500, accepting takes two
// and leaves 0 after both.
it.each([
  { accepts: false, balances: [2500] },
  { accepts: true, balances: [0, 0] },
])(
  'asks for confirmation before it creates a code for the whole balance: $accepts',
  async ({ accepts, balances }) => {
    const { dialogs, globalVars } = customer('mexico', accepts);
    globalVars.features.MexCobLocalEnabled = true;
    const codes: unknown[] = [];
    const seen: number[] = [];
    for (const _ of balances) {
      await TestBed.inject(Withdrawals).openShopCode({
        accepted: (waiting) => codes.push(waiting?.code),
        refused: ({ text }) => codes.push(text),
      });
      seen.push(globalVars.user.balance);
    }
    // A single question even after two calls, because finding an existing code needs no
    // confirmation.
    expect([seen, dialogs]).toEqual([balances, [['sure']]]);
    // The second call finds the same code.
    expect(new Set(codes).size).toBe(accepts ? 1 : 0);
  },
);

// A broken connection, an empty body and the JSON value null are all treated as a missing reply.
it.each([
  ['lost', () => throwError(() => new HttpErrorResponse({ status: 0 }))],
  ['empty', () => of(new HttpResponse({ body: '' }))],
  ['null', () => of(new HttpResponse({ body: 'null' }))],
])(
  'does not suggest to try again when the withdrawal may have gone through: the reply is %s',
  async (_, lose) => {
    // The reply is replaced only after it has arrived, so the server has carried out the
    // withdrawal although the customer's side can't tell.
    const { dialogs, globalVars } = customer('nacional', true, {}, (reply, url) =>
      url.includes('CreateOnlinePayment') ? reply.pipe(switchMap(lose)) : reply,
    );
    const failures: string[] = [];
    const events = TestBed.inject(Events);
    events.subscribe('user:serverfail', () => failures.push('serverfail'));
    events.subscribe('user:serverfail:soft', () => failures.push('soft'));
    await withdraw('BankTransferWithDrawal', 50);
    // No general failure event is published, since its message could lead the customer to pay
    // twice. The balance is reloaded all the same and shows 250 - 50 = 200.
    expect([failures, globalVars.user.balance]).toEqual([[], 200]);
    expect(dialogs).toEqual([['message', 'paymentUnknown']]);
  },
);

it.each([
  ['while the customer reads the message', true, 0],
  ['after the message', false, 10_000],
])(
  'shows the new balance when the connection breaks, and the server finishes the withdrawal %s',
  async (_when, isReading, delay) => {
    // Fake timers have to be in place before the attempt starts, because the repeated balance
    // refresh is scheduled during it.
    vi.useFakeTimers();
    const steps: string[] = [];
    let finish: () => void = noop;
    const { globalVars } = customer('nacional', true, {}, (reply, url) => {
      if (!url.includes('CreateOnlinePayment')) return reply;
      // The request is held back: the caller gets an error at once, and the server does its work
      // when finish() subscribes to the reply.
      finish = () => void reply.subscribe();
      return throwError(() => new HttpErrorResponse({ status: 0 }));
    });
    // Replaces the stub from customer() so that the server can finish while the message is open.
    vi.spyOn(TestBed.inject(Prompts), 'inform').mockImplementation(async (_title, text) => {
      steps.push(text);
      if (isReading) finish();
    });
    const unexpected = () => steps.push('result');
    await TestBed.inject(Withdrawals).send(
      tileKinds.BankTransfer,
      { amount: 50, account: 'ES21 1465' },
      { accepted: unexpected, refused: unexpected, unanswered: (stage) => steps.push(stage) },
    );
    if (!isReading) finish();
    // With a delay of 0, the refresh right after the message has to find the new balance.
    // Otherwise the money moves after that refresh, and the later ones within 10 seconds have to
    // notice it.
    await vi.advanceTimersByTimeAsync(delay);
    vi.useRealTimers();
    // The message comes first, then the unanswered handler with its stage. Neither accepted nor
    // refused may be called, as they would add 'result'.
    expect([steps, globalVars.user.balance]).toEqual([['paymentUnknown', 'request'], 200]);
  },
);

it('reports the end of the session when the server has no session', async () => {
  const { visitor, dialogs } = customer();
  const ended = vi.fn();
  TestBed.inject(Events).subscribe('user:sessionTimeout', ended);
  // Ends the session on the server directly, so the customer's side still believes it is logged
  // in.
  visitor.get('account/logOff');
  // The event listener doubles as both handlers, so a wrongly called handler would show up as an
  // extra call.
  const handlers = { accepted: ended, refused: ended };
  await TestBed.inject(Withdrawals).send(tileKinds.Skrill, { amount: 20 }, handlers);
  // One event without arguments and no dialog: the attempt adds no message of its own when the
  // session has ended.
  expect([ended.mock.calls, dialogs]).toEqual([[[]], []]);
});

it('finishes a PayPal payment that was approved while another result is shown', async () => {
  const { globalVars } = customer();
  const deposits = TestBed.inject(Deposits);
  let paymentID = '';
  const refused = () => undefined;
  await deposits.createPaypal(20, { accepted: (id) => (paymentID = id), refused });
  const { promise: reading, resolve: read } = Promise.withResolvers<void>();
  const other = TestBed.inject(Withdrawals).send(
    tileKinds.Paypal,
    { amount: 50 },
    { accepted: () => reading, refused },
  );
  const accepted = vi.fn();
  // Started while the other attempt is busy. It has to wait its turn, because dropping it would
  // lose a payment that the customer has approved.
  const finished = deposits.finishPaypal({ paymentID, payerID: 'demo' }, { accepted, refused });
  // A timer fires after the pending promise callbacks, so a payment that didn't wait would have a
  // chance to show itself before the next check.
  await new Promise((later) => setTimeout(later));
  expect(accepted).not.toHaveBeenCalled();
  read();
  await Promise.all([other, finished]);
  // Finished exactly once, with both amounts booked: 250 - 50 + 20 = 220.
  expect([accepted.mock.calls.length, globalVars.user.balance]).toEqual([1, 220]);
});
