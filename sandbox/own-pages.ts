import type { IncomingHttpHeaders } from 'node:http';

/** From here the native shells load the application. */
export const shellSite = 'http://application.localhost';

/** The servers that act for whoever is logged in. */
const acting =
  /^\/+(tvexonline\w*|transactionapi|userserviceapi|loginservicesapi|checkreceivemailmvc|iforium|playtech|eventbus|veridas)\//i;

/** These the application asks for in the background. Who opens one as a page or a frame was led there by an address. */
const neverOpened =
  /\/(create(online)?payment|changelimits|appendlimitssurvey|payoutbetticket\w*|closebet)$/i;

/**
 * A link or a form on a foreign page brings the customer's cookie along; but browsers say from where a request comes,
 * and no page can make them say otherwise. What says nothing is no browser.
 */
export function mayAsk(path: string, headers: IncomingHttpHeaders): boolean {
  const from = headers['sec-fetch-site'] ?? 'same-origin';
  if (headers['sec-fetch-mode'] === 'navigate' && neverOpened.test(path)) return false;
  return from === 'same-origin' || isOfShell(headers) || !acting.test(path);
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
