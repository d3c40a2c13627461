/*
 * Keeps a list of terms in a signal and writes it to the device store as JSON after each change.
 */
import { signal } from '@angular/core';
import { attempt } from '../../../core/attempt';
import { deviceStore } from '../../../core/storage';

const key = 'searchItems';

/** The recent search terms on this device, newest first. */
export class RecentTerms {
  readonly #terms = signal(stored());
  readonly list = this.#terms.asReadonly();

  add(term: string): void {
    // A term already in the list keeps its place.
    this.#store(this.list().includes(term) ? this.list() : [term, ...this.list()]);
  }

  remove(term: string): void {
    this.#store(this.list().filter((other) => other !== term));
  }

  #store(terms: readonly string[]): void {
    this.#terms.set(terms);
    deviceStore.write(key, JSON.stringify(terms));
  }
}

function stored(): readonly string[] {
  // Stored content that isn't an array counts as an empty list.
  const terms: unknown = attempt(() => JSON.parse(deviceStore.read(key) ?? '[]'));
  return Array.isArray(terms) ? terms.map(String) : [];
}
