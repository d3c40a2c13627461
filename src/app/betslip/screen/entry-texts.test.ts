/*
 * Checks how textsOf turns a runner entry or a race bet into its result, market and event texts.
 * The translate function passed in returns its key unchanged, so expected values such as tTwin are
 * text keys, and toMatchObject compares only the fields that a case lists.
 */
import { LicenseType } from '../../core/licence';
import type { TicketEntry } from '../ticket';
import { textsOf } from './entry-texts';

const { Nacional, Mexico } = LicenseType;
const bet = { Index: 1, Id: 1, Odd: 2, Amount: 1, TotalPotentialWin: 2 };
/**
 * Without IsBet, textsOf takes the path that reads ResultName, GameName and EventName.
 */
const runner = { ...bet, ResultName: 'Centella', GameName: 'Carrera 2', EventName: 'BOSQUE ALTO' };
const race = { ...bet, IsBet: true, Ordered: true, Date: '18:40', Paddock: 'bosque alto' } as const;
/**
 * Place -1 with an empty name becomes anyOtherRunner, while Place 1 gives "1ºCentella".
 */
const Participants = [
  { Place: 1, Name: 'Centella' },
  { Place: -1, Name: '' },
];

it.each<[TicketEntry, LicenseType, object]>([
  [runner, Nacional, { result: 'Centella', market: 'Carrera 2', event: 'Bosque Alto' }],
  [{ ...runner, Place: 1 }, Nacional, { market: 'Ganador' }],
  [{ ...runner, Place: 2 }, Nacional, { market: 'GC' }],
  [{ ...runner, Place: 2 }, Mexico, { market: 'W/P' }],
  [
    { ...race, BetType: 13004, Participants },
    Nacional,
    { result: '1ºCentella anyOtherRunner', market: 'tTwin', event: '18:40 Bosque Alto' },
  ],
  [
    {
      ...race,
      BetType: 13004,
      Ordered: false,
      Participants: ['Centella', 'Rayo'].map((Name) => ({ Place: -1, Name })),
    },
    Nacional,
    { result: 'Centella, Rayo' },
  ],
  [{ ...race, BetType: 13008, Participants: [] }, Nacional, { result: '', market: 'tTrio' }],
])('describes %o as %o', (entry, licence, texts) => {
  expect(textsOf(entry, licence, (key) => key)).toMatchObject(texts);
});
