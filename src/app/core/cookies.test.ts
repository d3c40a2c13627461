/*
 * Replaces document.cookie by a pair of variables: assignments collect in `written`, and reads
 * return `listed`. This shows the exact text of each write, attributes included, which a browser
 * wouldn't give back. Because reads don't reflect writes, a test sets `listed` itself to simulate
 * stored cookies, or leaves it empty to send values to the fallback storage.
 */
import { deleteCookie, readCookie, siteDomain, writeCookie } from './cookies';

describe('cookies', () => {
  let written: string[];
  let listed: string;

  beforeEach(() => {
    written = [];
    listed = '';
    Object.defineProperty(document, 'cookie', {
      configurable: true,
      get: () => listed,
      set: (text: string) => written.push(text),
    });
  });

  // Other test files need the original property.
  afterEach(() => Reflect.deleteProperty(document, 'cookie'));

  it.each([
    ['a code; path=/x, y', 'a%20code%3B%20path=/x%2C%20y'],
    ['50%', '50%25'],
  ])('encodes the characters of %j that would end the cookie', (value, stored) => {
    writeCookie('code', value);
    expect(written).toEqual([`code=${stored};path=/`]);
    listed = `other=1; code=${stored}`;
    expect(readCookie('code')).toBe(value);
  });

  it('sets the "secure" attribute on https sites', () => {
    // The stub has only the protocol, which is all that writing without a domain reads from the
    // location.
    vi.stubGlobal('location', { protocol: 'https:' });
    writeCookie('a', '1');
    vi.unstubAllGlobals();
    expect(written).toEqual(['a=1;path=/;secure']);
  });

  it('reads only the cookie with exactly this name, and the last or the first of two with the same name', () => {
    // %zz is no valid encoding, so the text comes back unchanged instead of causing an exception.
    listed = 'xcode=0; code=host; code=site%zz';
    expect(readCookie('code')).toBe('site%zz');
    expect(readCookie('code', 'first')).toBe('host');
    expect(readCookie('cod')).toBeNull();
  });

  it('sets the expiry date from the lifetime, and one in the past to delete a cookie', () => {
    vi.useFakeTimers({ now: Date.UTC(2025, 0, 1) });
    writeCookie('a', '1', { lifetime: 3_600_000, domain: '.tolvan.es' });
    deleteCookie('a');
    vi.useRealTimers();
    expect(written).toEqual([
      'a=1;expires=Wed, 01 Jan 2025 01:00:00 GMT;domain=.tolvan.es;path=/',
      'a=;expires=Tue, 31 Dec 2024 23:59:59 GMT;path=/',
    ]);
  });

  it('stores values elsewhere when the page has no cookies, with the same lifetime', () => {
    vi.useFakeTimers();
    writeCookie('a', 'x;y', { lifetime: 1000 });
    writeCookie('b', '1');
    writeCookie('c', '1');
    deleteCookie('c');
    const values = () => ['a', 'b', 'c'].map((name) => readCookie(name));
    expect(values()).toEqual(['x;y', '1', null]);
    // The clock now equals the expiry time of a exactly, and a value is valid only before it. b
    // has no expiry date.
    vi.advanceTimersByTime(1000);
    expect(values()).toEqual([null, '1', null]);
    vi.useRealTimers();
  });

  // com.co counts as one suffix, so three labels are kept there instead of two.
  it.each([
    ['m.apuestas.tolvan.es', '.tolvan.es'],
    ['m.tolvan.com.co', '.tolvan.com.co'],
    ['localhost', 'localhost'],
    ['127.0.0.1', '127.0.0.1'],
  ])('the site of %s is %s', (host, domain) => expect(siteDomain(host)).toBe(domain));
});
