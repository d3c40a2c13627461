import type { C_Horses } from '../../sportsbook/data/catalogue';
import type { GreyhoundHorseBet } from '../../betslip/ticket-operations';
import { ExtractHourPipe } from '../../core/format/date-pipes';
import type { CompleteRace, RaceParticipant } from './race-operations';

/** The minimum number of runners for each type of bet. */
const runnersNeeded = { Forecast: 2, Tricast: 3 } as const;
export type OrderBetType = keyof typeof runnersNeeded;

interface Pick {
  readonly runner: RaceParticipant;
  /** The predicted place, or `anyPlace`. */
  readonly place: number;
}

const anyPlace = -1;

/**
 * The runners of a forecast or tricast, in the order of the customer's clicks: either one for each place, or the
 * minimum number or more in any order.
 */
export class OrderChoice {
  constructor(
    readonly type: OrderBetType,
    readonly picks: readonly Pick[] = [],
  ) {}

  /** The places that a runner can be chosen for. `anyPlace` comes last. */
  get places(): readonly number[] {
    return [...Array.from({ length: runnersNeeded[this.type] }, (_, index) => index + 1), anyPlace];
  }

  get isComplete(): boolean {
    return this.picks.length >= runnersNeeded[this.type];
  }

  includes({ NodeId }: RaceParticipant, place: number): boolean {
    return this.picks.some((pick) => pick.runner.NodeId === NodeId && pick.place === place);
  }

  /**
   * Whether the runner can be chosen for the place. A place takes one runner, and a runner one place. Places can't be
   * combined with `anyPlace`, and withdrawn runners can't be chosen.
   */
  accepts({ NodeId, IsNonRunner }: RaceParticipant, place: number): boolean {
    const isFree = (pick: Pick) =>
      place === anyPlace
        ? pick.place === anyPlace
        : pick.place !== anyPlace && pick.place !== place && pick.runner.NodeId !== NodeId;
    return !IsNonRunner && this.picks.every(isFree);
  }

  toggle(runner: RaceParticipant, place: number): OrderChoice {
    const others = this.picks.filter(({ runner: { NodeId } }) => NodeId !== runner.NodeId);
    if (this.includes(runner, place)) return new OrderChoice(this.type, others);
    return this.accepts(runner, place)
      ? new OrderChoice(this.type, [...this.picks, { runner, place }])
      : this;
  }

  betOn(race: C_Horses, { PaddockName, HasHandicap, GameId }: CompleteRace): GreyhoundHorseBet {
    return {
      BetType: this.type,
      Date: new ExtractHourPipe().transform(race.StartDate),
      Id: race.NodeId,
      Paddock: PaddockName,
      Handicap: HasHandicap,
      Ordered: this.picks[0].place !== anyPlace,
      GameId: GameId as GreyhoundHorseBet['GameId'],
      SportHandle: race.SportHandle,
      Participants: this.picks.map(({ runner: { NodeId: Id, Name }, place: Place }) => ({
        OpenPrice: true,
        Id,
        Name,
        Place,
      })),
    };
  }
}
