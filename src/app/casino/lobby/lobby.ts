import type { IconName } from '../../ui/icon/icon-pictures';
import type { C_LobbyGame } from '../catalogue';

/** The selected content of a lobby: all categories, or the games of one filter, category or search. */
export type LobbySelection =
  | { readonly type: 'All' }
  | { readonly type: 'Filter' | 'Category'; readonly name: string }
  | { readonly type: 'Search'; readonly term: string };

export interface LobbyCategory {
  readonly name: string;
  readonly games: readonly C_LobbyGame[];
}

export interface LobbyFilter {
  readonly name: string;
  readonly icon: string;
}

/** The filter that shows all games. */
export const allGames: LobbyFilter = { name: 'Todos', icon: 'home' satisfies IconName };
/** The id of this filter in the server's lobbies. */
const allGamesId = '99';

/** This category is shown only when it has enough games. */
const recent = { name: 'Jugados Recientemente', minGames: 3 };

const withoutAccents = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
const sameName = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

/** The games of a lobby, in groups that are sorted by the operator's priorities. */
export class Lobby {
  readonly categories: readonly LobbyCategory[];
  readonly filters: readonly LobbyFilter[];
  readonly #byFilter: readonly LobbyCategory[];

  constructor(readonly all: readonly C_LobbyGame[]) {
    this.categories = groupsOf('Category', all).filter(
      ({ name, games }) => name !== recent.name || games.length >= recent.minGames,
    );
    this.#byFilter = groupsOf('Filter', all).filter(
      ({ games: [first] }) => first.GameLobbyGroupId !== allGamesId,
    );
    this.filters = [
      allGames,
      ...this.#byFilter.map(({ name, games: [first] }) => ({
        name,
        icon: first.FilterIcon ?? ('slots' satisfies IconName),
      })),
    ];
  }

  /** The selected games and their title; undefined when all categories are shown. */
  list(selection: LobbySelection): LobbyCategory | undefined {
    switch (selection.type) {
      case 'All':
        return undefined;
      case 'Search':
        return { name: 'Búsqueda', games: this.#search(selection.term) };
      case 'Category':
        return this.categories.find(({ name }) => name === selection.name) ?? { ...selection, games: [] };
      case 'Filter':
        return (
          this.#byFilter.find(({ name }) => sameName(name, selection.name)) ?? { ...selection, games: [] }
        );
    }
  }

  /** The index of the filter to highlight; -1 for none. */
  filterIndex(selection: LobbySelection): number {
    if (selection.type === 'All') return 0;
    if (selection.type !== 'Filter') return -1;
    return this.filters.findIndex(({ name }) => sameName(name, selection.name));
  }

  /** Finds a game by its name in the catalogue. */
  game(name: string): C_LobbyGame | undefined {
    return this.all.find(({ Slot }) => sameName(Slot.Name, name));
  }

  /** Returns each game once, even if it belongs to several groups. */
  #search(term: string): C_LobbyGame[] {
    const found = this.all.filter(({ GameName }) => withoutAccents(GameName).includes(withoutAccents(term)));
    return [...new Map(found.toReversed().map((game) => [game.GameId, game])).values()].reverse();
  }
}

function groupsOf(type: 'Category' | 'Filter', entries: readonly C_LobbyGame[]): LobbyCategory[] {
  const own = entries.filter(({ GameLobbyGroupType }) => GameLobbyGroupType === type);
  const groups = Map.groupBy(own, ({ GameGroupName }) => GameGroupName);
  return [...groups]
    .map(([name, games]) => ({ name, games, priority: games[0].LicenseGroupPriority }))
    .sort((one, other) => one.priority - other.priority)
    .map(({ name, games }) => ({
      name,
      games: games.toSorted((one, other) => one.GamePriority - other.GamePriority),
    }));
}
