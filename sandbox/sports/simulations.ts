import { Random } from '../random.ts';
import { notStarted, play, playPeriods } from './course.ts';
import type { Course } from './course.ts';
import { matchStateAt } from './fixtures.ts';
import type { Fixture } from './fixtures.ts';

const simulationCount = 300;
/** The number of matches whose simulations are cached. */
const cacheSize = 500;
const minute = 60_000;

/** How often the odds of a match change, in milliseconds. */
const changeIntervals = { live: 20_000, coming: 6 * minute };

interface CacheEntry {
  readonly key: string;
  readonly courses: readonly Course[];
}

/**
 * Simulates how a match may continue, many times. The chance of a result is the share of simulations in which it comes
 * true.
 */
export class Simulations {
  readonly #cache = new Map<number, CacheEntry>();

  of(fixture: Fixture, now: number): readonly Course[] {
    const { id, plan, edge, league } = fixture;
    const state = matchStateAt(fixture, now);
    const interval = state ? changeIntervals.live : changeIntervals.coming;
    const step = Math.floor((now + (id % 997) * 997) / interval);
    const score = state?.course.periods.map(String).join() ?? '';
    const key = `${step} ${score}`;
    const cached = this.#cache.get(id);
    if (cached?.key === key) return cached.courses;

    const currentEdge = edge + Math.sin(step * 0.9 + id) * 0.06;
    const { course = notStarted, moment = 0 } = state ?? {};
    const { rules } = plan;
    const courses = Array.from({ length: simulationCount }, (_, number) => {
      const random = new Random(id, number);
      // Football is the only sport with bets on who scores.
      return rules.kind === 'timed' && league.sport !== 'soccer'
        ? playPeriods(rules, currentEdge, random, course, moment)
        : play(rules, currentEdge, random, course, moment);
    });
    this.#cache.delete(id);
    this.#cache.set(id, { key, courses });
    if (this.#cache.size > cacheSize) this.#cache.delete(this.#cache.keys().next().value!);
    return courses;
  }
}

/** The odds for a chance, less the operator's margin, and rounded to the usual steps. */
export function oddsFor(chance: number): number {
  const fair = 0.94 / Math.min(0.985, Math.max(0.004, chance));
  const step = [
    [1.5, 0.01],
    [3, 0.05],
    [6, 0.1],
    [12, 0.5],
    [30, 1],
  ].find(([limit]) => fair < limit)?.[1];
  return Math.max(1.01, Number((Math.round(fair / (step ?? 5)) * (step ?? 5)).toFixed(2)));
}
