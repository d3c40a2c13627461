import type { Course } from '../course.ts';
import type { Fixture, Standing } from '../fixtures.ts';

/** The chips by which an event's markets are filtered. */
export const categories = {
  winner: { CategoryId: 60, CategoryName: 'Ganador', IsRelevant: true },
  totals: { CategoryId: 61, CategoryName: 'Totales', IsRelevant: true },
  handicaps: { CategoryId: 62, CategoryName: 'Hándicap', IsRelevant: true },
  parts: { CategoryId: 63, CategoryName: 'Por partes', IsRelevant: false },
  combined: { CategoryId: 64, CategoryName: 'Combinadas', IsRelevant: false },
  players: { CategoryId: 65, CategoryName: 'Jugadores', IsRelevant: false },
  score: { CategoryId: 66, CategoryName: 'Marcador', IsRelevant: false },
} as const;

/** One result that can be bet on. In names "#1" and "#2" stand for the sides. */
export interface Outcome {
  readonly name: string;
  /** Its place in the market; that in the list when absent. */
  readonly order?: number;
  readonly wins: (course: Course) => boolean;
}

/** The lines of a market, such as 1.5, 2.5 and 3.5 goals. Each is a market of its own with a code below 100. */
export interface Lines {
  /** The codes on offer now, the main line first. */
  readonly codes: (fixture: Fixture, standing?: Standing) => readonly number[];
  readonly value: (fixture: Fixture, code: number) => number;
  /** The line as the server writes it. */
  readonly text: (value: number) => string;
}

export interface MarketPlan {
  readonly type: number;
  readonly name: string | ((value: number) => string);
  /** How the results are laid out. */
  readonly display: string;
  readonly category: keyof typeof categories;
  readonly lines?: Lines;
  readonly outcomes: (value: number, fixture: Fixture) => readonly Outcome[];
  /** How likely a result is, for what the parts of a course don't tell. */
  readonly chance?: (fixture: Fixture, outcome: Outcome) => number;
}

export const spov = (value: number) => `<Spov>${value}`;
export const noLines: Lines = { codes: () => [0], value: () => 0, text: () => '' };

/** Lines around what is to be expected, with `count` on each side of the main one. */
export function around(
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

/** A half next to a number, so that no bet ends level. */
export const half = (value: number) => Math.floor(value) + 0.5;
