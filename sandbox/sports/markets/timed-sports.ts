/*
 * Builds the betting markets of the timed sports as plain data: each entry of timedSports is a
 * list of market plans made by shared builders from the numbers of that sport. Lines for totals
 * and handicaps start from expected, which turns the scoring rules and the edge of a fixture into
 * two average scores; totalsAround uses their sum and handicapsAround their difference. Outcomes
 * are conditions on a course, so MatchEvent can use the same ones to calculate chances and to
 * settle bets. The number of periods given to a helper has to match the part of the match that its
 * market covers.
 */
import type { Pair } from '../course.ts';
import { advantageOf, totalOf } from '../course.ts';
import type { Fixture } from '../fixtures.ts';
import {
  firstHalf,
  handicaps,
  handicapSides,
  matchWinner,
  overUnder,
  period,
  sides,
  sum,
  threeWay,
  total,
  totals,
} from './common.ts';
import { half, linesAround } from './market-plan.ts';
import type { Lines, MarketPlan, Outcome } from './market-plan.ts';

/** The expected score after a number of periods. */
function expected({ plan: { rules }, edge }: Fixture, periods: number): Pair {
  // Set rules have no rate and no values, so this check also lets the next line compile.
  if (rules.kind === 'sets') return [0, 0];
  const { rate, values } = rules;
  // The number of scores times their average value. Four periods of basketball give 4 * 11 * (2 +
  // 2 + 3 + 1) / 4 = 88 points for each side.
  const each = (periods * rate * values.reduce((all, value) => all + value, 0)) / values.length;
  const strength = advantageOf(rules, edge);
  // With a strength of 1.1, 88 becomes 96.8 and 80: the product of both scores stays the same,
  // while their sum grows a little.
  return [each * strength, each / strength];
}

const totalsAround = (periods: number, step: number, count: number): Lines =>
  linesAround((fixture) => half(sum(expected(fixture, periods))), step, count);

function handicapsAround(periods: number, step: number, count: number): Lines {
  const middle = (fixture: Fixture) => {
    const [home, away] = expected(fixture, periods);
    // A stronger home side gets a negative middle: 96.8 against 80 gives half(-16.8).
    return half(away - home);
  };
  return linesAround(middle, step, count);
}

/**
 * Only for matches of two periods, since the total covers exactly one. Basketball, with four,
 * passes 2 for its first half instead.
 */
const halves = (step: number): MarketPlan[] => [
  {
    type: 3,
    name: 'Resultado de la 1ª parte',
    display: '3way',
    category: 'periods',
    outcomes: () => threeWay(firstHalf),
  },
  totals(12, 'Total en la 1ª parte', totalsAround(1, step, 1), firstHalf),
];

/** Combines each result of a market with over and under. */
const withTotal = (first: readonly Outcome[], second: readonly Outcome[]): Outcome[] =>
  first.flatMap((one, index) =>
    second.map((other, answer) => ({
      name: `${one.name} y ${other.name}`,
      order: index * 2 + answer,
      // Both conditions are checked on the same course, so the chance of a pair includes how much
      // the two depend on each other. Multiplying two separate chances would lose that.
      wins: (course) => one.wins(course) && other.wins(course),
    })),
  );

const winnerAndTotal = (periods: number): MarketPlan => ({
  type: 1330,
  name: 'Ganador y total',
  display: '2buttonline',
  category: 'combined',
  lines: totalsAround(periods, 5, 0),
  // The order in withTotal is index * 2 + answer, so the second list must have no more than two
  // outcomes; a third would get the same order as the first pair of the next result.
  outcomes: (value) => withTotal(sides(total), overUnder(total)(value)),
});

/** A handicap combined with a total. It has only one line, from the main lines of both. */
function handicapAndTotal(periods: number): MarketPlan {
  const [handicap, points] = [handicapsAround(periods, 1, 0), totalsAround(periods, 1, 0)];
  return {
    type: 993,
    name: 'Hándicap y total',
    display: '2buttonline',
    category: 'combined',
    lines: {
      codes: () => [0],
      // A line has a single number as its value, so the margin is stored in steps of 10,000 and
      // the total is added to it.
      value: (fixture) => handicap.value(fixture, 0) * 10_000 + points.value(fixture, 0),
      text: (both) => {
        const [margin, sumOfPoints] = splitLines(both);
        return `<Hcap>${margin}|<Totals>${sumOfPoints}`;
      },
    },
    outcomes: (both) => {
      const [margin, sumOfPoints] = splitLines(both);
      return withTotal(handicapSides(total)(margin), overUnder(total)(sumOfPoints));
    },
  };
}

/** Splits the number that contains both lines. */
function splitLines(both: number): Pair {
  // Exact while the margin is a multiple of 0.5 and the total is at least 0 and below 2500. A
  // margin of -4.5 with a total of 176.5 is stored as -44823.5; divided by 5000 that rounds to -9,
  // which gives -4.5 and leaves 176.5.
  const margin = Math.round(both / 5000) / 2;
  return [margin, both - margin * 10_000];
}

const quarters = (word: string, count: number): MarketPlan[] =>
  Array.from({ length: count }, (_, index) => ({
    type: 139,
    name: `Ganador del ${index + 1}º ${word}`,
    display: '3way',
    category: 'periods',
    // The index counts from zero, the name from one.
    outcomes: () => threeWay(period(index)),
  }));

const basketball = (winner: number): MarketPlan[] => [
  matchWinner(winner, total),
  handicaps(259, 'Hándicap', handicapsAround(4, 2, 2)),
  totals(393, 'Total de puntos', totalsAround(4, 4, 2)),
  winnerAndTotal(4),
  handicapAndTotal(4),
  ...quarters('cuarto', 4),
  totals(12, 'Puntos en la 1ª mitad', totalsAround(2, 4, 1), firstHalf),
];

const baseball = (winner: number, handicap: number, runs: number): MarketPlan[] => [
  matchWinner(winner, total),
  handicaps(handicap, 'Hándicap de carreras', handicapsAround(9, 1, 1)),
  totals(runs, 'Total de carreras', totalsAround(9, 1, 2)),
  {
    type: 45,
    name: 'Resultado tras 5 entradas',
    display: '3way',
    category: 'periods',
    // Only the first five innings count, so a draw is possible here although the match itself has
    // none.
    outcomes: () => threeWay(({ periods }) => totalOf(periods.slice(0, 5))),
  },
];

const iceHockey = (winner: number): MarketPlan[] => [
  matchWinner(winner, total),
  handicaps(259, 'Hándicap', handicapsAround(3, 1, 1)),
  totals(18, 'Total de goles', totalsAround(3, 1, 2)),
  {
    type: 158,
    name: 'Resultado en el tiempo reglamentario',
    display: '3way',
    category: 'winner',
    // Leaves out whatever is played after the third period, so this market needs a draw, unlike
    // the match winner.
    outcomes: () => threeWay(({ periods }) => totalOf(periods.slice(0, 3))),
  },
  ...quarters('periodo', 3),
];

/** The markets of sports with a fixed playing time. A suffix such as "_us" is for one country. */
export const timedSports: Readonly<Record<string, readonly MarketPlan[]>> = {
  futsal: [matchWinner(1, total, true), totals(18, 'Total de goles', totalsAround(2, 1, 2)), ...halves(1)],
  handball: [
    matchWinner(1, total, true),
    totals(18, 'Total de goles', totalsAround(2, 2, 2)),
    handicaps(259, 'Hándicap', handicapsAround(2, 1, 2)),
    ...halves(2),
  ],
  rugby: [
    matchWinner(1, total, true),
    handicaps(159, 'Hándicap', handicapsAround(2, 3, 2)),
    totals(18, 'Total de puntos', totalsAround(2, 4, 2)),
    ...halves(3),
  ],
  basketball: basketball(184),
  basketball_us: basketball(97),
  american_football: [
    matchWinner(97, total),
    handicaps(259, 'Hándicap', handicapsAround(4, 3, 2)),
    totals(18, 'Total de puntos', totalsAround(4, 3, 2)),
    winnerAndTotal(4),
    ...quarters('cuarto', 4),
  ],
  ice_hockey: iceHockey(184),
  ice_hockey_us: iceHockey(97),
  baseball: baseball(184, 874, 959),
  baseball_jp: baseball(158, 259, 317),
};
