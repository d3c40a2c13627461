import { readCookie, writeCookie } from '../app/core/cookies';
import { ofLicence, settings } from './settings';

const day = 86_400_000;

/** The cookies that all hosts of a licence's site share. */
export const cookies = {
  setCookie(name: string, value: string, days: number): void {
    const domain = location.protocol === 'file:' ? '' : cookies.getCookieDomain();
    writeCookie(name, value, { lifetime: days * day, domain, encode: encodeURIComponent });
  },

  getCookie: (name: string): string => readCookie(name, 'first') ?? '',

  getCookieDomain: (): string => ofLicence(settings().cookieDomains) ?? '',
};
