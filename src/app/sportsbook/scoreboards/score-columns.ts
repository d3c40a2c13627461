import type { IconName } from '../../ui/icon/icon-pictures';
import type { C_LiveData } from '../data/event';
import { isBreak, isHalfTime } from './live-time';

export type Value = number | string | undefined;

/** One column of a scoreboard, home over away. */
export interface ScoreColumn {
  /** For screen readers, and over the column unless a sign stands there. Words are keys of texts. */
  readonly name: string;
  readonly sign?: Sign;
  readonly home: Value;
  readonly away: Value;
  /** Which of both stand out. */
  readonly strong: readonly [home: boolean, away: boolean];
  readonly total?: true;
  /** Pictures in place of values. */
  readonly pictures?: true;
}

/** A picture of the icon set, or a card. */
export type Sign = 'yellow-card' | 'red-card' | 'corner' | 'soccer';

const sportsWithServes = [
  ...['badminton', 'tennis', 'table_tennis', 'tennis_clay', 'tennis_grass', 'tennis_indoor'],
  ...['beach_volleyball', 'volleyball'],
];

/** The periods that a match has, played or not. */
const periodsOf: Partial<Record<string, number>> = {
  basketball: 4,
  american_football: 4,
  ice_hockey: 3,
  baseball: 9,
};

export function scoreColumns(sport: string, live: C_LiveData): ScoreColumn[] {
  const { ResultHome, ResultAway, Sets = [], Quarters = [], Periods = [], Innings = [] } = live;
  const tennis = sport === 'tennis';
  return [
    ...(sportsWithServes.includes(sport) && !isHalfTime(live)
      ? [pictures('serve', 'serve', live.HomeService)]
      : []),
    ...(sport === 'american_football' ? [pictures('attack', sport, live.HomeAttacking)] : []),
    ...(sport === 'baseball' ? [batting(live)] : []),
    ...(tennis ? [both('points', tennisPoints(ResultHome), tennisPoints(ResultAway))] : []),
    ...Sets.map((set, index) => setColumn(set, index, Sets.length, live)),
    ...(sport === 'baseball' ? filled(sport, Innings, live) : []),
    ...(Quarters.length ? filled(sport, Quarters, live) : []),
    ...(Periods.length ? filled(Quarters.length ? '' : sport, Periods, live) : []),
    ...(sport === 'soccer' ? cardsAndCorners(live) : []),
    ...(tennis ? [] : [total(sport, live)]),
  ];
}

export function both(name: string, home: Value, away: Value, strong = true): ScoreColumn {
  return { name, home, away, strong: [strong, strong] };
}

/** An advantage arrives as 50. */
export function tennisPoints(points: Value): Value {
  return points === 50 ? 'AD' : points;
}

export function pictures(name: string, picture: IconName, home: boolean | undefined): ScoreColumn {
  return { ...both(name, home ? picture : '', home ? '' : picture), pictures: true };
}

function batting({ HomeService }: C_LiveData): ScoreColumn {
  const [home, away]: readonly IconName[] = HomeService
    ? ['baseball_bat', 'baseball']
    : ['baseball', 'baseball_bat'];
  return { ...both('atBat', home, away), pictures: true };
}

/** A finished set shows who won it; of the one in play both numbers count. */
function setColumn(
  [home, away]: readonly [number, number],
  index: number,
  count: number,
  live: C_LiveData,
): ScoreColumn {
  const name = String(index + 1);
  if (index === count - 1) return both(name, home, away, !isBreak(live));
  return { name, home, away, strong: [home >= away, away >= home] };
}

/** The periods played, the last of them in play, and gaps for those to come. */
function filled(
  sport: string,
  played: readonly (readonly [number, number])[],
  live: C_LiveData,
): ScoreColumn[] {
  const periods = periodsOf[sport];
  const count = Math.max(played.length, periods ?? 0);
  return Array.from({ length: count }, (_, index) => {
    const [home, away] = played[index] ?? ['-', '-'];
    const inPlay = periods !== undefined && index === played.length - 1 && !isBreak(live);
    return both(String(index + 1), home, away, inPlay);
  });
}

function cardsAndCorners(live: C_LiveData): ScoreColumn[] {
  const corners = (home: boolean) =>
    (live.Actions ?? []).filter(({ ActionType, IsHomeTeam }) => ActionType === 1 && IsHomeTeam === home)
      .length;
  return [
    { ...both('yellowCards', live.YellowCardsHome, live.YellowCardsAway), sign: 'yellow-card' },
    { ...both('redCards', live.RedCardsHome, live.RedCardsAway), sign: 'red-card' },
    { ...both('corners', corners(true), corners(false)), sign: 'corner' },
  ];
}

function total(sport: string, { ResultHome, ResultAway }: C_LiveData): ScoreColumn {
  const column: ScoreColumn = { ...both('Total', ResultHome, ResultAway), total: true };
  return sport === 'soccer' ? { ...column, sign: 'soccer' } : column;
}
