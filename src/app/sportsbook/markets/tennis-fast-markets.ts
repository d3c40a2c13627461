import { C_Evento, C_Game, C_LiveData, placeholder } from '../data/event';
import { lineValues } from './lines';
import type { C_GameGroupByName } from './market';

/** The set, the game and the point in play, counted from one. */
interface Turn {
  readonly Set: number;
  readonly Game: number;
  readonly Point: number;
}

/** Which point of the game is played, by the sum of both players' points. An advantage has no number. */
const points: Partial<Record<number, number>> = {
  0: 1,
  15: 2,
  30: 3,
  40: 4,
  45: 4,
  55: 5,
  60: 5,
  70: 6,
  80: 7,
};

/** A match that has not told its first set yet is at its beginning. */
function turnOf({ Sets = [], ResultHome = 0, ResultAway = 0 }: C_LiveData): Turn {
  const [home, away] = Sets.at(-1) ?? [0, 0];
  return {
    Set: Math.max(Sets.length, 1),
    Game: home + away + 1,
    Point: points[ResultHome + ResultAway] ?? 0,
  };
}

interface Column {
  readonly types: readonly number[];
  /** Whether a market of these types bets on what is played now. */
  readonly fits: (keys: Partial<Record<string, number>>, turn: Turn) => boolean;
  /** What the title names, in this order. */
  readonly title: readonly (keyof Turn)[];
}

const from = (value: number | undefined, current: number) => value !== undefined && value >= current;

const set: Column = {
  types: [262, 263, 265],
  fits: ({ Spov, Set: number, Game }, turn) => (from(Spov, turn.Set) || from(number, turn.Set)) && !Game,
  title: ['Set'],
};
const game: Column = {
  types: [979],
  fits: (keys, turn) => from(keys['Set'], turn.Set) && from(keys['Game'], turn.Game) && !keys['Point'],
  title: ['Game', 'Set'],
};
const point: Column = {
  types: [1089],
  fits: (keys, turn) =>
    from(keys['Set'], turn.Set) && from(keys['Game'], turn.Game) && from(keys['Point'], turn.Point),
  title: ['Game', 'Point', 'Set'],
};

const words: Record<keyof Turn, string> = { Set: 'Set', Game: 'Juego', Point: 'Punto' };

/**
 * The markets on the state of play of a tennis match: its winner and the set in play, the game and the point in
 * play. Each pair is a table with a row for each player.
 */
export function fastBetMarkets(event: C_Evento): C_GameGroupByName[] {
  const turn = turnOf(event.liveData ?? {});
  const match = event.Games.find(({ GameType }) => GameType === 97);
  const find = (column: Column) => {
    const market = event.Games.find((candidate) => isOn(candidate, column, turn));
    return { market, title: titleOf(market, column, turn) };
  };
  const pairs = [
    [{ market: match, title: match?.Name ?? '' }, find(set)],
    [find(game), find(point)],
  ];
  return pairs
    .filter((pair) => pair.some(({ market }) => market))
    .map((pair, index) => asTable(pair, index, event));
}

function isOn({ GameType = NaN, Spov, Results }: C_Game, { types, fits }: Column, turn: Turn): boolean {
  if (!types.includes(GameType) || !Results.length || Results.length > 2) return false;
  const keys = Object.entries(lineValues(Spov)).map(([key, value]) => [
    key,
    Math.abs(parseInt(value ?? '', 10)),
  ]);
  return fits(Object.fromEntries(keys) as Partial<Record<string, number>>, turn);
}

/** A market's own name tells set, game and point, in this order: "Ganador set 2 juego 4 punto 3". */
function titleOf(market: C_Game | undefined, { title }: Column, turn: Turn): string {
  const [Set = '', Game = '', Point = ''] = market?.Name?.match(/[a-z]+ \d+/gi) ?? [];
  const named = { Set, Game, Point };
  const parts = title.map((part) => (market ? capital(named[part]) : `${words[part]} ${turn[part]}`));
  return parts.join(' ').trim();
}

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

function asTable(
  pair: readonly { market?: C_Game; title: string }[],
  index: number,
  event: C_Evento,
): C_GameGroupByName {
  const players = [event.teamHome, event.teamAway ?? ''];
  return {
    NodeId: `fast-${index}`,
    Name: 'Mercados Rapidos',
    Locked: event.Locked || pair.some(({ market }) => market?.Locked),
    headerTitles: pair.map(({ title }) => title),
    Results: pair.flatMap(({ market }) => market?.Results ?? []),
    combinedResults: players.map((player, side) => ({
      title: player,
      results: pair.map(
        ({ market }) =>
          market?.Results.find(({ SortOrder = 0 }) => Math.min(SortOrder, 1) === side) ?? placeholder,
      ),
    })),
  };
}
