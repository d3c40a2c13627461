/*
 * Lists the markets of football. Each outcome tests a whole simulated course: most read the final
 * score or that of one half, while the scorer and first-goal markets read the single goals in
 * `scores`. Combined bets test both conditions on the same course, so the link between them is
 * counted in and chances need not be multiplied. Player names are derived from the club's name,
 * and a goal refers to a player by his position in that list.
 */
import type { Course, Pair } from '../course.ts';
import type { Fixture } from '../fixtures.ts';
import { playersOf } from '../names.ts';
import {
  away as awayWins,
  draw,
  firstHalf,
  home as homeWins,
  matchWinner,
  period,
  signed,
  sum,
  threeWay,
  total,
  totals,
  yesNo,
} from './common.ts';
import { linesAround } from './market-plan.ts';
import type { MarketPlan, Outcome } from './market-plan.ts';

/**
 * The main line is 2.5 and the others alternate below and above it: a count of 2 gives 2.5, 1.5,
 * 3.5, 0.5 and 4.5.
 */
const goals = (count: number) => linesAround(2.5, 1, count);
/**
 * The order must match the names '#1', 'Empate' and '#2' used below, because both are read by the
 * same index.
 */
const results = [homeWins, draw, awayWins];

/** The six players of a club who can score. */
function scorersOf({ league, home, away }: Fixture, side: 0 | 1): string[] {
  const club = [home, away][side];
  // The seed depends only on the letters of the name, so a club asks for the same players in each
  // match of its league. For "AB" it is 65 * 31 + 66 = 2081.
  const seed = [...club].reduce((mixed, letter) => mixed * 31 + letter.charCodeAt(0), 0);
  return playersOf(league.country, false, seed, 6);
}

/**
 * Undefined in a match without goals, which equals neither side. It relies on `scores` being in
 * order of play.
 */
const firstTo = (course: Course) => course.scores.at(0)?.side;

/** A market with one result for each player. `which` selects the goals that count. */
const scorers = (type: number, name: string, which: (scores: Course['scores']) => Course['scores']) =>
  ({
    type,
    name,
    display: 'goalscorer',
    category: 'players',
    outcomes: (_value, fixture) =>
      ([0, 1] as const).flatMap((side) =>
        scorersOf(fixture, side).map((player, index) => ({
          name: player,
          // Positions repeat for the two clubs, so the side has to be compared as well. Without
          // goals no player wins; when all goals count, several can win at once.
          wins: ({ scores }: Course) =>
            which(scores).some((score) => score.side === side && score.player === index),
        })),
      ),
  }) satisfies MarketPlan;

/** Combines the match result with a second bet that has two results. */
const resultAnd = (first: [string, Outcome['wins']], second: [string, Outcome['wins']]): Outcome[] =>
  results.flatMap((result, index) =>
    [first, second].map(([name, test], answer) => ({
      name: `${['#1', 'Empate', '#2'][index]} y ${name}`,
      order: index * 2 + answer,
      // A draw with more than 2.5 goals therefore needs at least 2:2, which separate chances for
      // the two bets would not show.
      wins: (course: Course) => result(total(course)) && test(course),
    })),
  );

const bothScore = (course: Course) => total(course).every((own) => own > 0);

const exactScores: Pair[] = [0, 1, 2, 3, 4].flatMap((own) =>
  [0, 1, 2, 3, 4].map((other): Pair => [own, other]),
);

/** Combines the side that scores first with the match result, plus a result for a match without goals. */
function resultAndFirst(): Outcome[] {
  // `side * 2` skips the draw, as only a side can score first. Side 1 with a draw is named '#2 y
  // Empate' and gets order 1 * 3 + 1 = 4.
  const names = ['#1', 'Empate', '#2'];
  const rows = ([0, 1] as const).flatMap((side) =>
    results.map((result, index) => ({
      name: `${names[side * 2]} y ${names[index]}`,
      order: side * 3 + index,
      wins: (course: Course) => firstTo(course) === side && result(total(course)),
    })),
  );
  // Without goals none of the six rows above can win, so this result completes the market.
  return [...rows, { name: 'Sin goles', order: 6, wins: (course) => sum(total(course)) === 0 }];
}

export const football: readonly MarketPlan[] = [
  matchWinner(1, total, true),
  totals(18, 'Total de goles', goals(2)),
  {
    type: 10,
    name: 'Doble oportunidad',
    display: '3buttonlist',
    category: 'winner',
    // Each result excludes one outcome of the match, so two of the three win: after 1:0 these are
    // 1X and 12.
    outcomes: () => [
      { name: '1X', wins: (course) => !awayWins(total(course)) },
      { name: '12', wins: (course) => !draw(total(course)) },
      { name: 'X2', wins: (course) => !homeWins(total(course)) },
    ],
  },
  {
    type: 43,
    name: 'Marcan los dos equipos',
    display: '2way',
    category: 'totals',
    outcomes: () => yesNo(bothScore),
  },
  {
    type: 4,
    name: '1X2 con hándicap',
    display: '3buttonlist',
    category: 'handicaps',
    lines: linesAround(-1, 2, 1),
    // The lines are -1, -3 and 1, whole numbers on purpose of the middle result: 2:1 with -1
    // becomes 1:1, a draw. The away name shows the opposite sign, but all three tests add the
    // value to the home side.
    outcomes: (value) => [
      { name: `#1 (${signed(value)})`, wins: (course) => total(course)[0] + value > total(course)[1] },
      { name: `Empate (${signed(value)})`, wins: (course) => total(course)[0] + value === total(course)[1] },
      { name: `#2 (${signed(-value)})`, wins: (course) => total(course)[0] + value < total(course)[1] },
    ],
  },
  {
    type: 3,
    name: 'Resultado de la 1ª parte',
    display: '3way',
    category: 'periods',
    outcomes: () => threeWay(firstHalf),
  },
  {
    type: 45,
    name: 'Resultado de la 2ª parte',
    display: '3way',
    category: 'periods',
    // Index 1 is the second half alone: after 1:0 and 0:1 the away side wins here, though the
    // match is drawn.
    outcomes: () => threeWay(period(1)),
  },
  totals(12, 'Goles en la 1ª parte', linesAround(1.5, 1, 1), firstHalf),
  {
    type: 39,
    name: 'Resultado y total Más/Menos',
    display: '3buttonlist',
    category: 'combined',
    lines: goals(1),
    outcomes: (value) =>
      resultAnd(
        [`más ${value}`, (course) => sum(total(course)) > value],
        [`menos ${value}`, (course) => sum(total(course)) < value],
      ),
  },
  {
    type: 7,
    name: 'Resultado y primer equipo en marcar',
    display: '3buttonlist',
    category: 'combined',
    outcomes: resultAndFirst,
  },
  {
    type: 988,
    name: 'Resultado y marcan los dos',
    display: '3buttonlist',
    category: 'combined',
    outcomes: () => resultAnd(['sí', bothScore], ['no', (course) => !bothScore(course)]),
  },
  {
    type: 1391,
    name: 'Primer gol y total de goles',
    display: '2buttonline',
    category: 'combined',
    lines: linesAround(2.5, 1, 0, (value) => `<Hcap>${value}`),
    outcomes: (value) =>
      (['Más', 'Menos'] as const).flatMap((word) =>
        ([0, 1] as const).map((side) => ({
          name: `#${side + 1} y ${word} ${value}`,
          // The comparison with the line binds tighter than `===`, so 'Más' needs the sum above
          // the line and 'Menos' needs it not above. Without goals all four results lose.
          wins: (course: Course) =>
            firstTo(course) === side && (word === 'Más') === sum(total(course)) > value,
        })),
      ),
  },
  scorers(74, 'Primer goleador', (scores) => scores.slice(0, 1)),
  scorers(75, 'Marca durante el partido', (scores) => scores),
  scorers(76, 'Último goleador', (scores) => scores.slice(-1)),
  {
    type: 149,
    name: 'Número exacto de goles',
    display: '4buttonlist',
    category: 'score',
    outcomes: () => [
      ...[0, 1, 2, 3, 4, 5, 6].map((count) => ({
        name: String(count),
        wins: (course: Course) => sum(total(course)) === count,
      })),
      { name: '7 o más', wins: (course) => sum(total(course)) >= 7 },
    ],
  },
  {
    type: 114,
    name: 'Marcador exacto',
    display: 'correctscorelistwithslider',
    category: 'score',
    // Covers 0:0 to 4:4, 25 scores. A score such as 5:0 matches none of them, so the chances can
    // add up to less than 1.
    outcomes: () =>
      exactScores.map((score) => ({
        name: score.join(':'),
        // Arrays are compared by identity, so both scores are turned into text first.
        wins: (course) => total(course).join() === score.join(),
      })),
  },
  {
    type: 161,
    name: 'Goleador y victoria',
    display: 'scorecastwincast',
    category: 'players',
    outcomes: (_value, fixture) =>
      ([0, 1] as const).flatMap((side) =>
        scorersOf(fixture, side)
          .slice(0, 3)
          .map((player, index) => ({
            name: `${player} marca y gana #${side + 1}`,
            // Cutting the list to its first three names keeps the positions, so `index` still
            // matches `score.player`.
            wins: (course: Course) =>
              (side === 0 ? homeWins : awayWins)(total(course)) &&
              course.scores.some((score) => score.side === side && score.player === index),
          })),
      ),
  },
  {
    type: 29,
    name: 'Goles: par o impar',
    display: '2way',
    category: 'totals',
    // A match without goals counts as even.
    outcomes: () => [
      { name: 'Par', wins: (course) => sum(total(course)) % 2 === 0 },
      { name: 'Impar', wins: (course) => sum(total(course)) % 2 === 1 },
    ],
  },
];
