/*
 * Supplies the building blocks from which the sports assemble their markets. A score reader picks
 * a pair of numbers from a course, a test compares the pair, and `when` joins both into the `wins`
 * function of an outcome. Builders for lines return a function of the line's value, so one plan
 * serves all its lines. Nothing here computes a chance; outcomes only say whether a given course
 * wins.
 */
import { setsOf, totalOf } from '../course.ts';
import type { Course, Pair } from '../course.ts';
import type { Fixture } from '../fixtures.ts';
import { half, linesAround } from './market-plan.ts';
import type { Lines, MarketPlan, Outcome } from './market-plan.ts';

/** Reads a score from the course of a match: the total, or that of some periods. */
type ScoreReader = (course: Course) => Pair;

export const total: ScoreReader = ({ periods }) => totalOf(periods);
export const setsWon: ScoreReader = ({ periods }) => setsOf(periods);
/**
 * Counts from 0. A period that was not played reads as 0:0, so neither side wins it, but a
 * three-way market would see a draw.
 */
export const period =
  (number: number): ScoreReader =>
  ({ periods }) =>
    periods.at(number) ?? [0, 0];
/**
 * An odd number of periods is cut down: of three, only the first counts.
 */
export const firstHalf: ScoreReader = ({ periods }) => totalOf(periods.slice(0, periods.length / 2));

export const home = ([own, other]: Pair) => own > other;
/**
 * The names are swapped against `home`, so `own` is the second number of the pair.
 */
export const away = ([other, own]: Pair) => own > other;
export const draw = ([one, other]: Pair) => one === other;
export const sum = ([one, other]: Pair) => one + other;

const when = (scoreIn: ScoreReader, test: (score: Pair) => boolean) => (course: Course) =>
  test(scoreIn(course));

export const sides = (scoreIn: ScoreReader): Outcome[] => [
  { name: '#1', wins: when(scoreIn, home) },
  { name: '#2', wins: when(scoreIn, away) },
];
export const threeWay = (scoreIn: ScoreReader): Outcome[] => [
  { name: '#1', wins: when(scoreIn, home) },
  { name: 'Empate', wins: when(scoreIn, draw) },
  { name: '#2', wins: when(scoreIn, away) },
];
export const overUnder =
  (scoreIn: ScoreReader) =>
  (value: number): Outcome[] => [
    { name: `Más ${value}`, wins: when(scoreIn, (score) => sum(score) > value) },
    { name: `Menos ${value}`, wins: when(scoreIn, (score) => sum(score) < value) },
  ];

export const signed = (value: number) => (value > 0 ? `+${value}` : String(value));

/**
 * The value is added to the home side and, with the opposite sign, to the away side. At 3:1 and
 * -1.5, home wins with 1.5 > 1 and away fails with 2.5 > 3. A whole value could make both lose, as
 * -2 does here.
 */
export const handicapSides =
  (scoreIn: ScoreReader) =>
  (value: number): Outcome[] => [
    { name: `#1 ${signed(value)}`, wins: when(scoreIn, ([own, other]) => own + value > other) },
    { name: `#2 ${signed(-value)}`, wins: when(scoreIn, ([other, own]) => own - value > other) },
  ];
export const yesNo = (wins: Outcome['wins']): Outcome[] => [
  { name: 'Sí', wins },
  { name: 'No', wins: (course) => !wins(course) },
];

/** Handicaps around the expected difference: the stronger side gives points. */
export const handicapAround = (points: number, step: number, count: number, text?: Lines['text']) =>
  linesAround(({ edge }: Fixture) => half(-edge * points), step, count, text);

const winner = { category: 'winner' } as const;

/** The market for the winner of the match, with or without a draw. */
export const matchWinner = (type: number, scoreIn: ScoreReader, withDraw = false): MarketPlan => ({
  ...winner,
  type,
  name: withDraw ? 'Resultado del partido' : 'Ganador del partido',
  display: withDraw ? '3way' : '2way',
  // Without the draw, a tied score makes neither result win, so the reader has to suit the sport.
  outcomes: () => (withDraw ? threeWay(scoreIn) : sides(scoreIn)),
});

export const totals = (type: number, name: string, lines: Lines, scoreIn = total): MarketPlan => ({
  type,
  name,
  lines,
  category: 'totals',
  display: '2buttonline',
  outcomes: overUnder(scoreIn),
});

export const handicaps = (type: number, name: string, lines: Lines, scoreIn = total): MarketPlan => ({
  type,
  name,
  lines,
  category: 'handicaps',
  display: '2buttonline',
  outcomes: handicapSides(scoreIn),
});
