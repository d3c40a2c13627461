import { shortTeamNames } from '../markets/team-names';

/** The values that the label of a result depends on. */
export interface LabelContext {
  /** The type of the market. */
  readonly type?: number;
  /** The server's name for the layout of the buttons, such as "3way". */
  readonly typeName?: string;
  /** The position of the result in its market, starting at 0. */
  readonly index: number;
  readonly home?: string;
  readonly away?: string;
  readonly sport?: string;
}

/** Market types whose results contain the name of a team, such as "Real Oro -1.5". */
const withTeamNames = new Set([
  2, 4, 5, 12, 13, 14, 15, 18, 37, 121, 147, 155, 159, 160, 171, 177, 185, 193, 201, 204, 228, 235, 238, 245,
  248, 251, 259, 277, 284, 292, 293, 294, 321, 366, 512, 514, 794, 798, 799, 821, 825, 829, 830, 874, 875,
  914, 959, 1003, 1011, 1012, 1013, 1019, 1065, 1192, 1322, 1330, 1366, 1369, 1384, 1490, 1491, 1505, 1508,
  1524, 1702,
]);

/** Market types with three buttons, labelled 1, X and 2. */
const oneXTwo = new Set([
  0, 1, 3, 12, 15, 45, 78, 80, 111, 116, 139, 156, 158, 166, 172, 184, 198, 204, 206, 209, 210, 211, 227, 235,
  240, 245, 246, 249, 288, 296, 312, 317, 405, 765, 771, 828, 833, 838, 872, 958, 986, 995, 1014, 1034, 1126,
  1193, 1205, 1208, 1210, 1310, 1311, 1321, 1365, 1368, 1449, 1455, 1460, 1461, 1475, 1487, 1517, 1521, 1523,
  1525, 1563, 1565, 1566, 1567, 1568, 1569, 1570, 1571, 1575, 1576, 1621, 1672, 10258, 10502, 10982, 10986,
]);

/** Market types with two buttons, labelled 1 and 2. */
const oneTwo = new Set([
  1, 3, 13, 40, 97, 110, 145, 154, 158, 167, 172, 178, 181, 182, 184, 211, 213, 219, 227, 237, 244, 247, 250,
  251, 258, 262, 263, 264, 278, 279, 284, 291, 304, 314, 408, 453, 458, 530, 762, 772, 828, 832, 833, 862,
  870, 872, 873, 947, 948, 979, 1002, 1005, 1006, 1007, 1008, 1010, 1035, 1059, 1089, 1195, 1204, 1206, 1303,
  1304, 1305, 1335, 1336, 1365, 1368, 1373, 1383, 1391, 1392, 1409, 1413, 1466, 1476, 1484, 1485, 1509, 1511,
  1545, 1550, 1577, 1611, 1615, 1617, 1621, 1703,
]);

const buttonsPerRow: Partial<Record<string, 2 | 3>> = {
  '3way': 3,
  '3buttonlist': 3,
  '3buttonline': 3,
  '2way': 2,
  '2buttonlist': 2,
  '2buttonline': 2,
  '6buttonlist': 2,
};

/** The short name of a result, shown above its odds. */
export function resultLabel(name: string, context: LabelContext): string {
  const { type = NaN, typeName = '', index, home } = context;
  const buttons = buttonsPerRow[typeName];
  if (buttons && withTeamNames.has(type)) {
    return buttons === 3 ? withNumbers(name, context) : withShortTeams(name, context);
  }
  if (buttons === 3 && oneXTwo.has(type)) return withNumbers(name, context, /Empate|Draw/);
  if (buttons === 2 && oneTwo.has(type)) return home ? withNumbers(name, context) : String((index % 2) + 1);
  return name;
}

/** Replaces the home side by 1, a draw by X and the away side by 2. */
function withNumbers(name: string, context: LabelContext, draw = /(empate)+|\bdraw\b/gi) {
  const label = name.replace(teamsOf(context), (team) => (team === context.home ? '1' : '2'));
  return withoutPitcher(label.replace(draw, 'X'), context.sport);
}

/** Shortens the first occurrence of each team. */
function withShortTeams(name: string, context: LabelContext): string {
  const [home, away] = shortTeamNames([context.home, context.away]);
  const shortened = new Set<string>();
  const label = name.replace(teamsOf(context), (team) => {
    if (shortened.has(team)) return team;
    shortened.add(team);
    return team === context.home ? home : away;
  });
  return withoutPitcher(label, context.sport);
}

/**
 * Matches the names of both teams, the longer one first, since one name may contain the other: "Atlético Nacional"
 * contains "Nacional".
 */
function teamsOf({ home = '', away = '' }: LabelContext): RegExp {
  const names = [home, away].filter(Boolean);
  const longestFirst = names.sort((one, other) => other.length - one.length);
  const escapeRegExp = (name: string) => name.replaceAll(/[$()*+.?[\\\]^{|}]/g, String.raw`\$&`);
  return names.length ? new RegExp(longestFirst.map(escapeRegExp).join('|'), 'g') : /$^/g;
}

/** Removes the pitcher, whose name is in brackets. Brackets around a number contain the line, and stay. */
function withoutPitcher(label: string, sport?: string): string {
  return sport === 'baseball' ? label.replace(/ ?\((?![\d\s.,+-]+\))[^)]+\)/, '') : label;
}
