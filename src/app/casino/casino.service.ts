import { Service, signal } from '@angular/core';

/** Counts the seconds for which a lobby is shown. Tiles add a cent per second to a game's own jackpot. */
@Service()
export class CasinoService {
  readonly #jackpotCounter = signal(0);
  readonly jackpotCounter = this.#jackpotCounter.asReadonly();

  tickJackpotCounter(count: number): void {
    this.#jackpotCounter.set(count);
  }
}
