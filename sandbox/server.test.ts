/*
 * Starts the sandbox server on a temporary folder and talks to it over HTTP, mostly through two
 * helpers: one sends requests of the application with the session cookie, the other sends commands
 * to the control API under /sandbox. The tests share one server, so each begins with a reset world
 * and a new cookie. Typically a test scripts a reply or changes the state, then makes an ordinary
 * request and looks at its status, its headers or the customer to see the effect.
 */
import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { shellOrigin } from './cross-site.ts';
import type { ScriptedReply } from './replies.ts';
import type { LoggedRequest } from './requests.ts';
import { startSandbox } from './server.ts';

type Sandbox = Awaited<ReturnType<typeof startSandbox>>;
/**
 * The framing test below expects its results in the order of this list.
 */
const siteFiles = [
  'index.html',
  'native.html',
  'main.js',
  'assets/html/payuform.html',
  'assets/html/list-reader.html',
];
let sandbox: Sandbox;
let cookie: string;

beforeAll(async () => {
  const app = mkdtempSync(join(tmpdir(), 'sandbox-'));
  mkdirSync(join(app, 'assets/html'), { recursive: true });
  for (const file of siteFiles) writeFileSync(join(app, file), 'the application');
  // Port 0 lets the system choose a free port; the tests take the address from `sandbox.url`.
  sandbox = await startSandbox({ port: 0, app });
});
afterAll(() => sandbox.close());
// The log is emptied last, because the request that fetches the cookie would otherwise be the
// first entry in the list of requests.
beforeEach(async () => {
  await control('POST', 'reset', { now: 1_000_000 });
  // Keeps only the name and value of the cookie; attributes such as SameSite do not belong in a
  // request.
  cookie = (await fetch(sandbox.url)).headers.get('set-cookie')!.split(';')[0];
  await control('DELETE', 'requests');
});

/**
 * Node's fetch stores no cookies, so the session has to be sent by hand.
 */
function call(method: string, path: string, body?: string): Promise<Response> {
  return fetch(sandbox.url + path, { method, body, headers: { cookie } });
}

async function control<T>(method: string, name: string, body?: object): Promise<T> {
  const answer = await fetch(`${sandbox.url}/sandbox/${name}`, {
    method,
    body: body && JSON.stringify(body),
  });
  // Commands must answer with JSON even when the caller ignores the result, as an empty body would
  // reject here.
  return (await answer.json()) as T;
}

const login = () =>
  call('POST', '/tvexonline/account/loginjson', 'loginName=lucia&password=demo1234&persistCookie=false');
const currentUser = async () =>
  (await call('GET', '/tvexonline/account/GetCurrentUser')).json() as Promise<Record<string, unknown>>;

describe('the control API', () => {
  // The last two rows set no status, text or JSON, so the ordinary reply goes out with only a
  // header or a delay added. A status alone gives an empty body.
  it.each<[Partial<ScriptedReply>, number, string]>([
    [{ json: { status: 'script' } }, 200, '{"status":"script"}'],
    [{ text: '<a/>', headers: { 'content-type': 'text/xml' } }, 200, '<a/>'],
    [{ status: 503 }, 503, ''],
    [{ headers: { 'content-type': 'text/xml' } }, 200, '{"status":"ko"}'],
    [{ delay: 1 }, 200, '{"status":"ko"}'],
  ])('sends the scripted reply %o once', async (reply, status, text) => {
    await control('POST', 'replies', { path: 'getcurrentuser', ...reply });
    const answer = await call('GET', '/tvexonline/account/GetCurrentUser');
    expect([answer.status, await answer.text()]).toEqual([status, text]);
    if (reply.headers) expect(answer.headers.get('content-type')).toBe('text/xml');
    // A script without `times` serves one request, so this second one gets the ordinary reply.
    expect(await currentUser()).toEqual({ status: 'ko' });
  });

  it('sends held replies after the release, and does not hold later ones', async () => {
    // Both uses wait for the same promise, taken when the script was added. The second comes after
    // the release and passes at once.
    await control('POST', 'replies', { path: 'getcurrentuser', held: true, times: 2 });
    const events: string[] = [];
    // Not awaited here: the answer cannot come before the release further down.
    const answer = currentUser().then(() => events.push('answer'));
    // Another request is answered in the meantime.
    await call('GET', '/config.js');
    events.push('release');
    await control('POST', 'release');
    await answer;
    await currentUser();
    expect(events).toEqual(['release', 'answer']);
  });

  it('scripts replies by method, for a number of times, also for files', async () => {
    // The method matches in any letter case. HEAD does not match and uses up nothing, so the two
    // failures go to the first two GET requests.
    await control('POST', 'replies', { path: '/', method: 'get', times: 2, status: 500 });
    const statuses = [];
    for (const method of ['HEAD', 'GET', 'GET', 'GET']) statuses.push((await call(method, '/')).status);
    expect(statuses).toEqual([200, 500, 500, 200]);
  });

  it.each([
    [{ lost: true }, 'ko'],
    [{ lost: true, keepEffect: true }, 'ok'],
    [{ status: 500 }, 'ko'],
    [{ status: 500, keepEffect: true }, 'ok'],
  ])('after a login with the reply %o the session is "%s"', async (reply, status) => {
    await control('POST', 'replies', { path: 'account/loginjson', ...reply });
    // A lost reply makes fetch reject, while a status of 500 does not; both must go on to the
    // check of the session.
    await login().catch(() => undefined);
    expect(await currentUser()).toMatchObject({ status });
  });

  it('runs the operation of a lost request later', async () => {
    await control('POST', 'replies', { path: 'account/loginjson', lost: true, effectAfter: 500 });
    await expect(login()).rejects.toThrow();
    // This has to be asked within the 500 milliseconds before the operation runs.
    expect(await currentUser()).toMatchObject({ status: 'ko' });
    await expect.poll(currentUser, { timeout: 5000 }).toMatchObject({ status: 'ok' });
  });

  it('runs a repeated request with the same id only once', async () => {
    await login();
    const withdraw = (id: string) =>
      call('GET', `/TransactionApi/Payments/CreatePayment?amount=20&requestId=${id}`);
    const balance = async () => (await currentUser())['balance'] as number;
    const before = await balance();
    // The withdrawal takes place although its reply never arrives, as when a connection breaks too
    // late.
    await control('POST', 'replies', { path: 'CreatePayment', closed: true, keepEffect: true });
    await expect(withdraw('one')).rejects.toThrow();
    const answers = [await (await withdraw('one')).json(), await (await withdraw('one')).json()];
    expect(answers[0]).toMatchObject({ success: true });
    expect(answers[0]).toEqual(answers[1]);
    // Three requests with the id "one" take 20 only once; the new id "two" then takes another 20.
    expect(await balance()).toBe(before - 20);
    await withdraw('two');
    expect(await balance()).toBe(before - 40);
  });

  it('lists every request when it arrives, and its status when it has been answered', async () => {
    await control('POST', 'replies', { path: 'getorder', delay: 200 });
    // Left unawaited: the delay keeps it unanswered while the login runs, so the list still shows
    // it with status 0.
    const slow = call('GET', '/tvexonline/NoSessionTimeout/getOrder?_=1&name=a%26b+c');
    await login();
    const [first, second] = await control<LoggedRequest[]>('GET', 'requests');
    expect(first).toMatchObject({
      method: 'GET',
      path: '/tvexonline/NoSessionTimeout/getOrder',
      query: { _: '1', name: 'a&b c' },
      rawQuery: '_=1&name=a%26b+c',
      body: '',
      status: 0,
    });
    expect(first.time).toBeGreaterThanOrEqual(1_000_000);
    // Form values stay texts, so `persistCookie` is "false" and not a boolean.
    expect(second.body).toEqual({ loginName: 'lucia', password: 'demo1234', persistCookie: 'false' });
    await slow;
    expect(await control('GET', 'requests?path=GETORDER')).toMatchObject([{ status: 200 }]);
  });

  it('merges changes into the customer of the session, a customer by name, and feature flags', async () => {
    await login();
    // Without a username the change goes to the customer who is logged in; the next one names its
    // customer. There, null removes a flag instead of setting it.
    await control('PATCH', 'state', { customer: { balance: 12.5 }, features: { slotReport: 'false' } });
    await control('PATCH', 'state', {
      customer: { username: 'mateo', balance: 7 },
      features: { AddFriends: null },
    });
    expect(await currentUser()).toMatchObject({ username: 'lucia', balance: 12.5 });
    const { customers } = await control<{ customers: { username: string; balance: number }[] }>(
      'GET',
      'state',
    );
    expect(customers.find(({ username }) => username === 'mateo')?.balance).toBe(7);
    const flags = (await (await call('GET', '/tvexonline/home/getFeatures?region=0')).json()) as object;
    expect(flags).toMatchObject({ slotReport: 'false', FreeBetEnabled: 'true' });
    expect(flags).not.toHaveProperty('AddFriends');
  });

  it('moves the clock forward and settles the bets', async () => {
    await login();
    const open = async () => {
      const { customers } = await control<{ customers: { bets: { state: string }[] }[] }>('GET', 'state');
      return customers[0].bets.filter(({ state }) => state === 'open').length;
    };
    expect(await open()).toBeGreaterThan(0);
    // The clock stood at about 17 minutes after the start of 1970, so this jumps almost eight
    // days.
    await control('PATCH', 'state', { now: '1970-01-09T00:00:00Z' });
    await currentUser();
    expect(await open()).toBe(0);
  });

  it('creates a new world with another licence, and sends text keys in place of texts', async () => {
    await login();
    await control('POST', 'reset', { licence: 'mexico', platform: 'Desktop', now: '2030-01-01T12:00:00Z' });
    await control('PATCH', 'state', { texts: 'keys' });
    // The old cookie is still sent, but the login ended with the old world.
    expect(await currentUser()).toEqual({ status: 'ko' });
    const settings = await (await call('GET', '/config.js')).text();
    expect(settings).toContain('"LICENSE_TYPE":4');
    expect(settings).toContain('"form_factor":"Desktop"');
    const texts = await call('GET', '/tvexonline/home/SetLanguageAndGetResources?languageCode=es-mx');
    expect(await texts.json()).toMatchObject({ resources: { access: 'access' } });
    expect(await control('GET', 'state')).toMatchObject({ licence: 4 });
  });
});

it.each([
  ['a page of the operator', { 'sec-fetch-site': 'same-origin' }, 200],
  ['a link on a foreign page', { 'sec-fetch-site': 'cross-site' }, 403],
  ['a page of a neighbouring site', { 'sec-fetch-site': 'same-site' }, 403],
  ['a script of a foreign page', { 'sec-fetch-site': 'cross-site', origin: 'https://foreign.example' }, 403],
  ['a native shell', { 'sec-fetch-site': 'cross-site', origin: shellOrigin }, 200],
])('lets %s move money: %s gets %i', async (_who, headers, status) => {
  await login();
  const address = `${sandbox.url}/TransactionApi/Payments/CreatePayment?amount=20`;
  expect((await fetch(address, { headers: { cookie, ...headers } })).status).toBe(status);
  // The balance starts at 250. A refused request must leave it untouched, so the status alone
  // would not be enough.
  expect(await currentUser()).toMatchObject({ balance: status === 200 ? 230 : 250 });
});

it('does not let other sites embed its pages in a frame', async () => {
  const forbidsFraming = async (file: string) => {
    const policy = (await call('GET', `/${file}`)).headers.get('content-security-policy');
    return policy?.includes("frame-ancestors 'self'") ?? false;
  };
  const results = await Promise.all(['', ...siteFiles].map(forbidsFraming));
  // The first result belongs to the start page at "/"; the two false ones are main.js and
  // list-reader.html.
  expect(results).toEqual([true, true, true, false, true, false]);
});

it.each([
  ['/', 'same-origin-allow-popups'],
  ['/assets/html/payuform.html', null],
  ['/TransactionApi/Payments/GetBBVAMexDepositFormRequest', null],
  ['/redirect-to-game', null],
])('sends %s with the opener policy %s, so that the application keeps its windows', async (path, policy) => {
  await control('POST', 'replies', {
    path: 'redirect-to-game',
    status: 302,
    headers: { location: '/games/' },
  });
  // Without `manual`, fetch would follow the scripted redirect and show the headers of /games/
  // instead. A missing header reads as null.
  const reply = await fetch(sandbox.url + path, { redirect: 'manual' });
  expect(reply.headers.get('cross-origin-opener-policy')).toBe(policy);
});
