import { Pipe, PipeTransform } from '@angular/core';
import type { SlotTournament } from './slot-tournament';

/** Running, finished or (as an empty text) upcoming tournaments. */
export type TournamentMode = 'now' | 'finished' | '';

/** Returns at most `maxCount` tournaments of this kind; finished ones in reverse order. */
export function filterTournaments(
  tournaments: readonly SlotTournament[],
  [mode, maxCount]: readonly [TournamentMode, number],
): SlotTournament[] {
  const matches = ({ userCanJoin, tournamentFinished }: SlotTournament) =>
    mode === 'finished' ? tournamentFinished : !tournamentFinished && userCanJoin === (mode === 'now');
  const found = tournaments.filter(matches);
  return (mode === 'finished' ? found.toReversed() : found).slice(0, maxCount);
}

@Pipe({ name: 'filterTournament' })
export class FilterTournamentPipe implements PipeTransform {
  readonly transform = filterTournaments;
}
