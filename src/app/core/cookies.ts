// The one way to the page's cookies, for the application and for the plain scripts of the hosting page. It leans
// on no framework, so that those scripts stay small.
import { decodeText } from './decode-text';
import * as withoutCookies from './cookie-fallback';

interface CookieOptions {
  /** In milliseconds. Without it the cookie ends with the browsing session. */
  lifetime?: number | null;
  /** Whom the cookie belongs to, where that is more than the page's own host. */
  domain?: string;
  encode?: (value: string) => string;
}

/** Keeps the value readable, but for the characters that could end it and add attributes to the cookie. */
function encodeCookie(value: string): string {
  return encodeURI(value).replace(/[;,]/g, encodeURIComponent);
}

/** A host and its domain can each have a cookie of the same name: the last one listed counts, or the first. */
export function readCookie(name: string, which: 'last' | 'first' = 'last'): string | null {
  const values = document.cookie
    .split(';')
    .map((cookie) => cookie.split('='))
    .filter(([key]) => key.trim() === name)
    .map(([, ...value]) => decodeText(value.join('=')));
  return values.at(which === 'last' ? -1 : 0) ?? withoutCookies.read(name);
}

export function writeCookie(
  name: string,
  value: string,
  { lifetime, domain, encode = encodeCookie }: CookieOptions = {},
): void {
  const expiry = typeof lifetime === 'number' && new Date(Date.now() + lifetime).toUTCString();
  document.cookie = [
    `${name}=${encode(value)}`,
    expiry && `expires=${expiry}`,
    domain && `domain=${domain}`,
    'path=/',
    location.protocol === 'https:' && 'secure',
  ]
    .filter(Boolean)
    .join(';');
  if (!document.cookie) withoutCookies.keep(name, value, lifetime);
}

export function deleteCookie(name: string, domain?: string): void {
  writeCookie(name, '', { lifetime: -1000, domain });
}

/** What all hosts of an operator's site share: ".tolvan.es" of "www.tolvan.es". */
export function siteDomain(host = location.hostname): string {
  const labels = host.split('.');
  const isAddress = /^[\d.]+$/.test(host);
  if (labels.length === 1 || isAddress) return host;
  const suffix = labels.slice(-2).join('.');
  return `.${suffix === 'com.co' ? labels.slice(-3).join('.') : suffix}`;
}
