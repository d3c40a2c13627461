/*
 * Fetches the coming horse races and the card of one of them during construction, then builds bet
 * requests from that stored data. The builders send nothing themselves, and the bets of one
 * instance all concern the same race.
 */
import type { Visitor } from '../../../../sandbox/testing.ts';
import type { GreyhoundHorseBet, RaceLineItem } from '../ticket-operations';

const SportHandle = 'horse_racing';

interface Race {
  readonly NodeId: string;
  /** A server date. */
  readonly StartDate: string;
}

interface Card {
  readonly GameId: string;
  readonly Participants: readonly { readonly NodeId: string; readonly Name: string }[];
}

/** Creates bets on the next race that starts in an hour or later. */
export class NextRace {
  readonly #race: Race;
  readonly #card: Card;

  constructor(visitor: Visitor) {
    const races = visitor.get<Race[]>(`home/getNextRaces?sporthandle=${SportHandle}`);
    const minStart = visitor.world.now() + 3_600_000;
    // The first run of digits in the date is compared as milliseconds; a date without digits
    // counts as 0 and is passed over. The first match in reply order wins, and a start exactly one
    // hour ahead is too early.
    this.#race = races.find(({ StartDate }) => Number(StartDate.match(/\d+/)) > minStart)!;
    this.#card = visitor.get(`home/GetCompleteRace?raceId=${this.#race.NodeId}`);
  }

  runner(index: number, Place: 1 | 2, OpenPrice: boolean): RaceLineItem {
    // The index counts from 0 in card order; one past the end throws here.
    const { NodeId: Id } = this.#card.Participants[index];
    return { Id, OpenPrice, Place, Type: Place === 1 ? 130001 : 13002, SportHandle, GreyhoundHorses: true };
  }

  /** A bet on the first two runners. */
  forecast(): GreyhoundHorseBet {
    const { GameId, Participants } = this.#card;
    // Card order sets the predicted finish: index 0 gets place 1, index 1 gets place 2.
    return {
      BetType: 'Forecast',
      Date: '21:00',
      Id: this.#race.NodeId,
      Paddock: 'Hipódromo',
      Handicap: false,
      Ordered: true,
      GameId,
      SportHandle,
      Participants: Participants.slice(0, 2).map(({ NodeId: Id, Name }, index) => ({
        OpenPrice: true,
        Id,
        Name,
        Place: index + 1,
      })),
    };
  }
}
