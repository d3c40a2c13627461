import { Service, signal } from '@angular/core';

/** What lies over all pages and is no dialog, such as a drawer: each knows how a step back puts it away. */
@Service()
export class BackHandlers {
  readonly #ways = signal<readonly (() => void)[]>([]);

  /** Returns what takes the way back off again. */
  add(way: () => void): () => void {
    this.#ways.update((ways) => [...ways, way]);
    return () => this.#ways.update((ways) => ways.filter((other) => other !== way));
  }

  latest(): (() => void) | undefined {
    return this.#ways().at(-1);
  }
}
