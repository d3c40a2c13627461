import { Random } from '../random.ts';
import { faultsByOperation, optionalServices } from './allowed-faults.ts';
import type { Faults } from './allowed-faults.ts';

type Fields = Record<string, unknown>;

/** How an optional service responds. It stays the same for a seed. */
export type ServiceState = 'working' | 'error' | 'gone' | 'silent';

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && value.length === 0);

/**
 * Changes replies in the ways in which those of real servers differ from the ordinary ones of the simulation, and which
 * the application must tolerate. The same seed gives the same changes, and a value that is equal in two replies is
 * changed in the same way in both.
 */
export class FaultyReplies {
  readonly #seed: number;

  constructor(seed: number) {
    this.#seed = seed;
  }

  serviceState(path: string): ServiceState {
    const address = path.toLowerCase();
    const failing = optionalServices.filter((_, index) => this.#randomFor(`service ${index}`).next() < 0.7);
    const index = failing.findIndex((service) => address.endsWith(`/${service.toLowerCase()}`));
    if (index < 0) return 'working';
    // At most one service is silent, since each silent request blocks one of the few connections of a browser.
    if (index === this.#seed % failing.length) return 'silent';
    return this.#randomFor(`trouble ${index}`).pick(['error', 'gone']);
  }

  /** The reply of an operation with the faults that are allowed for it. */
  rewrite(path: string, answer: unknown): unknown {
    const address = path.toLowerCase();
    const allowed = faultsByOperation.find(([end]) => end.test(address))?.[1];
    return allowed ? this.#change(answer, '', address, allowed) : answer;
  }

  #randomFor(subject: string): Random {
    return new Random(this.#seed, ...[...subject].map((letter) => letter.charCodeAt(0)));
  }

  /** `path` leads to the value within the reply. It contains the ids of list items, not their indices. */
  #change(value: unknown, name: string, path: string, allowed: Faults): unknown {
    const chance = this.#randomFor(path);
    if (allowed.emptyFields?.includes(name) && isEmpty(value))
      return chance.pick([value, ...allowed.emptyValues!]);
    if (allowed.missing?.includes(name) && chance.next() < 0.3) return chance.pick([undefined, null]);
    if (allowed.numbersAsText?.includes(name) && typeof value === 'number')
      return chance.pick([value, String(value)]);
    if (Array.isArray(value)) return this.#changeList(value, name, path, allowed);
    if (typeof value !== 'object' || value === null) return value;
    const names = new Set([...Object.keys(value), ...(allowed.emptyFields ?? []).filter(() => name === '')]);
    const fields = [...names].map((field) => [
      field,
      this.#change((value as Fields)[field], field, `${path}.${field}`, allowed),
    ]);
    return Object.fromEntries(fields);
  }

  #changeList(list: unknown[], name: string, path: string, allowed: Faults): unknown[] {
    if (allowed.sometimesEmpty?.includes(name) && this.#randomFor(`${path} empty`).next() < 0.2) return [];
    const parts = list.map((part, index) => {
      const { NodeId, Name } = Object(part) as Fields;
      const own = `${path} ${String(NodeId ?? index)}`;
      const sortKey = [String(Name), own].map((key) => this.#randomFor(key).next());
      return { part: this.#change(part, '[]', own, allowed), sortKey };
    });
    if (allowed.unordered?.includes(name)) {
      parts.sort(({ sortKey: [a, b] }, { sortKey: [c, d] }) => a - c || b - d);
    }
    return parts.map(({ part }) => part);
  }
}
