import { attempt } from '../../core/attempt';
import { list, record } from '../../core/read';
import { deviceStore } from '../../core/storage';
import { readStoredTournament, SlotTournament } from './slot-tournament';

/** The selected tournament, and the ones that are shown below it. */
export interface TournamentSelection {
  readonly tournament: SlotTournament;
  readonly related: readonly SlotTournament[];
}

const key = 'slot_tournament_selected';
const readSelection = record<TournamentSelection>({
  tournament: readStoredTournament,
  related: list(readStoredTournament),
});

/** Stores the selection for when the page opens without parameters, such as after a reload. */
export function storeSelection(selection: TournamentSelection): void {
  deviceStore.write(key, JSON.stringify(selection));
}

export function storedSelection(): TournamentSelection | undefined {
  const selection = readSelection(attempt(() => JSON.parse(deviceStore.read(key) ?? 'null')));
  return selection.tournament.occurenceId ? selection : undefined;
}
