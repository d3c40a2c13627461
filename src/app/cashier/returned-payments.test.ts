/*
 * Checks that a customer who returns through a payment link is shown what the servers or this
 * tab's own record say, not what the link claims. `start` logs in, begins a deposit and wraps the
 * replies to requests for deposits, so that a case decides whether and when the payment is found.
 * The amounts reveal where a result comes from: 35 from the servers, 30 from the waiting tab, 5000
 * from the link. Cases with a waiting tab call `waitForResult` before `openLink`, which runs the
 * verification on a fake clock.
 */
import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { map, NEVER, throwError } from 'rxjs';
import type { MovementState } from '../../../sandbox/cashier/movements.ts';
import { GlobalVars } from '../core/global-vars';
import { testOperator } from '../core/http/test-operator';
import { resultFromLink, type PaymentResult } from './payment-result';
import { ReturnedPayments } from './returned-payments';

/** How the servers reply to a request for the payment: by which field they know it, and when. */
type Servers =
  'by Referencia' | 'by CodigoTransacion' | 'after 3 seconds' | 'every other time' | 'never' | 'silent';

beforeEach(() => {
  sessionStorage.clear();
  // Retries, the search timeout and the age of a stored payment depend on the timers and on
  // `Date`, so the tests have to control both.
  vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'clearTimeout', 'clearInterval', 'Date'] });
});
afterEach(() => vi.useRealTimers());

/** Starts a deposit of 35 €. */
function start(servers: Servers = 'by Referencia', state: MovementState = 'Pendiente') {
  const startedAt = Date.now();
  let requests = 0;
  const visitor = testOperator(undefined, {}, (reply, url) => {
    if (!url.includes('GetDeposits')) return reply;
    if (servers === 'silent') return NEVER;
    requests += 1;
    // Odd requests fail: the first and third are lost, the second and fourth are answered.
    if (servers === 'every other time' && requests % 2) return throwError(() => new HttpErrorResponse({}));
    // With instant replies and retries after 1500 ms, the requests at 0, 1500 and 3000 ms get an
    // empty list. The one at 4500 ms finds the payment, still within the 7000 ms of a search.
    const isKnown = servers !== 'never' && (servers !== 'after 3 seconds' || Date.now() - startedAt > 3000);
    return reply.pipe(
      map(({ body }) => {
        if (!isKnown) return new HttpResponse({ body: '[]' });
        // Moves the id, quotes included, to the other field: "12" in `Referencia` becomes "AB1"
        // there and "12" in `CodigoTransacion`.
        const withOtherIdField = body!.replace(
          /"Referencia":("\d+")(.*?)"CodigoTransacion":""/g,
          (_, id, between) => `"Referencia":"AB1"${between}"CodigoTransacion":${id}`,
        );
        return new HttpResponse({ body: servers === 'by CodigoTransacion' ? withOtherIdField : body });
      }),
    );
  });
  visitor.login('lucia');
  // Stored payments belong to this user name, so it must be set before `waitForResult` or `verify`
  // runs.
  TestBed.inject(GlobalVars).user.username = 'lucia';
  const begin = '/TransactionApi/Payments/getEpgBizum?amount=35';
  const { transactionId: id } = visitor.call<{ transactionId: string }>('GET', begin);
  const { movements } = visitor.session.customer!;
  movements.find((movement) => movement.id === id)!.state = state;
  const returned = TestBed.inject(ReturnedPayments);
  const openLink = async (link: object) => {
    // By default the link makes claims that differ from the deposit of 35. `link` is spread last,
    // so a case can replace them.
    const query = { amount: '5000', isFirstDeposit: 'true', error: 'Llame al 900 (error174)', ...link };
    // Not awaited here, since the verification depends on fake timers that move with the next
    // step. Its 8000 ms outlast a search that gives up after 7000 ms.
    const result = returned.verify(resultFromLink(query)!);
    await vi.advanceTimersByTimeAsync(8000);
    return result;
  };
  return { id, movements, returned, openLink };
}

/** Summarises what the customer sees. */
function summaryOf(result: PaymentResult | undefined): string {
  if (!result) return 'unknown';
  if (!result.success) return `failed ${result.error}`.trim();
  // A verified result has no status when the payment is paid, hence the default.
  const { paymentStatus = 'PAID', amount, isUnconfirmed } = result;
  return `${paymentStatus} ${amount}${isUnconfirmed ? ', not reported' : ''}`;
}

const documents = 'failed Antes de continuar tienes que verificar tu identidad.(error174)';

// A cancelled payment fails even if the link reports a success, and a paid one succeeds even if
// the link reports an error. When nothing is found, an error is still believed, but a success
// needs a waiting tab.
it.each<[link: string, waits: boolean, Servers, MovementState, result: string]>([
  ['success', false, 'by Referencia', 'Completada', 'PAID 35'],
  ['success', true, 'by Referencia', 'Completada', 'PAID 35'],
  ['success', false, 'by CodigoTransacion', 'Completada', 'PAID 35'],
  ['success', false, 'by Referencia', 'Pendiente', 'PENDING 35'],
  ['success', false, 'by Referencia', 'Cancelada', 'failed'],
  ['success', false, 'after 3 seconds', 'Completada', 'PAID 35'],
  ['success', false, 'never', 'Completada', 'unknown'],
  ['success', false, 'silent', 'Completada', 'unknown'],
  ['success', true, 'never', 'Completada', 'PENDING 30, not reported'],
  ['success', true, 'silent', 'Completada', 'PENDING 30, not reported'],
  ['error', false, 'by Referencia', 'Cancelada', documents],
  ['error', false, 'by Referencia', 'Pendiente', documents],
  ['error', true, 'by CodigoTransacion', 'Completada', 'PAID 35'],
  ['error', false, 'never', 'Pendiente', documents],
  ['error', true, 'silent', 'Pendiente', documents],
])(
  'verifies a link with the result "%s" (this tab waits for it: %s) when the servers find the payment %s as %s: %s',
  async (result, waits, servers, state, expected) => {
    const { id, returned, openLink } = start(servers, state);
    // Stored without an id, so the payment can be found only by the id in the link.
    if (waits) returned.waitForResult({ kind: 'deposit', amount: 30 });
    expect(summaryOf(await openLink({ result, idTransaction: id }))).toBe(expected);
  },
);

// A pending payment confirms a refusal but not a success without its id, so the first two cases
// end with the 30 of the tab. "Llame al 900" gives no failure text, because its number follows
// neither "error" nor the start of the text.
it.each([
  [
    'a success that the customer has not paid yet',
    { result: 'success' },
    'Pendiente',
    'PENDING 30, not reported',
  ],
  [
    'a success of another payment',
    { result: 'success', idTransaction: '1' },
    'Pendiente',
    'PENDING 30, not reported',
  ],
  ['a success', { result: 'success' }, 'Completada', 'PAID 35'],
  ['a refusal', { result: 'error', error: 'Llame al 900' }, 'Cancelada', 'failed'],
  [
    'a refusal on the page for successes',
    { result: 'success', paymentStatus: 'REJECTED' },
    'Pendiente',
    'failed',
  ],
  ['a refusal of a payment that has gone through', { result: 'error' }, 'Completada', 'PAID 35'],
] as const)('finds the payment of this tab when the link has no id: %s', async (_, link, state, expected) => {
  const { id, returned, openLink } = start('by Referencia', state);
  returned.waitForResult({ kind: 'deposit', amount: 30, id });
  expect(summaryOf(await openLink(link))).toBe(expected);
});

// 174 counts anywhere in the text, even before another code at the end, as in "174 (error9)".
it.each([
  ['Pago rechazado 174', documents],
  ['Texto (174)', documents],
  ['Falta documento 174 (error9)', documents],
  ['Llame al 900', 'failed'],
])('reads the refusal "%s" of a link as: %s', async (error, expected) => {
  const { openLink } = start('never');
  expect(summaryOf(await openLink({ result: 'error', error }))).toBe(expected);
});

it('waits for the result of one payment of the same customer, for an hour at most', async () => {
  const { returned, openLink } = start('never');
  const link = { result: 'success', idTransaction: '1' };
  // The servers don't find this id, so any outcome other than "unknown" comes from the stored
  // payment.
  const waits = async () => summaryOf(await openLink(link)) !== 'unknown';
  const expected = { kind: 'deposit', amount: 30 } as const;
  returned.waitForResult(expected);
  // The customer reloads the page during the request.
  expect(await Promise.all([waits(), waits()])).toEqual([true, true]);
  // The record was cleared when the verifications above finished, so it serves no later link.
  expect(await waits()).toBe(false);
  returned.waitForResult(expected);
  returned.stopWaiting();
  expect(await waits()).toBe(false);
  returned.waitForResult({ ...expected, kind: 'withdrawal' });
  expect(await waits()).toBe(false);
  returned.waitForResult(expected);
  // 100 seconds more than the 3,600,000 ms for which a record is valid.
  vi.setSystemTime(Date.now() + 3_700_000);
  expect(await waits()).toBe(false);
  const { user } = TestBed.inject(GlobalVars);
  // The server returns the user name in varying letter case.
  returned.waitForResult(expected);
  user.username = 'LUCIA';
  expect(await waits()).toBe(true);
  returned.waitForResult(expected);
  user.username = 'carla';
  expect(await waits()).toBe(false);
});

it.each<[string, MovementState, boolean, Servers?]>([
  ['the first', 'Cancelada', true],
  ['the first, after lost replies', 'Cancelada', true, 'every other time'],
  ['a later one', 'Completada', false],
])(
  'takes from the servers, not from the link, whether a deposit is the first: %s',
  async (_, stateOfOthers, isFirst, servers) => {
    const { id, movements, openLink } = start(servers);
    // With the others cancelled, no other paid deposit is left. An empty list of paid deposits
    // also means that this one is the first.
    for (const movement of movements) if (movement.id !== id) movement.state = stateOfOthers;
    // The link claims the opposite of the expected value, so copying it would fail the test.
    const params = { result: 'success', idTransaction: id, isFirstDeposit: String(!isFirst) };
    expect(await openLink(params)).toMatchObject({ isFirstDeposit: isFirst });
  },
);
