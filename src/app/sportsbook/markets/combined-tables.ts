import type { C_Result } from '../data/event';
import { shortTeam } from './team-names';

/** What one line of a market tells about itself. */
export interface Line {
  readonly marketName: string;
  readonly teams: readonly [home: string, away: string];
  /** The values of the line by their keys, such as Hcap and Totals. */
  readonly values: Partial<Record<string, string>>;
  readonly results: readonly C_Result[];
}

type Titles = (line: Line) => readonly string[];

/** How a market stands in a table that combines two outcomes, one over the columns and one before the rows. */
export interface CombinedTable {
  readonly types: readonly number[];
  readonly columns: Titles;
  readonly rows: Titles;
  /** The results of each row, by their places in the market. */
  readonly places: readonly (readonly number[])[];
  /** Every line has rows of its own; of other markets the first line is shown. */
  readonly everyLine?: true;
}

const outcomes: Titles = () => ['1', 'X', '2'];
const doubleChances: Titles = () => ['1/X', '1/2', '2/X'];
const teams: Titles = (line) => line.teams;
const shortTeams: Titles = (line) => line.teams.map(shortTeam);

/** Both teams with what the handicap gives to one of them and takes from the other. */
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

/** The market names both words itself, as in "Resultado y Más/Menos". */
const overUnderOfName: Titles = (line) => {
  const words = /[a-zá]+\/[a-z]+/i.exec(line.marketName)?.[0].split('/') ?? ['', ''];
  return words.map((word) => `${word} ${onlyValue(line)}`.trim());
};

/** The server goes through the rows of some markets one by one, and through those of others in turn. */
const twoByThree = {
  oneByOne: [
    [0, 1, 2],
    [3, 4, 5],
  ],
  inTurn: [
    [0, 2, 4],
    [1, 3, 5],
  ],
};
const twoByTwo = {
  oneByOne: [
    [0, 1],
    [2, 3],
  ],
  inTurn: [
    [0, 2],
    [1, 3],
  ],
};

export const combinedTables: readonly CombinedTable[] = [
  {
    types: [39, 148, 175, 991, 1394, 1667, 1668, 1669, 1804, 1805, 1806],
    columns: outcomes,
    rows: overUnderOfName,
    places: twoByThree.inTurn,
    everyLine: true,
  },
  {
    types: [1065],
    columns: doubleChances,
    rows: overUnderOfName,
    places: twoByThree.inTurn,
    everyLine: true,
  },
  { types: [7], columns: outcomes, rows: firstToScore, places: [...twoByThree.oneByOne, [7, 6, 8]] },
  { types: [990], columns: doubleChances, rows: firstToScore, places: twoByThree.oneByOne },
  { types: [988], columns: outcomes, rows: yesOrNo, places: twoByThree.inTurn },
  { types: [1064], columns: doubleChances, rows: yesOrNo, places: twoByThree.inTurn },
  { types: [1330], columns: shortTeams, rows: overUnderLine, places: twoByTwo.inTurn },
  { types: [1807, 1808, 1809], columns: teams, rows: overUnderHandicap, places: twoByTwo.inTurn },
  { types: [1391, 1392, 1393], columns: teams, rows: overUnderHandicap, places: twoByTwo.oneByOne },
  {
    types: [993, 1606, 1648, 1649, 1650],
    columns: teamsWithHandicap,
    rows: overUnderTotal,
    places: twoByTwo.inTurn,
  },
  { types: [1647], columns: teams, rows: teamsWithHandicap, places: twoByTwo.inTurn },
];
