import { decodeText } from './decode-text';
import type { BootConfiguration } from './globals';

/** Servers that no setting names. */
const others = ['/checkreceivemailmvc', '/cacheservices'];

/** Whether a server answers this path, and no file or page of the site. */
export function isServerPath(path: string, settings: BootConfiguration): boolean {
  const servers = Object.entries(settings)
    .filter(([name]) => /^(URLBASE|LOBBY_JACKPOTS)/.test(name))
    .map(([, address]) => plain(new URL(String(address), location.origin).pathname))
    .filter(Boolean);
  return [...servers, ...others].some((server) => plain(path).startsWith(server));
}

/**
 * The application mixes letter cases and doubles slashes, and some servers have kin whose names only begin like theirs.
 * Links write signs encoded, and take detours, by which servers still find what is meant.
 */
function plain(path: string): string {
  const read = new URL(`http://site${decodeText(path)}`).pathname.replace(/\/+/g, '/');
  return read === path ? read.toLowerCase().replace(/\/$/, '') : plain(read);
}
