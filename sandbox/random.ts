/** A random number generator with a seed: the same seed gives the same numbers. */
export class Random {
  #state = 0;

  /** Combines several numbers into one seed. */
  constructor(...seed: number[]) {
    for (const part of seed) this.#state = Math.floor(this.next() * 4294967296) ^ part;
  }

  /** From 0 up to, not including, 1. */
  next(): number {
    this.#state = (this.#state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(this.#state ^ (this.#state >>> 15), 1 | this.#state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  }

  /** A whole number from `low` to `high`, both included. */
  between(low: number, high: number): number {
    return low + Math.floor(this.next() * (high - low + 1));
  }

  pick<T>(list: readonly T[]): T {
    return list[this.between(0, list.length - 1)];
  }

  /** A random count with the given average (Poisson distribution). */
  count(mean: number): number {
    const limit = Math.exp(-mean);
    let times = 0;
    for (let chance = this.next(); chance > limit; chance *= this.next()) times += 1;
    return times;
  }
}
