import { effect, inject, Signal, signal } from '@angular/core';
import { PageStack } from './page-stack';
import { sleep, whenIdle } from './idle';

/** Parts of the screen in a file of their own, which the first page does without. */
export class LazyParts<Parts> {
  readonly #load: () => Promise<Parts>;
  readonly #loaded = signal<Parts | undefined>(undefined);
  #loading = false;

  constructor(load: () => Promise<Parts>) {
    this.#load = load;
  }

  /** They are loaded when the first page stands, or at once where they are in view. */
  inject({ inView }: { inView: boolean }): Signal<Parts | undefined> {
    const stack = inject(PageStack);
    const waiting = effect(() => {
      const page = stack.top()?.name;
      if (!inView && (!page || page === 'LoadingPage')) return;
      waiting.destroy();
      void this.#loadUntilThere(inView);
    });
    return this.#loaded.asReadonly();
  }

  /** Without the network they are asked for until they come. */
  async #loadUntilThere(inView: boolean): Promise<void> {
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
