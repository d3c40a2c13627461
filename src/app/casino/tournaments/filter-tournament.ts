import { Pipe, PipeTransform } from '@angular/core';
import type { SlotTournament } from './slot-tournament';

/** Those in play, those that are over, or (with an empty text) those to come. */
export type TournamentMode = 'now' | 'finished' | '';

/** The first tournaments of a kind; of those that are over, the last of the list come first. */
export function filterTournaments(
  tournaments: readonly SlotTournament[],
  [mode, most]: readonly [TournamentMode, number],
): SlotTournament[] {
  const isWanted = ({ userCanJoin, tournamentFinished }: SlotTournament) =>
    mode === 'finished' ? tournamentFinished : !tournamentFinished && userCanJoin === (mode === 'now');
  const found = tournaments.filter(isWanted);
  return (mode === 'finished' ? found.toReversed() : found).slice(0, most);
}

@Pipe({ name: 'filterTournament' })
export class FilterTournamentPipe implements PipeTransform {
  readonly transform = filterTournaments;
}
