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
    for (const cookie of document.cookie.split('; ')) document.cookie = `${cookie};path=/;max-age=0`;
    localStorage.clear();
  });

  it('writes only what the customer consented to, and still reads and removes the rest', () => {
    vi.spyOn(console, 'log').mockReturnValue();
    const { cookies } = start({ customOK: true });
    for (const name of Object.values(CookieNames)) cookies.setCookie(name, 'x');
    expect(cookies.getCookie(CookieNames.Idioma)).toBe('x');
    expect(cookies.getCookie(CookieNames.TolvanUser)).toBe('x');
    expect(cookies.getCookie(CookieNames.IforiumPromo)).toBeNull();
    document.cookie = 'ifr_bns=a%3Bb;path=/';
    expect(cookies.getCookie(CookieNames.IforiumPromo)).toBe('a;b');
    cookies.removeCookie(CookieNames.IforiumPromo, true);
    expect(cookies.getCookie(CookieNames.IforiumPromo)).toBeNull();
  });

  it('forbids refused cookies without deleting those of other systems', () => {
    const { cookies } = start({ customOK: true, analyticsOK: true, advertismentOK: true });
    document.cookie = 'banner_click=x;path=/';
    cookies.setCookieConsent(nothing);
    cookies.setCookie(CookieNames.IforiumPromo, 'x');
    expect(cookies.getCookie(CookieNames.IforiumPromo)).toBeNull();
    expect(cookies.getCookie(CookieNames.ZundaBannerClick)).toBe('x');
  });

  it('keeps the cookies of each customer apart, and none for nobody', () => {
    const { cookies, globalVars } = start();
    cookies.setCookiePerUser(CookieNames.MigrationChecked, 'true');
    expect(document.cookie).toBe('');
    expect(cookies.getCookiePerUser(CookieNames.MigrationChecked)).toBe('');
    Object.assign(globalVars.user, { logged: true, username: 'jperez' });
    cookies.setCookiePerUser(CookieNames.MigrationChecked, 'true');
    expect(document.cookie).toBe('MigrationChecked_jperez=true');
    globalVars.user.username = 'JPerez';
    expect(cookies.getCookiePerUser(CookieNames.MigrationChecked)).toBe('true');
    globalVars.user.username = 'ana';
    expect(cookies.getCookiePerUser(CookieNames.MigrationChecked)).toBeNull();
  });

  it.each([
    [{ ...nothing, analyticsOK: true }, 1],
    [nothing, 0],
  ])('tells the trackers of the consent %o, and starts telemetry anew %i times', (consent, restarts) => {
    const scripts = { initCustomInsightsTrackers: vi.fn(), mainCommonJS: vi.fn() };
    Object.assign(globalThis, scripts);
    start().cookies.setCookieConsent(consent);
    expect(JSON.parse(localStorage.getItem('cookieConsent')!)).toEqual(consent);
    expect(document.cookie).toBe('tolvan_cookie=accepted');
    expect(scripts.initCustomInsightsTrackers).toHaveBeenCalledExactlyOnceWith(consent);
    expect(scripts.mainCommonJS).toHaveBeenCalledTimes(restarts);
    Object.assign(globalThis, { initCustomInsightsTrackers: undefined, mainCommonJS: undefined });
  });

  it('lets the server renew the visitor id once, and takes a refusal in silence', () => {
    const { server, cookies } = start({ analyticsOK: true });
    cookies.appleITP();
    server.expectOne('/login/cookie/renamekey').flush('', { status: 500, statusText: 'Down' });
    document.cookie = '_dyid_server=1;path=/';
    cookies.appleITP();
    server.verify();
  });
});
