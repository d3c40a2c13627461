import { Random } from '../random.ts';
import { liberties, sideServices } from './knowledge.ts';
import type { Liberties } from './knowledge.ts';

type Fields = Record<string, unknown>;

/** How a side service fares for the whole day. */
export type Trouble = 'fine' | 'broken' | 'closed' | 'silent';

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && value.length === 0);

/**
 * Answers as real servers write them when things go badly: all that their peers must bear, and the stand-in would
 * never do. The same seed makes the same day, and what has not changed between two answers reads alike in both.
 */
export class BadDay {
  readonly #seed: number;

  constructor(seed: number) {
    this.#seed = seed;
  }

  troubleOf(path: string): Trouble {
    const address = path.toLowerCase();
    const down = sideServices.filter((_, place) => this.#chance(`service ${place}`).next() < 0.7);
    const place = down.findIndex((service) => address.endsWith(`/${service.toLowerCase()}`));
    if (place < 0) return 'fine';
    // A browser has few connections to one server: it would stand still if many kept theirs.
    if (place === this.#seed % down.length) return 'silent';
    return this.#chance(`trouble ${place}`).pick(['broken', 'closed']);
  }

  /** The answer of an operation, with the liberties that its servers take. */
  rewrite(path: string, answer: unknown): unknown {
    const address = path.toLowerCase();
    const allowed = liberties.find(([end]) => end.test(address))?.[1];
    return allowed ? this.#value(answer, '', address, allowed) : answer;
  }

  #chance(subject: string): Random {
    return new Random(this.#seed, ...[...subject].map((letter) => letter.charCodeAt(0)));
  }

  /** `trail` tells the value from all others of the answer, wherever it stands in a list. */
  #value(value: unknown, name: string, trail: string, allowed: Liberties): unknown {
    const chance = this.#chance(trail);
    if (allowed.blank?.includes(name) && isEmpty(value)) return chance.pick([value, ...allowed.blanks!]);
    if (allowed.missing?.includes(name) && chance.next() < 0.3) return chance.pick([undefined, null]);
    if (allowed.textual?.includes(name) && typeof value === 'number')
      return chance.pick([value, String(value)]);
    if (Array.isArray(value)) return this.#list(value, name, trail, allowed);
    if (typeof value !== 'object' || value === null) return value;
    const names = new Set([...Object.keys(value), ...(allowed.blank ?? []).filter(() => name === '')]);
    const fields = [...names].map((field) => [
      field,
      this.#value((value as Fields)[field], field, `${trail}.${field}`, allowed),
    ]);
    return Object.fromEntries(fields);
  }

  #list(list: unknown[], name: string, trail: string, allowed: Liberties): unknown[] {
    if (allowed.optional?.includes(name) && this.#chance(`${trail} empty`).next() < 0.2) return [];
    const parts = list.map((part, index) => {
      const { NodeId, Name } = Object(part) as Fields;
      const own = `${trail} ${String(NodeId ?? index)}`;
      const place = [String(Name), own].map((key) => this.#chance(key).next());
      return { part: this.#value(part, '[]', own, allowed), place };
    });
    if (allowed.unordered?.includes(name)) {
      parts.sort(({ place: [a, b] }, { place: [c, d] }) => a - c || b - d);
    }
    return parts.map(({ part }) => part);
  }
}
