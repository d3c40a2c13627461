/*
 * Runs the cookie service against the test browser's own document.cookie and localStorage, with a
 * simulated server. Each test builds its service through start(), which begins with every consent
 * refused unless the test grants some. What a test writes outlives its injector, so the cleanup
 * after each test expires the cookies and empties the storage.
 */
import { TestBed } from '@angular/core/testing';
import { CookieNames, CookiesService } from './cookies.service';
import { GlobalVars } from './global-vars';
import type { CookieConsent } from './globals';
import { testServer } from './http/testing';
import { provideTexts } from './language.service';

const nothing: CookieConsent = { customOK: false, analyticsOK: false, advertismentOK: false };

function start(consent: Partial<CookieConsent> = {}) {
  const server = testServer(
    { URLBASE_LOGINSERVICES: '/login', cookies: { ...nothing, ...consent } },
    provideTexts(),
  );
  return { server, cookies: TestBed.inject(CookiesService), globalVars: TestBed.inject(GlobalVars) };
}

describe('CookiesService', () => {
  afterEach(() => {
    // A cookie is only deleted when the path matches the one it was written with, hence path=/
    // here and in the direct writes below.
    for (const cookie of document.cookie.split('; ')) document.cookie = `${cookie};path=/;max-age=0`;
    localStorage.clear();
  });

  it('writes only cookies with consent, but reads and removes all', () => {
    vi.spyOn(console, 'log').mockReturnValue();
    const { cookies } = start({ customOK: true });
    for (const name of Object.values(CookieNames)) cookies.setCookie(name, 'x');
    expect(cookies.getCookie(CookieNames.Idioma)).toBe('x');
    expect(cookies.getCookie(CookieNames.TolvanUser)).toBe('x');
    expect(cookies.getCookie(CookieNames.IforiumPromo)).toBeNull();
    // Written past the service, which would refuse it: advertismentOK is false here, yet reading
    // and removing need no consent.
    document.cookie = 'ifr_bns=a%3Bb;path=/';
    expect(cookies.getCookie(CookieNames.IforiumPromo)).toBe('a;b');
    cookies.removeCookie(CookieNames.IforiumPromo, true);
    expect(cookies.getCookie(CookieNames.IforiumPromo)).toBeNull();
  });

  it('stops writing refused cookies without deleting those of other systems', () => {
    const { cookies } = start({ customOK: true, analyticsOK: true, advertismentOK: true });
    document.cookie = 'banner_click=x;path=/';
    // Refusing affects only later writes, so the banner cookie set above survives.
    cookies.setCookieConsent(nothing);
    cookies.setCookie(CookieNames.IforiumPromo, 'x');
    expect(cookies.getCookie(CookieNames.IforiumPromo)).toBeNull();
    expect(cookies.getCookie(CookieNames.ZundaBannerClick)).toBe('x');
  });

  it('stores cookies per customer, and none without a login', () => {
    const { cookies, globalVars } = start();
    cookies.setCookiePerUser(CookieNames.MigrationChecked, 'true');
    expect(document.cookie).toBe('');
    // Without a login the result is an empty string; null means that a logged-in customer has no
    // such cookie.
    expect(cookies.getCookiePerUser(CookieNames.MigrationChecked)).toBe('');
    Object.assign(globalVars.user, { logged: true, username: 'jperez' });
    cookies.setCookiePerUser(CookieNames.MigrationChecked, 'true');
    expect(document.cookie).toBe('MigrationChecked_jperez=true');
    // The lower-case name is tried first, so JPerez finds the cookie of jperez.
    globalVars.user.username = 'JPerez';
    expect(cookies.getCookiePerUser(CookieNames.MigrationChecked)).toBe('true');
    globalVars.user.username = 'ana';
    expect(cookies.getCookiePerUser(CookieNames.MigrationChecked)).toBeNull();
  });

  // One granted consent is enough to restart telemetry; the trackers are told in both cases.
  it.each([
    [{ ...nothing, analyticsOK: true }, 1],
    [nothing, 0],
  ])('passes the consent %o to the trackers, and restarts telemetry %i times', (consent, restarts) => {
    const scripts = { initCustomInsightsTrackers: vi.fn(), mainCommonJS: vi.fn() };
    Object.assign(globalThis, scripts);
    start().cookies.setCookieConsent(consent);
    expect(JSON.parse(localStorage.getItem('cookieConsent')!)).toEqual(consent);
    expect(document.cookie).toBe('tolvan_cookie=accepted');
    expect(scripts.initCustomInsightsTrackers).toHaveBeenCalledExactlyOnceWith(consent);
    expect(scripts.mainCommonJS).toHaveBeenCalledTimes(restarts);
    Object.assign(globalThis, { initCustomInsightsTrackers: undefined, mainCommonJS: undefined });
  });

  it('lets the server renew the visitor id once, and ignores a failure', () => {
    const { server, cookies } = start({ analyticsOK: true });
    cookies.appleITP();
    // The failed reply must not surface as an error. It also sets no cookie, so the next line adds
    // the one that stops a second request.
    server.expectOne('/login/cookie/renamekey').flush('', { status: 500, statusText: 'Down' });
    document.cookie = '_dyid_server=1;path=/';
    cookies.appleITP();
    server.verify();
  });
});
