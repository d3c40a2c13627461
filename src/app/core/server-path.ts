import { attempt } from './attempt';
import type { BootConfiguration } from './globals';

/** Servers that no setting names. */
const others = ['/checkreceivemailmvc', '/cacheservices'];

/**
 * Whether a server answers this path, and no file or page of the site. So count paths that servers may read in more than
 * one way: with an invalid encoding, or with "." or ".." as an encoded part, which browsers leave in its place.
 */
export function isServerPath(path: string, settings: BootConfiguration): boolean {
  const servers = Object.entries(settings)
    .filter(([name]) => /^(URLBASE|LOBBY_JACKPOTS)/.test(name))
    .map(([, address]) => decoded(new URL(String(address), location.origin).pathname).replace(/\/$/, ''))
    .filter(Boolean);
  const asked = decoded(path);
  const isAmbiguous = !isValid(path) || /%u[0-9a-f]{4}|\/\.\.?(\/|$)/.test(asked);
  return isAmbiguous || [...servers, ...others].some((server) => asked.startsWith(server));
}

/** A "%" that begins no encoded character stands for itself. */
const isValid = (path: string) =>
  attempt(() => decodeURIComponent(path.replace(/%(?![0-9a-f]{2})/gi, '%25'))) !== undefined;

/**
 * The application mixes letter cases and doubles slashes, and some servers have kin whose names only begin like theirs.
 * Links may encode letters, also more than once: servers still find what is meant. Their names are plain ASCII.
 */
function decoded(path: string): string {
  const once = path.replace(/%[0-7][0-9a-f]/gi, (code) => decodeURIComponent(code));
  return once === path ? path.toLowerCase().replace(/[\\/]+/g, '/') : decoded(once);
}
