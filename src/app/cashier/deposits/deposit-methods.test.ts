/*
 * Checks how a licence's list becomes deposit methods, and which step follows when one is started.
 * The table tests at both ends call plain functions directly. The tests between them log a visitor
 * in to a `World` and go through the injected `Deposits`; two of them share `startAll`, which
 * records one result per method name.
 */
import { TestBed } from '@angular/core/testing';
import { delay, firstValueFrom, type Observable } from 'rxjs';
import { Visitor } from '../../../../sandbox/testing.ts';
import { World } from '../../../../sandbox/world.ts';
import { GlobalVars } from '../../core/global-vars';
import { testOperator } from '../../core/http/test-operator';
import { C_User } from '../../core/models/user';
import type { DepositMethodEntry } from '../../core/operations/deposits';
import { depositMethods, findMethod, presetAmount } from './deposit-methods';
import { dayAfter, payUFields, type DepositStep, type RedirectStep } from './deposit-steps';
import { Deposits } from './deposits';

/**
 * The limits of 10 and 100 matter to the quick amounts: the list's own button of 1 lies below the
 * minimum, so it can't pass for an amount from the setting.
 */
const entry = (PaymentMethodName: string): DepositMethodEntry => ({
  PaymentMethodName,
  Name: PaymentMethodName,
  Image: '',
  Track: 'AccessToEPG',
  minDepositAmount: 10,
  maxDepositAmount: 100,
  amountButtons: [1],
  amount: 20,
});

// A method without a `requiredBank` is listed even when no codes arrive, as the Spei row shows.
// The GanaCercaBank rows differ in the code alone.
it.each([
  ['OxxoBank-GanaCercaBank', ['GG'], true],
  ['OxxoBank-GanaCercaBank', ['GC'], false],
  ['OxxoBank-Bancolombia', ['BN'], true],
  ['OxxoBank-Spei', [], true],
  ['Carulla', ['CR'], false],
])('lists %s when the servers offer the banks %s: %s', (key, codes, isListed) => {
  expect(depositMethods([entry(key)], codes, '').length).toBe(isListed ? 1 : 0);
});

// The part "x" and the empty part after the last semicolon are dropped. PayPal has its own lowest
// amount, so the same setting gives 15 where the card gets 10.
it('takes the quick amounts from the feature flag', () => {
  const [card, payPal] = depositMethods([entry('EPG'), entry('PAYPAL')], [], '10;x;50;');
  expect([card.amountButtons, payPal.amountButtons]).toEqual([
    [10, 50],
    [15, 50],
  ]);
  expect(findMethod('paypal', [card, payPal])).toBe(payPal);
});

// A request of 5000 under a limit of 50,000 stays as it is, and 100,000 is cut to 50,000. A limit
// of -1 counts as Infinity, so 100,000 passes unchanged.
it.each([
  { requested: 5000, limit: 10_000, preset: 20_000 },
  { requested: 5000, limit: 50_000, preset: 5000 },
  { requested: 100_000, limit: 50_000, preset: 50_000 },
  { requested: 100_000, limit: -1, preset: 100_000 },
])(
  'limits the initial amount $requested to $preset with a daily limit of $limit',
  ({ requested, limit, preset }) => {
    expect(presetAmount(requested, limit)).toBe(preset);
  },
);

/** Logs in under a licence and starts a deposit with each of its methods. */
async function startAll(licence: string): Promise<Record<string, DepositStep | string>> {
  const world = new World({ licence, now: '2027-01-25T12:00:00Z', elapsed: () => 0 });
  // The PayU and Bancomer test calls this function twice, so the services of the first licence
  // must go before the second one logs in.
  TestBed.resetTestingModule();
  testOperator(new Visitor(world)).login();
  TestBed.inject(GlobalVars).user = Object.assign(new C_User(true), { username: 'lucia' });
  const deposits = TestBed.inject(Deposits);
  const steps: Record<string, DepositStep | string> = {};
  for (const method of await firstValueFrom(deposits.methods())) {
    // Methods with a custom flow aren't started here, so the flow's name stands in for a step.
    if (method.customFlow) steps[method.name] = method.customFlow;
    else
      await deposits.start(
        method,
        { amount: method.amount, documentNumber: 'ABC1234567' },
        {
          accepted: (step) => (steps[method.name] = step),
          // A refusal is stored as its text, so it appears in the joined result and fails the
          // comparison there.
          refused: ({ text }) => (steps[method.name] = text),
        },
      );
  }
  return steps;
}

it.each([
  [
    'nacional',
    'epg redirect skrillRapidTransfer MuchBetter paysafe paypal transfer redirect skrill shopCode',
  ],
  ['mexico', 'oxxo oxxo redirect oxxo oxxo oxxo oxxo paysafe shopCode'],
  ['colombia', 'redirect redirect baloto efecty qr oxxo oxxo puntored efecty shopCode oxxo oxxo oxxo oxxo'],
  ['panama', 'oxxo oxxo transfer'],
])('starts every deposit method of %s and returns its next step', async (licence, expected) => {
  // Each method becomes one word: a frame gives its type, a voucher its network, and a redirect or
  // QR code its kind. The words keep the order in which the methods were started.
  const steps = Object.values(await startAll(licence)).map((step) => {
    if (typeof step === 'string') return step;
    return step.kind === 'frame' ? step.type : step.kind === 'voucher' ? step.network : step.kind;
  });
  expect(steps.join(' ')).toBe(expected);
});

it('lists the other methods while the banks are loading, and adds the banks below them', () => {
  vi.useFakeTimers();
  // Delays the bank codes alone by 10 s, far beyond the 1 s after which `bankCodes` falls back to
  // an empty list.
  const slowly = <Reply>(reply: Observable<Reply>, url: string) =>
    url.includes('GetAllAstropayMethods') ? reply.pipe(delay(10_000)) : reply;
  testOperator(new Visitor(new World({ licence: 'colombia' })), {}, slowly).login();
  const shown: string[][] = [];
  TestBed.inject(Deposits)
    .methods()
    .subscribe((methods) => shown.push(methods.map(({ name }) => name)));
  vi.advanceTimersByTime(1000);
  expect(shown.length).toBe(1);
  expect(shown[0]).toContain('Baloto');
  // Now 1000 + 9000 = 10,000 ms have passed, so the delayed reply arrives and causes the second
  // list.
  vi.advanceTimersByTime(9000);
  // The earlier list must be the exact beginning of the new one, so that no method moves while the
  // customer is choosing.
  expect(shown[1].slice(0, shown[0].length)).toEqual(shown[0]);
  expect(shown[1]).toContain('PSE');
  expect(shown[0]).not.toContain('PSE');
  vi.useRealTimers();
});

it('passes all form values on in the addresses of PayU and Bancomer', async () => {
  const steps = { ...(await startAll('colombia')), ...(await startAll('mexico')) };
  const query = (name: string) => (steps[name] as RedirectStep).url.split('?')[1];
  const payU = new URLSearchParams(query('VISA / Mastercard'));
  // Comparing the joined keys checks their order too. An unescaped "&" in a value would show up as
  // an extra key.
  expect([...payU.keys()].join()).toBe(payUFields.join());
  expect([payU.get('amount'), payU.get('url')]).toEqual(['60000', expect.stringContaining('/provider/')]);
  expect(query('VisaBancomer')).toMatch(/^mp_account=5100&mp_amount=400&.*&mp_url=http/);
});

// The start times have no zone, so they are read as local time, which `dayAfter` also uses.
// January 25 + 15 gives day 40 of January, which `Date` carries over to February 9.
it.each([
  [15, '2027-01-25T23:30:00', '9 / 02 / 2027'],
  [15, '2027-12-20T12:00:00', '4 / 01 / 2028'],
  [30, '2027-03-05T12:00:00', '4 / 04 / 2027'],
])('%s days after %s is %s', (days, start, day) => {
  expect(dayAfter(days, new Date(start))).toBe(day);
});
