import type { GlobalVars } from '../../core/global-vars';
import { silently } from '../../core/http/server-request';
import { flag, id, list, number, withDefault, Reader, record, text } from '../../core/read';
import { polled, translated } from '../../sportsbook/data/event-operations';
import { readRace } from '../../sportsbook/data/read-catalogue';

export interface RaceParticipant {
  /** Keeps the type that the server sent, since bets have to send the same value back. */
  readonly NodeId: string | number;
  readonly Name: string;
  /** The fixed odds, or -1 if the runner is only offered at the starting price. */
  readonly Odd: number;
  readonly IsNonRunner?: boolean;
  readonly JockeyName?: string;
  /** The file name of the picture of the jockey's silk. */
  readonly JockeyColours?: string;
  /** The number of a horse, and the trap number of a greyhound. */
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
  /** The streaming provider, if there is a stream. */
  readonly StreamingEnabled?: string;
  /** The id of the race at some of the streaming providers. The others use `StreamingId`. */
  readonly StatisticsId?: string;
  readonly StreamingId?: string;
  readonly CountryCode?: string;
  readonly PaddockName: string;
  /** Sent back unchanged with a bet. */
  readonly HasHandicap: unknown;
  readonly GameId: unknown;
}

const unconverted: Reader<unknown> = (sent) => sent;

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
  HasHandicap: unconverted,
  GameId: unconverted,
});

/** For a race that is over, the reply is an empty value of any type. */
const readCompleteRace: Reader<CompleteRace | undefined> = (sent) =>
  Object.keys(Object(sent)).length ? readCard(sent) : undefined;

export const nextRaces = (sporthandle: string) =>
  translated(list(readRace), 'home/getNextRaces', { sporthandle });

/** Loads the next races without the loading indicator, for pages that poll the list. */
export const nextRacesPolled = (sporthandle: string) => (state: GlobalVars) =>
  silently(nextRaces(sporthandle)(state));

/** The racecourses with their races. */
export const racesByPaddock = (sporthandle: string) =>
  translated(list(readRace), 'home/getRacesbyPaddock', { sporthandle });

export const completeRace = (paddockId: string | undefined, raceId: string | number) =>
  polled(readCompleteRace, 'home/GetCompleteRace', { paddockId, raceId });
