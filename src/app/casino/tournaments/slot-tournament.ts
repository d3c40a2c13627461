import { serverDate, twoDigits } from '../../core/format/dates';
import { flag, list, number, withDefault, Reader, record, text } from '../../core/read';

export interface TournamentRecord {
  occurenceId: string;
  name: string;
  /** Times as milliseconds. */
  startDate: number;
  endDate: number;
  /** "Mobile" or "PC". */
  channels: string;
  game: TournamentGame;
  prizeShares: readonly PrizeShare[];
}

interface TournamentGame {
  GameId: string;
  ProvId: string;
  /** The name in the catalogue. */
  Name: string;
  /** The name that customers see, which is also the file name of the picture. */
  GameName: string;
}

interface PrizeShare {
  placement: number;
  freeRounds: number;
}

/** A tournament in one slot game, with its state at the time of loading. */
export interface SlotTournament extends TournamentRecord {
  /** True after the start, also when the tournament is finished. */
  readonly userCanJoin: boolean;
  readonly tournamentFinished: boolean;
}

export interface Score {
  userName: string;
  score: number;
}

/** Reads the date format of the servers, and the numbers that are stored on this device. */
const time: Reader<number> = (sent) =>
  number(sent) ?? (typeof sent === 'string' ? serverDate(sent)?.getTime() : undefined) ?? 0;

const fields = {
  occurenceId: withDefault(text, ''),
  name: withDefault(text, ''),
  startDate: time,
  endDate: time,
  channels: withDefault(text, ''),
  game: record<TournamentGame>({
    GameId: withDefault(text, ''),
    ProvId: withDefault(text, ''),
    Name: withDefault(text, ''),
    GameName: withDefault(text, ''),
  }),
  prizeShares: list<PrizeShare>(
    record({ placement: withDefault(number, 0), freeRounds: withDefault(number, 0) }),
  ),
};

export const readTournaments = list(record<TournamentRecord>(fields));
export const readStoredTournament = record<SlotTournament>({
  ...fields,
  userCanJoin: withDefault(flag, false),
  tournamentFinished: withDefault(flag, false),
});
export const readScores = list<Score>(
  record({ userName: withDefault(text, ''), score: withDefault(number, 0) }),
);

export const withStateAt =
  (now: number) =>
  (tournament: TournamentRecord): SlotTournament => ({
    ...tournament,
    userCanJoin: tournament.startDate < now,
    tournamentFinished: tournament.endDate < now,
  });

/** Hours, minutes and seconds until `until`, without whole days. */
export function remainingTime(until: number, now: number): string {
  const seconds = Math.max(0, Math.floor(until / 1000) - Math.floor(now / 1000));
  return [Math.floor(seconds / 3600) % 24, Math.floor(seconds / 60) % 60, seconds % 60]
    .map(twoDigits)
    .join(':');
}
