/*
 * Wraps the core cookie functions with a lifetime in days and the licence's cookie domain.
 */
import { readCookie, writeCookie } from '../app/core/cookies';
import { ofLicence, settings } from './settings';

const dayMs = 86_400_000;

/** Cookies that all hosts of a licence's site share. */
export const cookies = {
  setCookie(name: string, value: string, days: number): void {
    // A `file:` page has no host that the licence's cookie domain could match, so it gets none.
    const domain = location.protocol === 'file:' ? '' : cookies.getCookieDomain();
    writeCookie(name, value, { lifetime: days * dayMs, domain, encode: encodeURIComponent });
  },

  getCookie: (name: string): string => readCookie(name, 'first') ?? '',

  getCookieDomain: (): string => ofLicence(settings().cookieDomains) ?? '',
};
