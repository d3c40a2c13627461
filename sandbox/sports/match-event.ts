/*
 * Turns a fixture and the market plans of its sport into markets with odds, and settles bets on
 * them. A market number leads through #planOf to a plan and a line code; the code gives the value
 * of the line, and the value gives the outcomes. Their chances are the share of simulated courses
 * in which they win, while won checks the same outcomes against the real course of the fixture.
 * Numbers depend on the position of a plan in its list, so reordering plans changes the meaning of
 * ids already given out.
 */
import { marketId, resultId } from './betting-event.ts';
import type { BettingEvent, Market } from './betting-event.ts';
import type { Course } from './course.ts';
import { matchStateAt } from './fixtures.ts';
import type { Fixture, MatchState } from './fixtures.ts';
import { noLines } from './markets/market-plan.ts';
import type { MarketPlan, Outcome } from './markets/market-plan.ts';
import { marketsOf } from './markets/markets.ts';
import { isTimed } from './plans.ts';
import { oddsFor } from './simulations.ts';
import type { Simulations } from './simulations.ts';

/**
 * The number of a market is the index of its plan times 100, plus the code of its line. Only the last plan of a sport
 * may have codes above 99.
 */
const codesPerPlan = 100;

/** The names of the sides. In baseball they include the pitchers. */
function sidesOf({ league, home, away, id }: Fixture): [string, string] {
  if (league.sport !== 'baseball') return [home, away];
  // Home takes one of the first three and away one of the last three, so the two always differ. An
  // id of 7 gives the indices 1 and 4. Using only the id keeps the names the same on every call.
  const pitchers = ['R. Holloway', 'T. Okinami', 'J. Garrick', 'M. Arcedo', 'L. Tachihara', 'D. Kestrel'];
  return [`${home} (${pitchers[id % 3]})`, `${away} (${pitchers[3 + (id % 3)]})`];
}

/** True for some seconds after a goal, when all markets are closed. */
function justScored({ plan }: Fixture, state?: MatchState): boolean {
  const last = state?.course.scores.at(-1);
  // A rate above 3, as in basketball or handball, means scores so frequent that the markets would
  // hardly ever be open.
  if (!state || !last || !isTimed(plan) || plan.rules.rate > 3) return false;
  // Moments are measured in periods, so the difference is converted to seconds. With periods of 45
  // minutes, 20 seconds are about 0.0074 of a period.
  return (state.moment - last.at) * plan.minutes * 60 < 20;
}

/** The chances of each market, cached as long as the simulations from which they were calculated. */
const chanceCache = new WeakMap<readonly Course[], Map<number, number[]>>();

/** A match, whose odds are calculated from simulations. */
export class MatchEvent implements BettingEvent {
  readonly id;
  readonly league;
  readonly name: string;
  readonly start;
  readonly end;
  readonly fixture: Fixture;
  readonly #simulations: Simulations;
  readonly #sides: readonly [string, string];
  readonly #plans: readonly MarketPlan[];

  constructor(fixture: Fixture, simulations: Simulations) {
    this.id = fixture.id;
    this.league = fixture.league;
    this.start = fixture.start;
    this.end = fixture.end;
    this.fixture = fixture;
    this.#simulations = simulations;
    this.#sides = sidesOf(fixture);
    this.#plans = marketsOf(fixture);
    this.name = this.#sides.join(' - ');
  }

  markets(now: number, types?: readonly number[]): Market[] {
    const state = matchStateAt(this.fixture, now);
    return this.#plans.flatMap((plan, planIndex) => {
      // Filtering inside the loop keeps planIndex the position in the full list, on which the ids
      // depend.
      if (types && !types.includes(plan.type)) return [];
      const codes = (plan.lines ?? noLines).codes(this.fixture, state);
      // A request for certain types gets one line per plan, the first code.
      const selected = types ? codes.slice(0, 1) : codes;
      return selected.map((code) => this.#market(planIndex, code, now, state));
    });
  }

  market(number: number, now: number): Market | undefined {
    const state = matchStateAt(this.fixture, now);
    const { plan, planIndex, code } = this.#planOf(number);
    // The codes can change with the state of the match, so a line offered earlier may be gone and
    // gives undefined.
    const offered = (plan.lines ?? noLines).codes(this.fixture, state).includes(code);
    return offered ? this.#market(planIndex, code, now, state) : undefined;
  }

  won(market: number, result: number): boolean {
    const { plan, code } = this.#planOf(market);
    // Does not ask whether the line is still offered, so a bet on a line that has since
    // disappeared can be settled. The value must therefore come out the same as when the bet was
    // made.
    const outcomes = plan.outcomes((plan.lines ?? noLines).value(this.fixture, code), this.fixture);
    return outcomes[result].wins(this.fixture.course);
  }

  #planOf(number: number) {
    // The limit lets the last plan use large codes: with 10 plans, 1234 is plan 9 with code 334,
    // not plan 12.
    const planIndex = Math.min(Math.floor(number / codesPerPlan), this.#plans.length - 1);
    return { plan: this.#plans[planIndex], planIndex, code: number - planIndex * codesPerPlan };
  }

  #market(planIndex: number, code: number, now: number, state?: MatchState): Market {
    const { fixture } = this;
    const plan = this.#plans[planIndex];
    const lines = plan.lines ?? noLines;
    const value = lines.value(fixture, code);
    const outcomes = plan.outcomes(value, fixture);
    const chances = this.#chances(plan, outcomes, planIndex * codesPerPlan + code, now);
    const id = marketId(fixture.id, planIndex * codesPerPlan + code);
    const [home, away] = this.#sides;
    // Ids are made from the index before any result is omitted below, because won uses that index
    // to find the outcome.
    const results = outcomes.map(({ name, order }, index) => ({
      id: resultId(id, index),
      name: name.replaceAll('#1', home).replaceAll('#2', away),
      odd: oddsFor(chances[index]),
      order: order ?? index,
    }));
    // Results that are certain or impossible take no bets: short markets are locked, longer ones omit the result.
    const settled = (chance: number) => state !== undefined && (chance === 0 || chance === 1);
    // One settled result locks a whole market of up to three outcomes.
    const short = outcomes.length <= 3;
    return {
      id,
      type: plan.type,
      name: typeof plan.name === 'string' ? plan.name : plan.name(value),
      display: plan.display,
      category: plan.category,
      priority: 1000 - planIndex,
      line: lines.text(value),
      locked: justScored(fixture, state) || (short && chances.some(settled)),
      results: short ? results : results.filter((_, index) => !settled(chances[index])),
    };
  }

  #chances({ chance }: MarketPlan, outcomes: readonly Outcome[], number: number, now: number): number[] {
    // A plan with its own chance function needs no simulations, and its odds do not change with
    // the time.
    if (chance) return outcomes.map((outcome) => chance(this.fixture, outcome));
    // The cache only helps if the same array comes back while nothing has changed. The map inside
    // has just the market number as its key, so an array must belong to a single fixture.
    const simulations = this.#simulations.of(this.fixture, now);
    const cached = chanceCache.get(simulations) ?? new Map<number, number[]>();
    chanceCache.set(simulations, cached);
    const chances =
      cached.get(number) ?? outcomes.map(({ wins }) => simulations.filter(wins).length / simulations.length);
    cached.set(number, chances);
    return chances;
  }
}
