import type { C_Result } from '../data/event';
import { shortTeamNames } from './team-names';

/** One line of a market, such as over/under 2.5, with its results. */
export interface Line {
  readonly marketName: string;
  readonly teams: readonly [home: string, away: string];
  /** The values of the line by key, such as `Hcap` and `Totals`. */
  readonly values: Partial<Record<string, string>>;
  readonly results: readonly C_Result[];
}

type Titles = (line: Line) => readonly string[];

/** The table of a market that combines two outcomes: one in the column titles, the other in the row titles. */
export interface CombinedTable {
  readonly types: readonly number[];
  readonly columns: Titles;
  readonly rows: Titles;
  /** The `SortOrder` of the results in each row. */
  readonly places: readonly (readonly number[])[];
  /** Shows the rows of every line. By default, only the first line is shown. */
  readonly everyLine?: true;
}

const outcomes: Titles = () => ['1', 'X', '2'];
const doubleChances: Titles = () => ['1/X', '1/2', '2/X'];
const teams: Titles = (line) => line.teams;
const shortTeams: Titles = (line) => shortTeamNames(line.teams);

/** Both teams with their handicaps, such as "REA + 1.5" and "NOR - 1.5". */
const teamsWithHandicap: Titles = (line) => {
  const handicap = Number(line.values['Hcap'] ?? 0);
  const [home, away] = shortTeams(line);
  return [`${home} ${signed(handicap)}`, `${away} ${signed(-handicap)}`];
};
const signed = (value: number) => `${value > 0 ? '+' : '-'} ${Math.abs(value)}`;

const yesOrNo: Titles = () => ['Si', 'No'];
const firstToScore: Titles = (line) => [...line.teams, 'Sin Goles'];

const onlyValue = ({ values }: Line) => Object.values(values)[0] ?? '';
const overUnder = (value: string | number = '') => [`Más ${value}`, `Menos ${value}`];
const overUnderLine: Titles = (line) => overUnder(onlyValue(line));
const overUnderTotal: Titles = ({ values }) => overUnder(values['Totals']);
const overUnderHandicap: Titles = ({ values }) => overUnder(Math.abs(Number(values['Hcap'] ?? 0)));

/** Takes both words from the name of the market, as in "Resultado y Más/Menos". */
const overUnderOfName: Titles = (line) => {
  const words = /[a-zá]+\/[a-z]+/i.exec(line.marketName)?.[0].split('/') ?? ['', ''];
  return words.map((word) => `${word} ${onlyValue(line)}`.trim());
};

/** The server numbers the results of some markets row by row, and those of others column by column. */
const twoByThree = {
  byRow: [
    [0, 1, 2],
    [3, 4, 5],
  ],
  byColumn: [
    [0, 2, 4],
    [1, 3, 5],
  ],
};
const twoByTwo = {
  byRow: [
    [0, 1],
    [2, 3],
  ],
  byColumn: [
    [0, 2],
    [1, 3],
  ],
};

export const combinedTables: readonly CombinedTable[] = [
  {
    types: [39, 148, 175, 991, 1394, 1667, 1668, 1669, 1804, 1805, 1806],
    columns: outcomes,
    rows: overUnderOfName,
    places: twoByThree.byColumn,
    everyLine: true,
  },
  {
    types: [1065],
    columns: doubleChances,
    rows: overUnderOfName,
    places: twoByThree.byColumn,
    everyLine: true,
  },
  { types: [7], columns: outcomes, rows: firstToScore, places: [...twoByThree.byRow, [7, 6, 8]] },
  { types: [990], columns: doubleChances, rows: firstToScore, places: twoByThree.byRow },
  { types: [988], columns: outcomes, rows: yesOrNo, places: twoByThree.byColumn },
  { types: [1064], columns: doubleChances, rows: yesOrNo, places: twoByThree.byColumn },
  { types: [1330], columns: shortTeams, rows: overUnderLine, places: twoByTwo.byColumn },
  { types: [1807, 1808, 1809], columns: teams, rows: overUnderHandicap, places: twoByTwo.byColumn },
  { types: [1391, 1392, 1393], columns: teams, rows: overUnderHandicap, places: twoByTwo.byRow },
  {
    types: [993, 1606, 1648, 1649, 1650],
    columns: teamsWithHandicap,
    rows: overUnderTotal,
    places: twoByTwo.byColumn,
  },
  { types: [1647], columns: teams, rows: teamsWithHandicap, places: twoByTwo.byColumn },
];
