/*
 * Tests the path from the server's list of markets to what the event page shows, along with the
 * category filter and the fast markets of tennis. Small helpers build markets and events from bare
 * odds, and others reduce the output to titles and odds, so that each expectation reads like the
 * table on screen. Most odds are distinct numbers that identify a result, so a misplaced one shows
 * up in the comparison. Events pass through `readEvent` first, so these tests depend on its
 * parsing too.
 */
import type { C_Evento, C_Game, C_Result } from '../data/event';
import { readEvent } from '../data/read-event';
import { getCategories, marketsIn } from './categories';
import { marketsOfEvent } from './event-markets';
import type { C_GameGroupByName } from './market';
import { fastBetMarkets } from './tennis-fast-markets';

/** Creates a market with a result for each value of `odds`. By default, the value is also the name of the result. */
const market = (
  values: Partial<C_Game>,
  odds: readonly number[] = [],
  names: readonly string[] = [],
): C_Game => ({
  ...values,
  Results: odds.map((Odd, SortOrder): C_Result => ({
    Odd,
    SortOrder,
    Name: names[SortOrder] ?? String(Odd),
  })),
});

/**
 * The name supplies the teams "Real Oro" and "Norte" that the expected titles contain. `values` is
 * spread last, so an override replaces what `readEvent` produced and isn't parsed itself.
 */
const event = (Games: readonly C_Game[], values: Partial<C_Evento> = {}): C_Evento => ({
  ...readEvent({ NodeId: '1', SportHandle: 'soccer', Name: 'Real Oro - Norte', LeagueName: 'Liga', Games }),
  ...values,
});

const odds = (results: readonly C_Result[]) => results.map(({ Odd }) => Odd);
/**
 * Flattens each table row to its title followed by its odds; a market that isn't a table gives an
 * empty list.
 */
const rows = ({ combinedResults = [] }: C_GameGroupByName) =>
  combinedResults.map(({ title, results }) => [title, ...odds(results)]);

describe('marketsOfEvent', () => {
  it('merges consecutive lines of the same name, and sorts the markets by priority', () => {
    // The first two lines merge and are sorted by their number, so 1.5 comes before 2.5. The last
    // "Total" stays separate because "Ganador" stands between them: only neighbours merge.
    // Priorities 9, 1 and none, which counts as 0, then set the order.
    const lines = [
      market({ Name: 'Total', Spov: '<Spov>2.5', Priority: 1 }, [1.8, 2]),
      market({ Name: 'Total', Spov: '<Spov>1.5' }, [1.2, 4]),
      market({ Name: 'Ganador', Priority: 9 }, [2, 3]),
      market({ Name: 'Total' }, [5, 6]),
    ];
    const shown = marketsOfEvent(event(lines));
    expect(shown.map(({ Name, Results }) => [Name, ...odds(Results)])).toEqual([
      ['Ganador', 2, 3],
      ['Total', 1.2, 4, 1.8, 2],
      ['Total', 5, 6],
    ]);
  });

  it('leaves out markets without results', () => {
    // Type 7 would become a table full of placeholders if the empty market weren't dropped before
    // the tables are built.
    const [shown, ...others] = marketsOfEvent(
      event([market({ GameType: 7 }), market({ Name: 'Total' }, [2, 3])]),
    );
    expect([shown.Name, others]).toEqual(['Total', []]);
  });

  it('shows the most balanced line of North American leagues before its alternatives', () => {
    const line = (Spov: string, ...values: number[]) =>
      market({ Name: 'Handicap', GameType: 259, Spov, Priority: 5 }, values);
    // The odds differ by 1.1 in the first line and by 0 in the second, so -3.5 becomes the main
    // market. Its priority rises from 5 to 6, which puts it ahead of the alternatives.
    const lines = [line('<Spov>-1.5', 1.5, 2.6), line('<Spov>-3.5', 1.9, 1.9)];
    const shown = (league: string, games = lines) =>
      marketsOfEvent(event(games, { LeagueName: league })).map(({ Name, Results }) => [
        Name,
        ...odds(Results),
      ]);
    expect(shown('NBA')).toEqual([
      ['Handicap', 1.9, 1.9],
      ['Handicap Alternativo', 1.5, 2.6],
    ]);
    // With a single odd the difference is `NaN`, so no main line is found and the group keeps its
    // name.
    expect(shown('NBA', [line('<Spov>1.5', 2)])).toEqual([['Handicap', 2]]);
    // Other leagues skip the split, so both lines stay in one merged market.
    expect(shown('Liga')).toHaveLength(1);
  });

  it.each<[string, Partial<C_Game>, string[], (string | number)[][]]>([
    [
      'result and total',
      { GameType: 39, Name: 'Resultado y Más/Menos', Spov: '<Spov>2.5' },
      ['1', 'X', '2'],
      [
        ['Más 2.5', 10, 12, 14],
        ['Menos 2.5', 11, 13, 15],
      ],
    ],
    [
      'result and first goal',
      { GameType: 7 },
      ['1', 'X', '2'],
      [
        ['Real Oro', 10, 11, 12],
        ['Norte', 13, 14, 15],
        ['Sin Goles', '-', '-', '-'],
      ],
    ],
    [
      'double chance and both score',
      { GameType: 1064 },
      ['1/X', '1/2', '2/X'],
      [
        ['Si', 10, 12, 14],
        ['No', 11, 13, 15],
      ],
    ],
    [
      'handicap and total',
      { GameType: 993, Spov: '<Hcap>-1.5|<Totals>2.5' },
      ['REA - 1.5', 'NOR + 1.5'],
      [
        ['Más 2.5', 10, 12],
        ['Menos 2.5', 11, 13],
      ],
    ],
    [
      'total and handicap',
      { GameType: 1647, Spov: '<Hcap>-1.5' },
      ['Real Oro', 'Norte'],
      [
        ['REA - 1.5', 10, 12],
        ['NOR + 1.5', 11, 13],
      ],
    ],
    [
      'result and total of a half',
      { GameType: 1391, Spov: '<Hcap>-1.5' },
      ['Real Oro', 'Norte'],
      [
        ['Más 1.5', 10, 11],
        ['Menos 1.5', 12, 13],
      ],
    ],
  ])('shows %s as a table', (_name, values, titles, table) => {
    // Every case gets the same six odds, with `SortOrder` 0 to 5, so the expected tables reveal
    // which places each type reads. Places 0, 2, 4 give 10, 12, 14, for example. The third row of
    // type 7 asks for places 6 to 8, which don't exist here, and shows "-".
    const [shown] = marketsOfEvent(event([market(values, [10, 11, 12, 13, 14, 15])]));
    expect(shown.headerTitles).toEqual(titles);
    expect(rows(shown)).toEqual(table);
  });

  it('shows separate rows for every total of a combined market', () => {
    const line = (Spov: string) => market({ GameType: 148, Name: 'Más/Menos', Spov }, [2, 3, 4, 5, 6, 7]);
    // Type 148 shows every line, so the two merged lines give two rows each.
    const [shown] = marketsOfEvent(event([line('<Spov>1.5'), line('<Spov>2.5')]));
    expect(rows(shown).map(([title]) => title)).toEqual(['Más 1.5', 'Menos 1.5', 'Más 2.5', 'Menos 2.5']);
  });

  it('takes the titles and the odds from the same line, whatever the order of the lines', () => {
    const line = (total: number, ...values: number[]) =>
      market({ GameType: 1330, Name: 'Ganador y total', Spov: `<Spov>${total}` }, values);
    // Only the first line of this type is shown, and sorting makes that 1.5 although the server
    // sent 176.5 first. The merged market still carries the `Spov` of 176.5, so titles must come
    // from the line of the results, not from the market.
    const [shown] = marketsOfEvent(event([line(176.5, 5, 6, 7, 8), line(1.5, 1, 2, 3, 4)]));
    expect(rows(shown)).toEqual([
      ['Más 1.5', 1, 3],
      ['Menos 1.5', 2, 4],
    ]);
  });

  it('labels the results of three-way handicaps with the handicap', () => {
    const names = ['Real Oro (-1)', 'Empate (1)', 'Norte (+1)'];
    const [shown] = marketsOfEvent(event([market({ GameType: 4 }, [2, 3, 4], names)]));
    expect(shown.headerTitles).toEqual(['REA', 'X(NOR)', 'NOR']);
    // The pattern needs at least two characters, such as a sign and a digit. "-1" and "+1" match,
    // but the lone "1" of the draw doesn't, so that result keeps its full name.
    expect(shown.Results.map(({ Name }) => Name)).toEqual(['-1', 'Empate (1)', '+1']);
  });

  it('merges the goal scorers into one table before the market that follows them', () => {
    const games = [
      market({ GameType: 149, Name: 'Otro' }, [2]),
      market({ GameType: 74 }, [5, 6], ['Pérez', 'Quiroga']),
      market({ GameType: 76 }, [7, 8], ['Quiroga', 'Ruiz']),
    ];
    // Type 75 is missing, so its middle column holds only placeholders. Players appear in order of
    // first mention, and Quiroga, who is in both lists, gets one row.
    const shown = marketsOfEvent(event(games));
    expect(shown.map(({ Name }) => Name)).toEqual(['Goleadores', 'Otro']);
    expect(rows(shown[0])).toEqual([
      ['Pérez', 5, '-', '-'],
      ['Quiroga', 6, '-', 7],
      ['Ruiz', '-', '-', 8],
    ]);
    // Sports other than soccer keep their scorer markets apart.
    expect(marketsOfEvent(event(games, { SportHandle: 'futsal' }))).toHaveLength(3);
  });

  it('sorts final scores into home wins, draws and away wins', () => {
    // "Otro" has no score to compare; its winner counts as 0, which places it among the draws.
    const names = ['0:2', '1:1', '2:1', 'Otro'];
    const [{ scoreColumns }] = marketsOfEvent(event([market({ GameType: 114 }, [1, 2, 3, 4], names)]));
    expect(scoreColumns?.map(odds)).toEqual([[3], [2, 4], [1]]);
  });
});

it('offers a chip for all markets and one for each category', () => {
  const category = (CategoryId: number, CategoryName: string) => ({ CategoryId, CategoryName });
  // Category 5 occurs twice but yields one chip, category 8 is skipped for its empty name, and the
  // market without categories adds nothing.
  const games = [
    market({ CategoryInfos: [category(5, 'Goles'), category(7, 'Equipos')] }),
    market({ CategoryInfos: [category(5, 'Goles'), category(8, '')] }),
    market({}),
  ];
  expect(getCategories(games).map(({ name }) => name)).toEqual(['Todos', 'Goles', 'Equipos']);
});

it.each([
  [999, ['goals', 'teams', 'none', 'unknown']],
  [5, ['goals']],
  [7, ['teams']],
  [99, ['none']],
])('category %s contains the markets %j', (CategoryId, names) => {
  // An empty category list puts a market under 99, whereas a missing list leaves it visible only
  // under 999, the chip for all markets.
  const markets = [
    market({ Name: 'goals', CategoryInfos: [{ CategoryId: 5, CategoryName: 'Goles' }] }),
    market({ Name: 'teams', CategoryInfos: [{ CategoryId: 7, CategoryName: 'Equipos' }] }),
    market({ Name: 'none', CategoryInfos: [] }),
    market({ Name: 'unknown' }),
  ];
  expect(marketsIn({ CategoryId, name: '' }, markets).map(({ Name }) => Name)).toEqual(names);
});

// The second set stands at 2:1, so three games are complete and the fourth is being played. At
// 30:15 three points have been won, which makes the next one point 4.
describe('the fast markets of tennis', () => {
  const liveData = {
    Sets: [
      [6, 4],
      [2, 1],
    ] as [number, number][],
    ResultHome: 30,
    ResultAway: 15,
  };
  // No market exists for game 4 as a whole, so its column must fall back to placeholders.
  const games = [
    market({ GameType: 97, Name: 'Ganador' }, [1.5, 2.5]),
    market({ GameType: 262, Spov: '<Set>1', Name: 'Ganador set 1' }, [1, 2]),
    market({ GameType: 262, Spov: '<Set>2', Name: 'Ganador set 2' }, [1.8, 1.9]),
    market({ GameType: 1089, Spov: '<Set>2|<Game>4|<Point>4', Name: 'set 2 juego 4 punto 4' }, [1.6, 2.2]),
  ];

  it('are about the current set, game and point, with placeholders for missing markets', () => {
    const shown = fastBetMarkets(event(games, { SportHandle: 'tennis', liveData }));
    expect(shown.map(({ headerTitles }) => headerTitles)).toEqual([
      ['Ganador', 'Set 2'],
      ['Juego 4 Set 2', 'Juego 4 Punto 4 Set 2'],
    ]);
    expect(shown.map(rows)).toEqual([
      [
        ['Real Oro', 1.5, 1.8],
        ['Norte', 2.5, 1.9],
      ],
      [
        ['Real Oro', '-', 1.6],
        ['Norte', '-', 2.2],
      ],
    ]);
  });

  it('start with the first set when the server has sent no score yet', () => {
    // Without any sets the current set falls back to 1, so the second column names set 1 instead
    // of set 2.
    const [shown] = fastBetMarkets(event(games, { liveData: {} }));
    expect(shown.headerTitles).toEqual(['Ganador', 'Set 1']);
  });
});
