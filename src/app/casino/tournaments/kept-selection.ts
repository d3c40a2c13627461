import { attempt } from '../../core/attempt';
import { list, record } from '../../core/read';
import { deviceStore } from '../../core/storage';
import { readKeptTournament, SlotTournament } from './slot-tournament';

/** The tournament that the customer looks at, and those that are offered beside it. */
export interface TournamentSelection {
  readonly tournament: SlotTournament;
  readonly related: readonly SlotTournament[];
}

const key = 'slot_tournament_selected';
const readSelection = record<TournamentSelection>({
  tournament: readKeptTournament,
  related: list(readKeptTournament),
});

/** For whoever comes back without choosing one, such as after a reload. */
export function keepSelection(selection: TournamentSelection): void {
  deviceStore.write(key, JSON.stringify(selection));
}

export function keptSelection(): TournamentSelection | undefined {
  const selection = readSelection(attempt(() => JSON.parse(deviceStore.read(key) ?? 'null')));
  return selection.tournament.occurenceId ? selection : undefined;
}
