import { attempt } from './attempt';
import type { BootConfiguration } from './globals';

/** Server paths that are not part of any setting. */
const otherServerPaths = [
  '/checkreceivemailmvc',
  '/cacheservices',
  '/jackpotservices.appservice',
  '/livegamedata',
];

/**
 * Whether this path belongs to a server operation and not to a file or page of the site. Also true for ambiguous paths,
 * which servers may interpret differently: those with an invalid encoding, or with an encoded "." or "..", which browsers
 * don't resolve.
 */
export function isServerPath(path: string, settings: BootConfiguration): boolean {
  const servers = Object.entries(settings)
    .filter(([name]) => /^(URLBASE|LOBBY_JACKPOTS)/.test(name))
    .map(([, address]) => normalize(new URL(String(address), location.origin).pathname).replace(/\/$/, ''))
    .filter(Boolean);
  const normalized = normalize(path);
  const isAmbiguous = !isValid(path) || /%u[0-9a-f]{4}|\/\.\.?(\/|$)/.test(normalized);
  return isAmbiguous || [...servers, ...otherServerPaths].some((server) => normalized.startsWith(server));
}

/** Whether the encoding is valid. A "%" without two hexadecimal digits is allowed and means itself. */
const isValid = (path: string) =>
  attempt(() => decodeURIComponent(path.replace(/%(?![0-9a-f]{2})/gi, '%25'))) !== undefined;

/**
 * Brings a path into the form in which it is compared: servers ignore letter case and double slashes, and decode ASCII
 * characters that are encoded, even several times.
 */
function normalize(path: string): string {
  const once = path.replace(/%[0-7][0-9a-f]/gi, (code) => decodeURIComponent(code));
  return once === path ? path.toLowerCase().replace(/[\\/]+/g, '/') : normalize(once);
}
