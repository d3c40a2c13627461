import type { C_Game, C_Result } from '../data/event';

export interface MarketRow {
  readonly title: string;
  readonly results: readonly C_Result[];
}

/** A market as shown on the page of its event: a list of results, or a table. */
export interface C_GameGroupByName extends C_Game {
  /** The titles of the columns. */
  readonly headerTitles?: readonly string[];
  /** The rows of a table. Their titles replace the labels on the odds buttons. */
  readonly combinedResults?: readonly MarketRow[];
  /** Final scores: home wins, draws, away wins. */
  readonly scoreColumns?: readonly (readonly C_Result[])[];
}
