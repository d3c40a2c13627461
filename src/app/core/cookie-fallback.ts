// Replaces cookies by web storage where the page has none, because a native shell loads it from local files.
import { attempt } from './attempt';
import { deviceStore, tabStore } from './storage';

interface StoredCookie {
  value: string;
  /** In milliseconds since 1970. Without this date the cookie ends with the browsing session. */
  until?: number;
}

const keyOf = (name: string) => `cookie:${name}`;

export function store(name: string, value: string, lifetime?: number | null): void {
  const key = keyOf(name);
  deviceStore.remove(key);
  tabStore.remove(key);
  if (typeof lifetime !== 'number') tabStore.write(key, JSON.stringify({ value }));
  else if (lifetime > 0) deviceStore.write(key, JSON.stringify({ value, until: Date.now() + lifetime }));
}

export function read(name: string): string | null {
  const text = tabStore.read(keyOf(name)) ?? deviceStore.read(keyOf(name));
  const stored = attempt(() => JSON.parse(text ?? 'null') as StoredCookie | null);
  return stored && Date.now() < (stored.until ?? Infinity) ? stored.value : null;
}
