import type { IncomingHttpHeaders } from 'node:http';

/** From here the native shells load the application. */
export const shellSite = 'http://application.localhost';

/** The servers that act for whoever is logged in. */
const acting =
  /^\/+(tvexonline\w*|transactionapi|userserviceapi|loginservicesapi|checkreceivemailmvc|iforium|playtech|eventbus|veridas)\//i;

/**
 * A link or a form on a foreign page brings the customer's cookie along; but browsers say from where a request comes,
 * and no page can make them say otherwise. What says nothing is no browser.
 */
export function mayAsk(path: string, { origin, ...headers }: IncomingHttpHeaders): boolean {
  const from = headers['sec-fetch-site'] ?? 'same-origin';
  return from === 'same-origin' || origin === shellSite || !acting.test(path);
}
