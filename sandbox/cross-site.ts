import type { IncomingHttpHeaders } from 'node:http';

/** The origin from which the native shells load the application. */
export const shellOrigin = 'http://application.localhost';

/** The servers whose operations use the session of the logged-in customer. */
const sessionServers =
  /^\/+(tvexonline\w*|transactionapi|userserviceapi|loginservicesapi|checkreceivemailmvc|iforium|playtech|eventbus|veridas)\//i;

/** Operations that only scripts call. When one is opened as a page or a frame, a foreign link has led there. */
const scriptOnly = /\/(create(online)?payment|changelimits|appendlimitssurvey|payoutbetticket\w*|closebet)$/i;

/**
 * Whether a request may be answered (protection against cross-site request forgery). A link or a form on a foreign page
 * sends the customer's cookie, but the browser also sends `Sec-Fetch-Site`, which a page can't change. Requests without
 * that header don't come from a browser.
 */
export function isAllowed(path: string, headers: IncomingHttpHeaders): boolean {
  const from = headers['sec-fetch-site'] ?? 'same-origin';
  if (headers['sec-fetch-mode'] === 'navigate' && scriptOnly.test(path)) return false;
  return from === 'same-origin' || isFromShell(headers) || !sessionServers.test(path);
}

/** Requests of scripts have an `Origin` header; those of pictures and frames only have a `Referer`. */
const isFromShell = ({ origin, referer = '' }: IncomingHttpHeaders) =>
  origin ? origin === shellOrigin : referer.startsWith(`${shellOrigin}/`);

/** CORS headers, with which the application in the native shells may read the replies. */
export function corsHeaders({ origin, ...headers }: IncomingHttpHeaders): Record<string, string> {
  if (origin !== shellOrigin) return {};
  return {
    'Access-Control-Allow-Origin': origin,
    'Access-Control-Allow-Credentials': 'true',
    'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE',
    'Access-Control-Allow-Headers': headers['access-control-request-headers'] ?? '',
    Vary: 'Origin',
  };
}

/** Attributes of the session cookie. For the native shells, which are another site, browsers need "SameSite=None". */
export const cookieAttributes = (headers: IncomingHttpHeaders) =>
  isFromShell(headers) ? 'SameSite=None; Secure' : 'SameSite=Lax';
