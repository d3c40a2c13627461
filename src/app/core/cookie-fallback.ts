// Pages that a phone loads from its own files have no cookies. Its storage keeps there what they would.
import { attempt } from './attempt';
import { deviceStore, tabStore } from './storage';

interface Kept {
  value: string;
  /** In milliseconds since 1970. Without it, it ends with the browsing session. */
  until?: number;
}

const keyOf = (name: string) => `cookie:${name}`;

export function keep(name: string, value: string, lifetime?: number | null): void {
  const key = keyOf(name);
  deviceStore.remove(key);
  tabStore.remove(key);
  if (typeof lifetime !== 'number') tabStore.write(key, JSON.stringify({ value }));
  else if (lifetime > 0) deviceStore.write(key, JSON.stringify({ value, until: Date.now() + lifetime }));
}

export function read(name: string): string | null {
  const text = tabStore.read(keyOf(name)) ?? deviceStore.read(keyOf(name));
  const kept = attempt(() => JSON.parse(text ?? 'null') as Kept | null);
  return kept && Date.now() < (kept.until ?? Infinity) ? kept.value : null;
}
