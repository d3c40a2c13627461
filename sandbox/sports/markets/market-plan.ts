import type { Course } from '../course.ts';
import type { Fixture, MatchState } from '../fixtures.ts';

/** The categories by which the application filters the markets of an event. */
export const categories = {
  winner: { CategoryId: 60, CategoryName: 'Ganador', IsRelevant: true },
  totals: { CategoryId: 61, CategoryName: 'Totales', IsRelevant: true },
  handicaps: { CategoryId: 62, CategoryName: 'Hándicap', IsRelevant: true },
  periods: { CategoryId: 63, CategoryName: 'Por partes', IsRelevant: false },
  combined: { CategoryId: 64, CategoryName: 'Combinadas', IsRelevant: false },
  players: { CategoryId: 65, CategoryName: 'Jugadores', IsRelevant: false },
  score: { CategoryId: 66, CategoryName: 'Marcador', IsRelevant: false },
} as const;

/** A result that can be bet on. In its name, "#1" and "#2" stand for the two sides. */
export interface Outcome {
  readonly name: string;
  /** The position in the market; by default that in the list. */
  readonly order?: number;
  readonly wins: (course: Course) => boolean;
}

/** The lines of a market, such as 1.5, 2.5 and 3.5 goals. Each line is a separate market, with a code below 100. */
export interface Lines {
  /** The codes of the lines on offer, the main line first. */
  readonly codes: (fixture: Fixture, state?: MatchState) => readonly number[];
  readonly value: (fixture: Fixture, code: number) => number;
  /** The line in the server's format. */
  readonly text: (value: number) => string;
}

export interface MarketPlan {
  readonly type: number;
  readonly name: string | ((value: number) => string);
  /** The layout in which the application shows the results. */
  readonly display: string;
  readonly category: keyof typeof categories;
  readonly lines?: Lines;
  readonly outcomes: (value: number, fixture: Fixture) => readonly Outcome[];
  /** The chance of a result that does not follow from the course of a match. */
  readonly chance?: (fixture: Fixture, outcome: Outcome) => number;
}

export const spov = (value: number) => `<Spov>${value}`;
export const noLines: Lines = { codes: () => [0], value: () => 0, text: () => '' };

/** Lines around an expected value, with `count` lines on each side of the main line. */
export function linesAround(
  middle: number | ((fixture: Fixture) => number),
  step: number,
  count: number,
  text = spov,
): Lines {
  const codes = [0];
  for (let away = 1; away <= count; away += 1) codes.push(away * 2 - 1, away * 2);
  return {
    codes: () => codes,
    value: (fixture, code) => {
      const main = typeof middle === 'number' ? middle : middle(fixture);
      return main + Math.ceil(code / 2) * step * (code % 2 ? -1 : 1);
    },
    text,
  };
}

/** Rounds to a half, so that a bet can't end in a tie. */
export const half = (value: number) => Math.floor(value) + 0.5;
