import { C_Evento, C_Game, C_Result, placeholder } from '../data/event';
import { lineValues } from './lines';
import type { C_GameGroupByName, MarketRow } from './market';
import { shortTeam } from './team-names';

interface Source {
  readonly market: C_Game;
  readonly event: C_Evento;
  /** The line that the rows belong to. */
  readonly line: Partial<Record<string, string>>;
}

type Titles = (source: Source) => readonly string[];

/** How the results of a market that combines two outcomes stand in a table. */
interface Table {
  readonly types: readonly number[];
  /** What each cell shows, row after row, by the order that the server gives the results. */
  readonly cells: readonly number[];
  readonly columns: Titles;
  readonly rows: Titles;
  /** Every line of the market has rows of its own. */
  readonly perLine?: true;
}

const outcomes: Titles = () => ['1', 'X', '2'];
const doubleChances: Titles = () => ['1/X', '1/2', '2/X'];
const teams: Titles = ({ event }) => [event.teamHome, event.teamAway ?? ''];
const shortTeams: Titles = (source) => teams(source).map(shortTeam);
const yesOrNo: Titles = () => ['Si', 'No'];

const onlyValue = ({ line }: Source) => Object.values(line)[0] ?? '';

/** The words of a name such as "Resultado y Más/Menos", each with the line. */
const overUnderOfName: Titles = (source) => {
  const words = /[a-zá/]+\/+[a-z]+/i.exec(source.market.Name ?? '')?.[0].split('/') ?? ['', ''];
  return words.map((word) => `${word} ${onlyValue(source)}`.trim());
};

const overUnder =
  (value: (source: Source) => string | number): Titles =>
  (source) =>
    ['Más', 'Menos'].map((word) => `${word} ${value(source)}`);

const overUnderLine = overUnder(onlyValue);
const overUnderTotal = overUnder(({ line }) => line['Totals'] ?? '');
const overUnderHandicap = overUnder(({ line }) => Math.abs(Number(line['Hcap'] ?? 0)));

/** Both teams with what the handicap gives or takes. */
const teamsWithHandicap: Titles = (source) => {
  const handicap = Number(source.line['Hcap'] ?? 0);
  const [home, away] = shortTeams(source);
  return [`${home} ${signed(handicap)}`, `${away} ${signed(-handicap)}`];
};

function signed(value: number): string {
  return `${value > 0 ? '+' : '-'} ${Math.abs(value)}`;
}

const firstToScore: Titles = (source) => [...teams(source), 'Sin Goles'];

const tables: readonly Table[] = [
  {
    types: [39, 148, 175, 991, 1394, 1667, 1668, 1669, 1804, 1805, 1806],
    cells: [0, 2, 4, 1, 3, 5],
    columns: outcomes,
    rows: overUnderOfName,
    perLine: true,
  },
  {
    types: [1065],
    cells: [0, 2, 4, 1, 3, 5],
    columns: doubleChances,
    rows: overUnderOfName,
    perLine: true,
  },
  { types: [7], cells: [0, 1, 2, 3, 4, 5, 7, 6, 8], columns: outcomes, rows: firstToScore },
  { types: [990], cells: [0, 1, 2, 3, 4, 5], columns: doubleChances, rows: firstToScore },
  { types: [988], cells: [0, 2, 4, 1, 3, 5], columns: outcomes, rows: yesOrNo },
  { types: [1064], cells: [0, 2, 4, 1, 3, 5], columns: doubleChances, rows: yesOrNo },
  { types: [1330], cells: [0, 2, 1, 3], columns: shortTeams, rows: overUnderLine },
  { types: [1807, 1808, 1809], cells: [0, 2, 1, 3], columns: teams, rows: overUnderHandicap },
  { types: [1391, 1392, 1393], cells: [0, 1, 2, 3], columns: teams, rows: overUnderHandicap },
  {
    types: [993, 1606, 1648, 1649, 1650],
    cells: [0, 2, 1, 3],
    columns: teamsWithHandicap,
    rows: overUnderTotal,
  },
  { types: [1647], cells: [0, 2, 1, 3], columns: teams, rows: teamsWithHandicap },
];

const handicapResults = [4, 155];

/** Lays the markets that combine two outcomes out as tables; all others stay as they are. */
export function getCombinedMarkets(markets: readonly C_Game[], event: C_Evento): C_GameGroupByName[] {
  return markets.map((market) => {
    const { GameType = NaN } = market;
    if (handicapResults.includes(GameType)) return withHandicapNames(market, event);
    const table = tables.find(({ types }) => types.includes(GameType));
    return table ? asTable(market, event, table) : market;
  });
}

function asTable(market: C_Game, event: C_Evento, table: Table): C_GameGroupByName {
  const first = { market, event, line: lineValues(market.Spov) };
  const headerTitles = table.columns(first);
  const sources = table.perLine ? linesOf(market).map((line) => ({ ...first, ...line })) : [first];
  return {
    ...market,
    Locked: event.Locked || market.Locked,
    headerTitles,
    combinedResults: sources.flatMap((source) => rowsOf(source, table, headerTitles.length)),
  };
}

/** A market for each line, in the order in which the lines appear. */
function linesOf(market: C_Game): Pick<Source, 'market' | 'line'>[] {
  const lines = market.Results.map(({ Spov }) => Spov).filter(
    (line, at, all) => line && line !== all[at - 1],
  );
  return lines.map((line) => ({
    line: lineValues(line),
    market: { ...market, Results: market.Results.filter(({ Spov }) => Spov === line) },
  }));
}

function rowsOf(source: Source, { cells, rows }: Table, width: number): MarketRow[] {
  const resultAt = (place: number): C_Result =>
    source.market.Results.find(({ SortOrder }) => SortOrder === place) ?? placeholder;
  const titles = rows(source).slice(0, cells.length / width);
  return titles.map((title, row) => ({
    title,
    results: cells.slice(row * width, (row + 1) * width).map(resultAt),
  }));
}

/** The result of a match in which one side starts with goals: its buttons show these goals. */
function withHandicapNames(market: C_Game, event: C_Evento): C_GameGroupByName {
  const [home, away] = [event.teamHome, event.teamAway].map(shortTeam);
  const Results = market.Results.map((result) => {
    const [first, second] = result.Name?.match(/[\d.+-]+\d/g) ?? [];
    return { ...result, Name: second ?? first ?? result.Name };
  });
  return { ...market, Results, DisplayTypeName: '3buttonlist', headerTitles: [home, `X(${away})`, away] };
}
