/*
 * Tests the rules of OrderChoice by replaying clicks on an empty choice, then comparing the cells
 * that remain clickable and whether the choice is complete. A second test follows a race and its
 * card from the server's form through the readers to the finished bet.
 */
import type { GlobalVars } from '../../core/global-vars';
import { readRace } from '../../sportsbook/data/read-catalogue';
import { OrderBetType, OrderChoice } from './order-choice';
import { completeRace, RaceParticipant } from './race-operations';

const runners = ['A', 'B', 'C', 'D'].map((Name) => ({ NodeId: `1${Name}`, Name, Odd: -1 }));
const [a, b, c, d] = runners;
/**
 * Not one of the runners above, so enabledCells doesn't list it. The last case shows by the free
 * place 1 that its click had no effect.
 */
const withdrawn = { NodeId: '1E', Name: 'E', Odd: -1, IsNonRunner: true };
type Tap = readonly [runner: RaceParticipant, place: number];

/**
 * Each toggle returns the choice for the next click, which is the same object if the cell was
 * disabled.
 */
const tapped = (type: OrderBetType, taps: readonly Tap[]) =>
  taps.reduce((choice, [runner, place]) => choice.toggle(runner, place), new OrderChoice(type));

/** The cells that can be clicked, such as "A1" or "B-1". */
const enabledCells = (choice: OrderChoice) =>
  runners
    .flatMap((runner) =>
      choice.places
        .filter((place) => choice.includes(runner, place) || choice.accepts(runner, place))
        .map((place) => `${runner.Name}${place}`),
    )
    .join(' ');

// The columns are type, case name, clicks, cells still clickable and completeness. After A1 in a
// forecast, A2 is gone because A has a place, B1 because place 1 is taken, and the -1 cells
// because places can't be mixed with any order. That leaves A1, to deselect it, and B2 C2 D2.
it.each<[OrderBetType, string, readonly Tap[], string, boolean]>([
  ['Forecast', 'one place', [[a, 1]], 'A1 B2 C2 D2', false],
  [
    'Forecast',
    'both places',
    [
      [a, 1],
      [b, 2],
    ],
    'A1 B2',
    true,
  ],
  [
    'Forecast',
    'a place deselected',
    [
      [a, 1],
      [b, 2],
      [b, 2],
    ],
    'A1 B2 C2 D2',
    false,
  ],
  [
    'Forecast',
    'any order',
    [
      [a, -1],
      [b, -1],
      [c, -1],
    ],
    'A-1 B-1 C-1 D-1',
    true,
  ],
  [
    'Tricast',
    'two places',
    [
      [a, 3],
      [b, 1],
    ],
    'A3 B1 C2 D2',
    false,
  ],
  [
    'Tricast',
    'any order, one deselected',
    [
      [a, -1],
      [b, -1],
      [c, -1],
      [a, -1],
    ],
    'A-1 B-1 C-1 D-1',
    false,
  ],
  [
    'Tricast',
    'clicks on disabled cells',
    [
      [a, 1],
      [b, 1],
      [a, 2],
      [d, -1],
    ],
    'A1 B2 B3 C2 C3 D2 D3',
    false,
  ],
  [
    'Forecast',
    'a runner that was withdrawn',
    [
      [withdrawn, 1],
      [b, 2],
    ],
    'A1 B2 C1 D1',
    false,
  ],
])('%s with %s', (type, _name, taps, cells, isComplete) => {
  const choice = tapped(type, taps);
  expect(enabledCells(choice)).toBe(cells);
  expect(choice.isComplete).toBe(isComplete);
});

it('creates a bet with the runners in the order of the clicks, and with the ids that the server sent', () => {
  const start = new Date(2027, 2, 7, 9, 5).getTime();
  const race = readRace({ NodeId: 9, SportHandle: 'horse_racing', StartDate: `/Date(${start})/` });
  const Participants = [
    { NodeId: 11, Name: 'A' },
    { NodeId: '12', Name: 'B' },
  ];
  const { read } = completeRace('5', race.NodeId)({ Idioma: 'es' } as GlobalVars);
  const card = read!({ Participants, PaddockName: 'Ashdown Vale', HasHandicap: 'x', GameId: 7 })!;
  const [first, second] = card.Participants;
  // Place 2 is clicked first, so the bet lists its runner first. The id 11 stays a number and '12'
  // a text.
  const choice = tapped('Forecast', [
    [first, 2],
    [second, 1],
  ]);
  expect(choice.betOn(race, card)).toEqual({
    BetType: 'Forecast',
    Date: '09:05',
    Id: 9,
    Paddock: 'Ashdown Vale',
    Handicap: 'x',
    Ordered: true,
    GameId: 7,
    SportHandle: 'horse_racing',
    Participants: [
      { OpenPrice: true, Id: 11, Name: 'A', Place: 2 },
      { OpenPrice: true, Id: '12', Name: 'B', Place: 1 },
    ],
  });
});
