import type { IncomingHttpHeaders } from 'node:http';

/** From here the native shells load the application. */
export const shellSite = 'http://application.localhost';

/** The servers that act for whoever is logged in. */
const acting =
  /^\/+(tvexonline\w*|transactionapi|userserviceapi|loginservicesapi|checkreceivemailmvc|iforium|playtech|eventbus|veridas)\//i;

/** What of these is a page to look at. */
const pages = /^\/+tvexonline\/(condicionesgenerales|registropa|home\/notallowedcountry)\b/i;

/**
 * A link or a form on a foreign page brings the customer's cookie along; but browsers say from where a request comes,
 * and no page can make them say otherwise. What says nothing is no browser.
 * The application does nothing by opening a page: who does has been led there by an address.
 */
export function mayAsk(path: string, headers: IncomingHttpHeaders): boolean {
  const from = headers['sec-fetch-site'] ?? 'same-origin';
  if (!acting.test(path) || pages.test(path)) return true;
  return headers['sec-fetch-mode'] !== 'navigate' && (from === 'same-origin' || isOfShell(headers));
}

/** Only scripts name their origin; pictures and frames come with the address of the page around them. */
const isOfShell = ({ origin, referer = '' }: IncomingHttpHeaders) =>
  origin ? origin === shellSite : referer.startsWith(`${shellSite}/`);

/** Lets the application read the answers in the native shells, too. */
export function headersFor({ origin, ...headers }: IncomingHttpHeaders): Record<string, string> {
  if (origin !== shellSite) return {};
  return {
    'Access-Control-Allow-Origin': origin,
    'Access-Control-Allow-Credentials': 'true',
    'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE',
    'Access-Control-Allow-Headers': headers['access-control-request-headers'] ?? '',
    Vary: 'Origin',
  };
}

/** Browsers take a cookie along from another site only if it says so, and only where the line is safe. */
export const cookieReach = (headers: IncomingHttpHeaders) =>
  isOfShell(headers) ? 'SameSite=None; Secure' : 'SameSite=Lax';
