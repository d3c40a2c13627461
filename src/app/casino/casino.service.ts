import { Service, signal } from '@angular/core';

/** Counts the seconds by which jackpots grow while customers look at them. */
@Service()
export class CasinoService {
  readonly #jackpotCounter = signal(0);
  readonly jackpotCounter = this.#jackpotCounter.asReadonly();

  tickJackpotCounter(count: number): void {
    this.#jackpotCounter.set(count);
  }
}
