import { attempt } from './attempt';
import type { BootConfiguration } from './globals';

/** Servers that no setting names. */
const others = ['/checkreceivemailmvc', '/cacheservices'];

/** Whether a server answers this path, and no file or page of the site. Paths with an invalid encoding count as theirs. */
export function isServerPath(path: string, settings: BootConfiguration): boolean {
  const servers = Object.entries(settings)
    .filter(([name]) => /^(URLBASE|LOBBY_JACKPOTS)/.test(name))
    .flatMap(([, address]) => normalized(new URL(String(address), location.origin).pathname) || []);
  const asked = normalized(path);
  return asked === undefined || [...servers, ...others].some((server) => asked.startsWith(server));
}

/**
 * The application mixes letter cases and doubles slashes, and some servers have kin whose names only begin like theirs.
 * Links may encode letters, also twice, and contain "..": servers still find what is meant. Servers differ in how they
 * read an invalid encoding, so that there is no answer for one.
 */
function normalized(path: string): string | undefined {
  // A "%" that begins no encoded character stands for itself.
  const encoded = path.replace(/%(?![0-9a-f]{2}|u)/gi, '%25');
  const decoded = attempt(() => decodeURIComponent(encoded));
  if (decoded === undefined) return undefined;
  const read = new URL(`http://site${decoded}`).pathname.replace(/\/+/g, '/');
  return read === path ? read.toLowerCase().replace(/\/$/, '') : normalized(read);
}
