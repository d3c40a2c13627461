import { C_Evento, C_Game, C_LiveData, placeholder } from '../data/event';
import { lineValues } from './lines';
import type { C_GameGroupByName } from './market';

/** The numbers of the current set, game and point, starting at 1. */
interface CurrentPlay {
  readonly Set: number;
  readonly Game: number;
  readonly Point: number;
}

/** The number of the current point, by the sum of both players' scores. Points at advantage have no number. */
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

/** The server sends no sets until the first one has started. */
function currentPlayOf({ Sets = [], ResultHome = 0, ResultAway = 0 }: C_LiveData): CurrentPlay {
  const [home, away] = Sets.at(-1) ?? [0, 0];
  return {
    Set: Math.max(Sets.length, 1),
    Game: home + away + 1,
    Point: points[ResultHome + ResultAway] ?? 0,
  };
}

interface Column {
  readonly types: readonly number[];
  /** Whether a market with these line values is about the current set, game or point, or a later one. */
  readonly matches: (line: Partial<Record<string, number>>, current: CurrentPlay) => boolean;
  /** The parts of the title, in their order. */
  readonly title: readonly (keyof CurrentPlay)[];
}

const isCurrentOrLater = (value: number | undefined, current: number) =>
  value !== undefined && value >= current;

const set: Column = {
  types: [262, 263, 265],
  matches: ({ Spov, Set: number, Game }, current) =>
    (isCurrentOrLater(Spov, current.Set) || isCurrentOrLater(number, current.Set)) && !Game,
  title: ['Set'],
};
const game: Column = {
  types: [979],
  matches: (line, current) =>
    isCurrentOrLater(line['Set'], current.Set) &&
    isCurrentOrLater(line['Game'], current.Game) &&
    !line['Point'],
  title: ['Game', 'Set'],
};
const point: Column = {
  types: [1089],
  matches: (line, current) =>
    isCurrentOrLater(line['Set'], current.Set) &&
    isCurrentOrLater(line['Game'], current.Game) &&
    isCurrentOrLater(line['Point'], current.Point),
  title: ['Game', 'Point', 'Set'],
};

const partNames: Record<keyof CurrentPlay, string> = { Set: 'Set', Game: 'Juego', Point: 'Punto' };

/**
 * The markets about the current play of a tennis match, in two tables with a row for each player: the winner of the
 * match and of the current set, and the winner of the current game and point.
 */
export function fastBetMarkets(event: C_Evento): C_GameGroupByName[] {
  const current = currentPlayOf(event.liveData ?? {});
  const match = event.Games.find(({ GameType }) => GameType === 97);
  const find = (column: Column) => {
    const market = event.Games.find((candidate) => belongsTo(candidate, column, current));
    return { market, title: titleOf(market, column, current) };
  };
  const pairs = [
    [{ market: match, title: match?.Name ?? '' }, find(set)],
    [find(game), find(point)],
  ];
  return pairs
    .filter((pair) => pair.some(({ market }) => market))
    .map((pair, index) => asTable(pair, index, event));
}

function belongsTo(
  { GameType = NaN, Spov, Results }: C_Game,
  { types, matches }: Column,
  current: CurrentPlay,
): boolean {
  if (!types.includes(GameType) || !Results.length || Results.length > 2) return false;
  const line = Object.entries(lineValues(Spov)).map(([key, value]) => [
    key,
    Math.abs(parseInt(value ?? '', 10)),
  ]);
  return matches(Object.fromEntries(line) as Partial<Record<string, number>>, current);
}

/** The server's name of the market contains set, game and point in this order: "Ganador set 2 juego 4 punto 3". */
function titleOf(market: C_Game | undefined, { title }: Column, current: CurrentPlay): string {
  const [Set = '', Game = '', Point = ''] = market?.Name?.match(/[a-z]+ \d+/gi) ?? [];
  const named = { Set, Game, Point };
  const parts = title.map((part) =>
    market ? capitalize(named[part]) : `${partNames[part]} ${current[part]}`,
  );
  return parts.join(' ').trim();
}

const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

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
