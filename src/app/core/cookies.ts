// All access to cookies, for the application and for the plain scripts of the hosting page. No framework import, so that
// those scripts stay small.
import { decodeText } from './decode-text';
import * as cookieFallback from './cookie-fallback';

interface CookieOptions {
  /** In milliseconds. Without a lifetime the cookie ends with the browsing session. */
  lifetime?: number | null;
  /** The cookie's domain, if not only the page's own host may read it. */
  domain?: string;
  encode?: (value: string) => string;
}

/** Encodes the characters that would end the value and could add attributes, and keeps the rest readable. */
function encodeCookie(value: string): string {
  return encodeURI(value).replace(/[;,]/g, encodeURIComponent);
}

/** `which` selects one of two cookies with the same name: a host and its domain can each have one. */
export function readCookie(name: string, which: 'last' | 'first' = 'last'): string | null {
  const values = document.cookie
    .split(';')
    .map((cookie) => cookie.split('='))
    .filter(([key]) => key.trim() === name)
    .map(([, ...value]) => decodeText(value.join('=')));
  return values.at(which === 'last' ? -1 : 0) ?? cookieFallback.read(name);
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
  if (!document.cookie) cookieFallback.store(name, value, lifetime);
}

export function deleteCookie(name: string, domain?: string): void {
  writeCookie(name, '', { lifetime: -1000, domain });
}

/** The domain that all hosts of a site share, such as ".tolvan.es" for "www.tolvan.es". */
export function siteDomain(host = location.hostname): string {
  const labels = host.split('.');
  const isAddress = /^[\d.]+$/.test(host);
  if (labels.length === 1 || isAddress) return host;
  const suffix = labels.slice(-2).join('.');
  return `.${suffix === 'com.co' ? labels.slice(-3).join('.') : suffix}`;
}
