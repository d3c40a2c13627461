/*
 * Defines the markets of sports played in sets. Most of them read the sets or points of a
 * simulated course, as in other sports. The tennis markets on a single game or point work
 * differently: their line code encodes the set, game and point being played, and is decoded again
 * for the name, the text and the winner. They take their chance from the strength of the players
 * instead of from simulated courses.
 */
import type { Course } from '../course.ts';
import type { Fixture } from '../fixtures.ts';
import { gameWinner, pointWinner, tennisGame } from '../tennis.ts';
import { handicapAround, handicaps, matchWinner, period, setsWon, sides, totals } from './common.ts';
import { linesAround } from './market-plan.ts';
import type { Lines, MarketPlan } from './market-plan.ts';

/** Markets for the winners of the first sets, which are always played. */
const setWinners = (type: number, count = 2): MarketPlan => ({
  type,
  display: '2way',
  category: 'periods',
  name: (value) => `Ganador del set ${value}`,
  lines: {
    // Codes are set numbers from 0, and finished sets drop out. At moment 1.4 with three sets,
    // codes 1 and 2 remain; before the match all are on offer.
    codes: (_fixture, state) =>
      Array.from({ length: count }, (_, index) => index).filter(
        (set) => set >= Math.floor(state?.moment ?? 0),
      ),
    value: (_fixture, code) => code + 1,
    text: (value) => `<Set>${value}`,
  },
  // The value counts sets from 1 and `period` from 0.
  outcomes: (value) => sides(period(value - 1)),
});

/** The market for the final score in sets, such as 2-1. */
const setScore = (toWin: number): MarketPlan => ({
  type: 110,
  name: 'Resultado en sets',
  display: '3buttonlist',
  category: 'score',
  // The loser can have 0 to toWin - 1 sets, so a toWin of 2 gives 2-0, 2-1, 0-2 and 1-2.
  outcomes: () =>
    [0, 1].flatMap((side) =>
      Array.from({ length: toWin }, (_, lost) => {
        const score = side === 0 ? [toWin, lost] : [lost, toWin];
        return { name: score.join('-'), wins: (course: Course) => setsWon(course).join() === score.join() };
      }),
    ),
});

/** Encodes a game and a point as the code of a line: set 2, game 4 is 36, and its third point is 363. */
const gameCode = (set: number, game: number) => set * 16 + game;
/**
 * Reverses `gameCode`: 36 gives set 2 and game 4, both counted from 0. A game number has to stay
 * below 16, or it would spill into the set.
 */
const parseGameCode = (code: number) => ({ set: Math.floor(code / 16), game: code % 16 });

const currentGameLine = (
  code: (game: ReturnType<typeof tennisGame>) => number,
  text: Lines['text'],
): Lines => ({
  // Without a state there is no current game, so these markets have no lines before the start.
  codes: (fixture, state) => (state ? [code(tennisGame(fixture, state))] : []),
  value: (_fixture, number) => number,
  text,
});

/** A market on a single game or point. Its chance depends only on the strength of the players. */
const gameOrPointMarket = (
  plan: Pick<MarketPlan, 'type' | 'name'>,
  lines: Lines,
  winner: (fixture: Fixture, code: number) => 0 | 1,
): MarketPlan => ({
  ...plan,
  display: '2way',
  category: 'periods',
  lines,
  // The winner is looked up by code and the course is ignored. Counting wins over many courses
  // would therefore give only 0 or 1, which is why the plan brings its own `chance`.
  outcomes: (code, fixture) =>
    ([0, 1] as const).map((side) => ({ name: `#${side + 1}`, wins: () => winner(fixture, code) === side })),
  // The two chances add up to 1: an edge of 0.5 gives 0.6 for '#1' and 0.4 for '#2'.
  chance: ({ edge }, { name }) => 0.5 + (name === '#1' ? edge : -edge) / 5,
});

const gameName = (code: number) => {
  const { set, game } = parseGameCode(code);
  return `Set ${set + 1} juego ${game + 1}`;
};
/**
 * Shown numbers start at 1, so code 36 becomes set 3, game 5.
 */
const gameText = (code: number) => {
  const { set, game } = parseGameCode(code);
  return `<Set>${set + 1}|<Game>${game + 1}`;
};

const gameMarkets: MarketPlan[] = [
  gameOrPointMarket(
    { type: 979, name: (code) => `${gameName(code)}: ganador` },
    currentGameLine(({ set, game }) => gameCode(set, game), gameText),
    (fixture, code) => gameWinner(fixture, parseGameCode(code).set, parseGameCode(code).game),
  ),
  gameOrPointMarket(
    { type: 1089, name: (code) => `${gameName(Math.floor(code / 10))} punto ${(code % 10) + 1}: ganador` },
    currentGameLine(
      ({ set, game, point }) => gameCode(set, game) * 10 + point,
      (code) => `${gameText(Math.floor(code / 10))}|<Point>${(code % 10) + 1}`,
    ),
    (fixture, code) => {
      // The last decimal digit is the point, so 363 splits into code 36 and point 3.
      const { set, game } = parseGameCode(Math.floor(code / 10));
      return pointWinner(fixture, set, game, code % 10);
    },
  ),
];

/**
 * The main line follows the edge: 5 points and an edge of 0.4 give half(-2) = -1.5, with -2.5 and
 * -0.5 beside it. It applies to the total of all sets, not to the sets won.
 */
const handicap = (points: number, count = 1) => handicaps(259, 'Hándicap', handicapAround(points, 1, count));

/** The markets of sports played in sets. Markets with codes of 100 or more must be the last in their list. */
export const setSports: Readonly<Record<string, readonly MarketPlan[]>> = {
  tennis: [
    matchWinner(97, setsWon),
    totals(195, 'Total de juegos', linesAround(21.5, 1, 2)),
    handicap(5),
    setWinners(262),
    setScore(2),
    ...gameMarkets,
  ],
  table_tennis: [
    matchWinner(97, setsWon),
    totals(393, 'Total de puntos', linesAround(72.5, 4, 1)),
    handicap(8),
    setWinners(262, 3),
    setScore(3),
  ],
  badminton: [
    matchWinner(97, setsWon),
    totals(393, 'Total de puntos', linesAround(82.5, 5, 1)),
    setWinners(262),
    setScore(2),
  ],
  volleyball: [
    matchWinner(97, setsWon),
    totals(18, 'Total de puntos', linesAround(172.5, 6, 1)),
    handicap(12),
    setWinners(262, 3),
    setScore(3),
  ],
  darts: [
    matchWinner(97, setsWon),
    totals(393, 'Total de legs', linesAround(15.5, 1, 1)),
    setWinners(262, 3),
    setScore(3),
  ],
  snooker: [matchWinner(97, setsWon), totals(459, 'Total de frames', linesAround(7.5, 1, 1))],
  esports: [matchWinner(97, setsWon), totals(393, 'Total de mapas', linesAround(2.5, 1, 0)), setWinners(262)],
  pelota: [matchWinner(97, setsWon), handicap(8)],
  boxeo: [matchWinner(1, setsWon)],
  artes_marciales: [matchWinner(97, setsWon)],
};
