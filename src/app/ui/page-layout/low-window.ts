import { Service, signal } from '@angular/core';

/** What the bars over and under a page leave room for. */
const lowest = 300;

const isLow = () => innerHeight <= lowest;

/** Whether the window is as low as one that is enlarged four times: nothing but the top bar can stand still there. */
@Service()
export class LowWindow {
  readonly #is = signal(isLow());
  readonly is = this.#is.asReadonly();

  constructor() {
    addEventListener('resize', () => this.#is.set(isLow()));
  }
}
