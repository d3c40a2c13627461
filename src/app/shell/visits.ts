import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import type { Page } from '../platform/page';

type Visit = Pick<Page, 'name' | 'params'>;

/** Keeps for each step of the browser's history what its page was opened with, which no address tells. */
@Service()
export class Visits {
  readonly #location = inject(Location);
  readonly #visits = new Map<number, Visit>();
  /** Steps from before a reload have smaller numbers. */
  #latest = Date.now();

  /** The present step shows this page. */
  record({ name, params }: Page): void {
    this.#visits.set(++this.#latest, { name, params });
    this.#location.replaceState(this.#location.path(), '', { visit: this.#latest });
  }

  find(state: unknown): Visit | undefined {
    return this.#visits.get((state as { visit: number } | null)?.visit ?? 0);
  }
}
