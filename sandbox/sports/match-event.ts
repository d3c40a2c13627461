import { marketId, resultId } from './betting-event.ts';
import type { BettingEvent, Market } from './betting-event.ts';
import type { Course } from './course.ts';
import { standingOf } from './fixtures.ts';
import type { Fixture, Standing } from './fixtures.ts';
import { oddsFor } from './futures.ts';
import type { Futures } from './futures.ts';
import { noLines } from './markets/market-plan.ts';
import type { MarketPlan, Outcome } from './markets/market-plan.ts';
import { marketsOf } from './markets/markets.ts';
import { isTimed } from './plans.ts';

/** A market's number is its place in the list of its sport, and the code of its line below 100. Only the last one has more codes. */
const linesEach = 100;

/** The names of the sides; in baseball with their pitchers. */
function sidesOf({ league, home, away, id }: Fixture): [string, string] {
  if (league.sport !== 'baseball') return [home, away];
  const pitchers = ['R. Holloway', 'T. Okinami', 'J. Garrick', 'M. Arcedo', 'L. Tachihara', 'D. Kestrel'];
  return [`${home} (${pitchers[id % 3]})`, `${away} (${pitchers[3 + (id % 3)]})`];
}

/** What follows a score stays closed for some seconds. */
function justScored({ plan }: Fixture, standing?: Standing): boolean {
  const last = standing?.course.scores.at(-1);
  if (!standing || !last || !isTimed(plan) || plan.rules.rate > 3) return false;
  return (standing.moment - last.at) * plan.minutes * 60 < 20;
}

/** The chances of each market, which hold as long as the futures that they were counted in. */
const counted = new WeakMap<readonly Course[], Map<number, number[]>>();

/** A match, whose odds are what its futures say. */
export class MatchEvent implements BettingEvent {
  readonly id;
  readonly league;
  readonly name: string;
  readonly start;
  readonly end;
  readonly fixture: Fixture;
  readonly #futures: Futures;
  readonly #sides: readonly [string, string];
  readonly #plans: readonly MarketPlan[];

  constructor(fixture: Fixture, futures: Futures) {
    this.id = fixture.id;
    this.league = fixture.league;
    this.start = fixture.start;
    this.end = fixture.end;
    this.fixture = fixture;
    this.#futures = futures;
    this.#sides = sidesOf(fixture);
    this.#plans = marketsOf(fixture);
    this.name = this.#sides.join(' - ');
  }

  markets(now: number, types?: readonly number[]): Market[] {
    const standing = standingOf(this.fixture, now);
    return this.#plans.flatMap((plan, place) => {
      if (types && !types.includes(plan.type)) return [];
      const codes = (plan.lines ?? noLines).codes(this.fixture, standing);
      const wanted = types ? codes.slice(0, 1) : codes;
      return wanted.map((code) => this.#market(place, code, now, standing));
    });
  }

  market(number: number, now: number): Market | undefined {
    const standing = standingOf(this.fixture, now);
    const { plan, place, code } = this.#planOf(number);
    const offered = (plan.lines ?? noLines).codes(this.fixture, standing).includes(code);
    return offered ? this.#market(place, code, now, standing) : undefined;
  }

  won(market: number, result: number): boolean {
    const { plan, code } = this.#planOf(market);
    const outcomes = plan.outcomes((plan.lines ?? noLines).value(this.fixture, code), this.fixture);
    return outcomes[result].wins(this.fixture.course);
  }

  #planOf(number: number) {
    const place = Math.min(Math.floor(number / linesEach), this.#plans.length - 1);
    return { plan: this.#plans[place], place, code: number - place * linesEach };
  }

  #market(place: number, code: number, now: number, standing?: Standing): Market {
    const { fixture } = this;
    const plan = this.#plans[place];
    const lines = plan.lines ?? noLines;
    const value = lines.value(fixture, code);
    const outcomes = plan.outcomes(value, fixture);
    const chances = this.#chances(plan, outcomes, place * linesEach + code, now);
    const id = marketId(fixture.id, place * linesEach + code);
    const [home, away] = this.#sides;
    const results = outcomes.map(({ name, order }, index) => ({
      id: resultId(id, index),
      name: name.replaceAll('#1', home).replaceAll('#2', away),
      odd: oddsFor(chances[index]),
      order: order ?? index,
    }));
    // What is certain or out of reach takes no bets: a short market closes, a long one loses the result.
    const settled = (chance: number) => standing !== undefined && (chance === 0 || chance === 1);
    const short = outcomes.length <= 3;
    return {
      id,
      type: plan.type,
      name: typeof plan.name === 'string' ? plan.name : plan.name(value),
      display: plan.display,
      category: plan.category,
      priority: 1000 - place,
      line: lines.text(value),
      locked: justScored(fixture, standing) || (short && chances.some(settled)),
      results: short ? results : results.filter((_, index) => !settled(chances[index])),
    };
  }

  #chances({ chance }: MarketPlan, outcomes: readonly Outcome[], number: number, now: number): number[] {
    if (chance) return outcomes.map((outcome) => chance(this.fixture, outcome));
    const futures = this.#futures.of(this.fixture, now);
    const known = counted.get(futures) ?? new Map<number, number[]>();
    counted.set(futures, known);
    const chances =
      known.get(number) ?? outcomes.map(({ wins }) => futures.filter(wins).length / futures.length);
    known.set(number, chances);
    return chances;
  }
}
