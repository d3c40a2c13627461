import { Random } from '../random.ts';
import { nothing, play, playParts } from './course.ts';
import type { Course } from './course.ts';
import { standingOf } from './fixtures.ts';
import type { Fixture } from './fixtures.ts';

const many = 300;
/** Matches whose futures are remembered. */
const capacity = 500;
const minute = 60_000;

/** How often the view on a match changes: a running one every few seconds, a coming one every few minutes. */
const steps = { live: 20_000, coming: 6 * minute };

interface Known {
  readonly key: string;
  readonly courses: readonly Course[];
}

/** What may become of matches. Odds are how often something happens in these futures. */
export class Futures {
  readonly #known = new Map<number, Known>();

  of(fixture: Fixture, now: number): readonly Course[] {
    const { id, plan, edge, league } = fixture;
    const standing = standingOf(fixture, now);
    const interval = standing ? steps.live : steps.coming;
    const step = Math.floor((now + (id % 997) * 997) / interval);
    const score = standing?.course.parts.map(String).join() ?? '';
    const key = `${step} ${score}`;
    const known = this.#known.get(id);
    if (known?.key === key) return known.courses;

    const view = edge + Math.sin(step * 0.9 + id) * 0.06;
    const { course = nothing, moment = 0 } = standing ?? {};
    const { rules } = plan;
    const courses = Array.from({ length: many }, (_, number) => {
      const random = new Random(id, number);
      // Only football has bets on who scores.
      return rules.kind === 'timed' && league.sport !== 'soccer'
        ? playParts(rules, view, random, course, moment)
        : play(rules, view, random, course, moment);
    });
    this.#known.delete(id);
    this.#known.set(id, { key, courses });
    if (this.#known.size > capacity) this.#known.delete(this.#known.keys().next().value!);
    return courses;
  }
}

/** The odds of something with this chance, on the steps of a betting slip and with the house's part taken off. */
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
