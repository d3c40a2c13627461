import type { C_LiveData } from '../data/event';
import { readEvent } from '../data/read-event';
import { periodName, playingTime } from './live-time';
import { overviewColumns } from './overview-columns';
import { ScoreColumn, scoreColumns } from './score-columns';

const text = ({ home, away }: ScoreColumn) => `${home}:${away}`;
const strong = (columns: readonly ScoreColumn[]) => columns.filter((column) => column.strong[0]).map(text);

it.each<[C_LiveData, string | undefined]>([
  [{ RemainingPeriodTime: '05:12' }, '< 05:12'],
  [{ RemainingPeriodTime: '00:00' }, ''],
  [{ RemainingPeriodTime: '05:12', PeriodName: 'Descanso' }, ''],
  [{ MatchTime: 67 }, "67'"],
  [{ MatchTime: 45, PeriodName: 'Descanso' }, ''],
  [{ MatchTime: -1 }, ''],
  [{ MatchTime: 0 }, undefined],
])('the time of %j is %s', (live, time) => {
  expect(playingTime(live)).toBe(time);
});

it('shows a clock at 00:00 for sports without columns for the periods', () => {
  expect(playingTime({ RemainingPeriodTime: '00:00' }, false)).toBe('< 00:00');
});

it('returns no period name for sports without periods', () => {
  expect(periodName('darts', { PeriodName: 'Leg 3' })).toBe('');
  expect(periodName('soccer', { PeriodName: 'Descanso' })).toBe('Descanso');
});

it.each<[string, C_LiveData, string[]]>([
  ['soccer', { ResultHome: 2, ResultAway: 1 }, ['2:1']],
  ['soccer', { ResultHome: 2, ResultAway: 1, HomeAttacking: true }, ['serve:', '2:1']],
  [
    'darts',
    {
      ResultHome: 9,
      Legs: [
        [3, 1],
        [2, 3],
      ],
    },
    ['5:4'],
  ],
  [
    'tennis',
    {
      Sets: [
        [6, 4],
        [3, 5],
      ],
      ResultHome: 50,
      ResultAway: 40,
      SetsHome: 1,
      SetsAway: 0,
      HomeAttacking: false,
      HomeService: true,
    },
    [':serve', 'AD:40', '3:5', '1:0'],
  ],
  [
    'volleyball',
    { Sets: [[20, 18]], ResultHome: 2, ResultAway: 1, PeriodName: 'Descanso' },
    ['20:18', '2:1'],
  ],
])('the row of a %s match with %j shows %j', (SportHandle, liveData, shown) => {
  const event = readEvent({ NodeId: '1', SportHandle, isLive: true, liveData });
  expect(overviewColumns(event).map(text)).toEqual(shown);
});

describe('the scoreboard', () => {
  it('shows dashes for the periods to come, and highlights the current one', () => {
    const live: C_LiveData = {
      Quarters: [
        [20, 18],
        [15, 22],
      ],
      ResultHome: 35,
      ResultAway: 40,
    };
    const columns = scoreColumns('basketball', live);
    expect(columns.map(text)).toEqual(['20:18', '15:22', '-:-', '-:-', '35:40']);
    expect(strong(columns)).toEqual(['15:22', '35:40']);
    expect(strong(scoreColumns('basketball', { ...live, RemainingPeriodTime: '00:00' }))).toEqual(['35:40']);
    expect(scoreColumns('baseball', {})).toHaveLength(11);
  });

  it('highlights the winner of a finished set, and both sides of the current one', () => {
    const Sets = [
      [6, 4],
      [2, 3],
    ] as const;
    const [, points, first, second] = scoreColumns('tennis', { Sets, ResultHome: 15, ResultAway: 50 });
    expect(text(points)).toBe('15:AD');
    expect([first.strong, second.strong]).toEqual([
      [true, false],
      [true, true],
    ]);
  });

  it('counts the corners of a soccer match', () => {
    const corner = (IsHomeTeam: boolean, ActionType = 1) => ({ IsHomeTeam, ActionType });
    const Actions = [corner(true), corner(true), corner(false), corner(true, 4)];
    expect(scoreColumns('soccer', { Actions }).map(text)).toContain('2:1');
  });
});
