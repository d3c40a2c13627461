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
  /** As the catalogue has it. */
  Name: string;
  /** As customers know it; its picture is named so, too. */
  GameName: string;
}

interface PrizeShare {
  placement: number;
  freeRounds: number;
}

/** A contest on one slot game, as it stood when it was loaded. */
export interface SlotTournament extends TournamentRecord {
  /** It has started; also when it is over. */
  readonly userCanJoin: boolean;
  readonly tournamentFinished: boolean;
}

export interface Score {
  userName: string;
  score: number;
}

/** Servers send their own dates, this device keeps numbers. */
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
export const readKeptTournament = record<SlotTournament>({
  ...fields,
  userCanJoin: withDefault(flag, false),
  tournamentFinished: withDefault(flag, false),
});
export const readScores = list<Score>(
  record({ userName: withDefault(text, ''), score: withDefault(number, 0) }),
);

export const asOf =
  (now: number) =>
  (tournament: TournamentRecord): SlotTournament => ({
    ...tournament,
    userCanJoin: tournament.startDate < now,
    tournamentFinished: tournament.endDate < now,
  });

/** Hours, minutes and seconds until then; whole days are not told. */
export function remainingTime(until: number, now: number): string {
  const seconds = Math.max(0, Math.floor(until / 1000) - Math.floor(now / 1000));
  return [Math.floor(seconds / 3600) % 24, Math.floor(seconds / 60) % 60, seconds % 60]
    .map(twoDigits)
    .join(':');
}
