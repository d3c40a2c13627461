/*
 * Checks how a customer's affiliate is parsed from a cookie value and how it is requested through
 * a stubbed `fetch`. By default a customer is logged in and accepts advertising, and single cases
 * change that. Cookies and globals are removed after each test, since a cookie left behind would
 * answer the next case without a request.
 */
import { affiliate } from './affiliate';
import { setConsent } from './consent';

const parse = affiliate.getZundaCookieInfoFromCookieValue;

function logIn(username?: string): void {
  const user = { logged: username !== undefined, username };
  // The tracking code reads this global again at every call, so replacing it is enough to switch
  // customers or, without a name, to log out.
  Object.assign(globalThis, { appComponentRef: { component: { globalVars: { user } } } });
}

describe('the affiliate of a customer', () => {
  const callback = vi.fn();
  const server = vi.fn<typeof fetch>();
  const settled = () => expect.poll(() => callback.mock.calls.length);

  beforeEach(() => {
    vi.resetAllMocks();
    vi.stubGlobal('fetch', server);
    Object.assign(globalThis, { GLOBALS: { DOMAIN: 'https://tolvan.test' } });
    setConsent({ advertismentOK: true });
    logIn('ana');
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    Object.assign(globalThis, { GLOBALS: undefined, appComponentRef: undefined });
    for (const cookie of document.cookie.split('; '))
      document.cookie = `${cookie.split('=')[0]}=;max-age=0;path=/`;
  });

  // Five parts suffice only if the fifth starts with `BTAG`; otherwise six are needed, so
  // `a,b,c,d,p` gives null. A lone `%` must survive decoding.
  it.each([
    ['a,b,c,d', null],
    ['a,b,c,d,p', null],
    ['', null],
    ['a,b,c,d,BTAG:h;ID2:x', { advertiser: 'a', bannerId: 'd', btagInfo: { BTAG: 'h', ID2: 'x' } }],
    ['a,b,c,d,p,BTAG:h;ID2:', { advertiser: 'a', product: 'p', btagInfo: { BTAG: 'h', ID2: '' } }],
    ['100%,b,c,d,p,', { advertiser: '100%', btagInfo: {} }],
  ])('reads "%s"', (value, data) => {
    if (data) expect(parse(value)).toMatchObject(data);
    else expect(parse(value)).toBeNull();
  });

  // A product alone does not count as an affiliate, so that reply only sets the `TrackersLoaded`
  // cookie. Unreadable replies and failures store nothing, which leaves a later call free to ask
  // again.
  it.each<[string, () => Promise<Response>, data: unknown, cookie: string]>([
    [
      'data',
      async () => Response.json({ ZundaAdvertiser: 'A' }),
      expect.objectContaining({ advertiser: 'A' }),
      'ZundaData_ana=A%2C%2C%2C%2C%2CBTAG%3A%3BID2%3A%3BID3%3A',
    ],
    ['no data', async () => Response.json({ ZundaProduct: 'p' }), null, 'TrackersLoaded_ana=true'],
    ['null', async () => Response.json(null), null, ''],
    ['a page', async () => new Response('<html>'), null, ''],
    ['a failure', async () => new Response('', { status: 500 }), { advertiser: 'Unknown' }, ''],
    ['no network', () => Promise.reject(new TypeError('offline')), { advertiser: 'Unknown' }, ''],
  ])('calls each callback once when the server replies with %s', async (_what, reply, data, cookie) => {
    server.mockImplementation(reply);
    // The first callback throws to prove that the second one still gets its data.
    callback.mockImplementationOnce(() => {
      throw new Error('a callback fails');
    });
    affiliate.getZundaInternalCookieInfo(callback);
    affiliate.getZundaInternalCookieInfo(callback);
    // Another customer logs in before the reply arrives.
    logIn('berta');
    await settled().toBe(2);
    expect(callback.mock.calls).toEqual([[data], [data]]);
    expect(server).toHaveBeenCalledOnce();
    // The cookie carries the name of `ana`, who was logged in when the request began, and not that
    // of `berta`.
    expect(document.cookie).toBe(cookie);
  });

  it.each<[string, () => void]>([
    ['refuses advertising', () => setConsent({ analyticsOK: true })],
    ['is known to have no affiliate', () => (document.cookie = 'TrackersLoaded_ana=true;path=/')],
    ['is not logged in', () => logIn()],
  ])('sends no request when the customer %s', (_what, prepare) => {
    prepare();
    affiliate.getZundaInternalCookieInfo(callback);
    // These answers come before the call returns, so no polling is needed.
    expect(callback).toHaveBeenCalledExactlyOnceWith(null);
    expect(server).not.toHaveBeenCalled();
  });
});
