import { Service, signal } from '@angular/core';

/** Handlers of "back" for what is open over all pages without being a dialog, such as a floating game window. */
@Service()
export class BackHandlers {
  readonly #handlers = signal<readonly (() => void)[]>([]);

  /** Returns a function that removes the handler again. */
  add(handler: () => void): () => void {
    this.#handlers.update((handlers) => [...handlers, handler]);
    return () => this.#handlers.update((handlers) => handlers.filter((other) => other !== handler));
  }

  latest(): (() => void) | undefined {
    return this.#handlers().at(-1);
  }
}
