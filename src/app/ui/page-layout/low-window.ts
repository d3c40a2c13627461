import { Service, signal } from '@angular/core';

/** In pixels. */
const maxLowHeight = 300;

const isLow = () => innerHeight <= maxLowHeight;

/** Whether the window is so low, as with a zoom of 400%, that only the top bar may stay fixed above the page. */
@Service()
export class LowWindow {
  readonly #isLow = signal(isLow());
  readonly isLow = this.#isLow.asReadonly();

  constructor() {
    addEventListener('resize', () => this.#isLow.set(isLow()));
  }
}
