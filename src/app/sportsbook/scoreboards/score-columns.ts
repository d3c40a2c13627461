import type { IconName } from '../../ui/icon/icon-pictures';
import type { C_LiveData } from '../data/event';
import { isBreak, isHalfTime } from './live-time';

export type Value = number | string | undefined;

/** A column of a scoreboard, with the home side above the away side. */
export interface ScoreColumn {
  /** The title: a number or a text key. Words, and titles with a `sign`, are only read by screen readers. */
  readonly name: string;
  readonly sign?: Sign;
  readonly home: Value;
  readonly away: Value;
  /** Which of both values are highlighted. */
  readonly strong: readonly [home: boolean, away: boolean];
  readonly total?: true;
  /** `home` and `away` are names of icons. */
  readonly hasIcons?: true;
}

/** An icon in place of the title, or a coloured card. */
export type Sign = 'yellow-card' | 'red-card' | 'corner' | 'soccer';

const sportsWithServes = [
  ...['badminton', 'tennis', 'table_tennis', 'tennis_clay', 'tennis_grass', 'tennis_indoor'],
  ...['beach_volleyball', 'volleyball'],
];

/** The number of periods in a match. */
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
      ? [iconColumn('serve', 'serve', live.HomeService)]
      : []),
    ...(sport === 'american_football' ? [iconColumn('attack', sport, live.HomeAttacking)] : []),
    ...(sport === 'baseball' ? [battingColumn(live)] : []),
    ...(tennis ? [valueColumn('points', tennisPoints(ResultHome), tennisPoints(ResultAway))] : []),
    ...Sets.map((set, index) => setColumn(set, index, Sets.length, live)),
    ...(sport === 'baseball' ? periodColumns(sport, Innings, live) : []),
    ...(Quarters.length ? periodColumns(sport, Quarters, live) : []),
    ...(Periods.length ? periodColumns(Quarters.length ? '' : sport, Periods, live) : []),
    ...(sport === 'soccer' ? cardsAndCorners(live) : []),
    ...(tennis ? [] : [totalColumn(sport, live)]),
  ];
}

export function valueColumn(name: string, home: Value, away: Value, strong = true): ScoreColumn {
  return { name, home, away, strong: [strong, strong] };
}

/** The server sends an advantage as 50 points. */
export function tennisPoints(points: Value): Value {
  return points === 50 ? 'AD' : points;
}

export function iconColumn(name: string, picture: IconName, home: boolean | undefined): ScoreColumn {
  return { ...valueColumn(name, home ? picture : '', home ? '' : picture), hasIcons: true };
}

function battingColumn({ HomeService }: C_LiveData): ScoreColumn {
  const [home, away]: readonly IconName[] = HomeService
    ? ['baseball_bat', 'baseball']
    : ['baseball', 'baseball_bat'];
  return { ...valueColumn('atBat', home, away), hasIcons: true };
}

/** Highlights the winner of a finished set, and both sides of the current one. */
function setColumn(
  [home, away]: readonly [number, number],
  index: number,
  count: number,
  live: C_LiveData,
): ScoreColumn {
  const name = String(index + 1);
  if (index === count - 1) return valueColumn(name, home, away, !isBreak(live));
  return { name, home, away, strong: [home >= away, away >= home] };
}

/** A column for each period of a match: the current one is highlighted, and those to come show dashes. */
function periodColumns(
  sport: string,
  played: readonly (readonly [number, number])[],
  live: C_LiveData,
): ScoreColumn[] {
  const periods = periodsOf[sport];
  const count = Math.max(played.length, periods ?? 0);
  return Array.from({ length: count }, (_, index) => {
    const [home, away] = played[index] ?? ['-', '-'];
    const inPlay = periods !== undefined && index === played.length - 1 && !isBreak(live);
    return valueColumn(String(index + 1), home, away, inPlay);
  });
}

function cardsAndCorners(live: C_LiveData): ScoreColumn[] {
  const corners = (home: boolean) =>
    (live.Actions ?? []).filter(({ ActionType, IsHomeTeam }) => ActionType === 1 && IsHomeTeam === home)
      .length;
  return [
    { ...valueColumn('yellowCards', live.YellowCardsHome, live.YellowCardsAway), sign: 'yellow-card' },
    { ...valueColumn('redCards', live.RedCardsHome, live.RedCardsAway), sign: 'red-card' },
    { ...valueColumn('corners', corners(true), corners(false)), sign: 'corner' },
  ];
}

function totalColumn(sport: string, { ResultHome, ResultAway }: C_LiveData): ScoreColumn {
  const column: ScoreColumn = { ...valueColumn('Total', ResultHome, ResultAway), total: true };
  return sport === 'soccer' ? { ...column, sign: 'soccer' } : column;
}
