import { effect, inject, Signal, signal } from '@angular/core';
import { PageStack } from './page-stack';
import { sleep, whenIdle } from './idle';

/** Components in a separate file that the first page does not need. */
export class LazyParts<Parts> {
  readonly #load: () => Promise<Parts>;
  readonly #loaded = signal<Parts | undefined>(undefined);
  #loading = false;

  constructor(load: () => Promise<Parts>) {
    this.#load = load;
  }

  /** Starts loading when the first page is open, or at once if the components are in view. */
  inject({ inView }: { inView: boolean }): Signal<Parts | undefined> {
    const stack = inject(PageStack);
    const waiting = effect(() => {
      const page = stack.top()?.name;
      if (!inView && (!page || page === 'LoadingPage')) return;
      waiting.destroy();
      void this.#loadWithRetries(inView);
    });
    return this.#loaded.asReadonly();
  }

  /** Retries until the file has been loaded, since the network may be down. */
  async #loadWithRetries(inView: boolean): Promise<void> {
    if (this.#loading) return;
    this.#loading = true;
    if (!inView) await whenIdle();
    while (!this.#loaded()) {
      try {
        this.#loaded.set(await this.#load());
      } catch {
        await sleep(2000);
      }
    }
  }
}
