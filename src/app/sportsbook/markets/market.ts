import type { C_Game, C_Result } from '../data/event';

export interface MarketRow {
  readonly title: string;
  readonly results: readonly C_Result[];
}

/** A market as the page of its event shows it: a list of results under its name, or a table. */
export interface C_GameGroupByName extends C_Game {
  /** The titles over the columns. */
  readonly headerTitles?: readonly string[];
  /** The rows of a table, whose titles say what its buttons bet on. */
  readonly combinedResults?: readonly MarketRow[];
  /** Final scores: home wins, draws, away wins. */
  readonly scoreColumns?: readonly (readonly C_Result[])[];
}
