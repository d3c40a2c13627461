import type { GlobalVars } from '../../core/global-vars';
import { silently } from '../../core/http/server-request';
import { flag, id, list, number, withDefault, Reader, record, text } from '../../core/read';
import { refreshed, translated } from '../../sportsbook/data/event-operations';
import { readRace } from '../../sportsbook/data/read-catalogue';

export interface RaceParticipant {
  /** As the server sent it: bets carry it back unchanged. */
  readonly NodeId: string | number;
  readonly Name: string;
  /** The fixed odd; -1 when the runner is offered at the starting price alone. */
  readonly Odd: number;
  readonly IsNonRunner?: boolean;
  readonly JockeyName?: string;
  /** The name of the silk's picture. */
  readonly JockeyColours?: string;
  /** The number that a horse carries, and the one of a greyhound's trap. */
  readonly Cloth?: string;
  readonly Trap?: string;
}

/** A race with its runners. */
export interface CompleteRace {
  readonly Participants: readonly RaceParticipant[];
  readonly OddsAvailability?: number;
  readonly WinDisabled?: boolean;
  readonly PlaceDisabled?: boolean;
  readonly TricastDisabled?: boolean;
  /** Who streams it, if anybody does, and the numbers by which the providers know it. */
  readonly StreamingEnabled?: string;
  readonly StatisticsId?: string;
  readonly StreamingId?: string;
  readonly CountryCode?: string;
  readonly PaddockName: string;
  /** Given back with a bet as they came. */
  readonly HasHandicap: unknown;
  readonly GameId: unknown;
}

const asSent: Reader<unknown> = (sent) => sent;

const readParticipant = record<RaceParticipant>({
  NodeId: withDefault(id, ''),
  Name: withDefault(text, ''),
  Odd: withDefault(number, -1),
  IsNonRunner: flag,
  JockeyName: text,
  JockeyColours: text,
  Cloth: text,
  Trap: text,
});

const readCard = record<CompleteRace>({
  Participants: list(readParticipant),
  OddsAvailability: number,
  WinDisabled: flag,
  PlaceDisabled: flag,
  TricastDisabled: flag,
  StreamingEnabled: text,
  StatisticsId: text,
  StreamingId: text,
  CountryCode: text,
  PaddockName: withDefault(text, ''),
  HasHandicap: asSent,
  GameId: asSent,
});

/** A race that is over comes as an empty answer of whatever kind. */
const readCompleteRace: Reader<CompleteRace | undefined> = (sent) =>
  Object.keys(Object(sent)).length ? readCard(sent) : undefined;

export const nextRaces = (sporthandle: string) =>
  translated(list(readRace), 'home/getNextRaces', { sporthandle });

/** For a page that asks again and again. */
export const nextRacesPolled = (sporthandle: string) => (state: GlobalVars) =>
  silently(nextRaces(sporthandle)(state));

/** The racecourses with their races. */
export const racesByPaddock = (sporthandle: string) =>
  translated(list(readRace), 'home/getRacesbyPaddock', { sporthandle });

export const completeRace = (paddockId: string | undefined, raceId: string | number) =>
  refreshed(readCompleteRace, 'home/GetCompleteRace', { paddockId, raceId });
