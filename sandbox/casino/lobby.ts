/*
 * Lists the games in two forms: the entries of a customer's lobby, and a catalogue of tables or
 * slots. For the lobby, the games are sorted by popularity, narrowed to tables or slots on
 * request, and passed through an ordered list of groups with a filter each. The catalogue keeps
 * the order of the game numbers and has both versions of each game. Both work from their arguments
 * and the fixed games, and keep nothing between calls.
 */
import { descriptionOf, gameId, games } from './games.ts';
import type { Game } from './games.ts';

/** Selects the games of a lobby, and whether they have ids for phones or for desktops. */
export interface LobbyOptions {
  readonly mobile: boolean;
  /** Limits the lobby to casino tables or to slots. */
  readonly only?: 'tables' | 'slots';
  /** The numbers of the games that the customer has played, the latest first. */
  readonly played: readonly number[];
}

/**
 * Accepts a game by any truthy result, so callers that compare the result with a boolean convert
 * it first.
 */
type GameFilter = (game: Game) => unknown;

/**
 * Categories, filters and badges become entries in the same way and differ only in their type. A
 * name can occur under two types with different games: the category 'Novedades' leaves out live
 * tables, the filter doesn't.
 */
interface Group {
  readonly type: 'Category' | 'Filter' | 'Badge';
  readonly name: string;
  readonly includes: GameFilter;
  readonly icon?: string;
  readonly size?: string;
  /**
   * Without a limit the group takes all matching games, since `slice` with an undefined end runs
   * to the end.
   */
  readonly maxGames?: number;
}

/**
 * Bingo isn't a table here, so it belongs to the slots both in a limited lobby and in the
 * catalogue.
 */
const isTable: GameFilter = ({ kind }) => !['slot', 'bingo'].includes(kind);
/**
 * The themes are plain strings, which the compiler doesn't compare with `ThemeName`. A name that
 * isn't a theme matches no game.
 */
const ofThemes =
  (...themes: string[]): GameFilter =>
  ({ theme }) =>
    themes.includes(theme);
const ofKind =
  (...kinds: string[]): GameFilter =>
  ({ kind }) =>
    kinds.includes(kind);

/**
 * Both the title shown and the key by which `lobbyEntries` recognises the group that holds the
 * customer's own games.
 */
const played = 'Jugados Recientemente';

/** The groups of the lobby, in the order in which they are shown. */
const groups: readonly Group[] = [
  { type: 'Category', name: played, includes: () => true, maxGames: 12 },
  { type: 'Category', name: 'Ruleta en vivo', includes: ({ live }) => live, size: 'Bigrectangle' },
  { type: 'Category', name: 'Destacados', includes: ofKind('slot'), size: 'Bigrectangle', maxGames: 8 },
  { type: 'Category', name: 'Novedades', includes: ({ isNew, live }) => isNew && !live },
  { type: 'Category', name: 'Jackpots', includes: ({ jackpot }) => jackpot, size: 'Smallrectangle' },
  { type: 'Category', name: 'Tesoros y aventuras', includes: ofThemes('egypt', 'sea', 'jungle', 'deep') },
  { type: 'Category', name: 'Frutas y clásicas', includes: ofThemes('fruit', 'gems', 'sweet') },
  { type: 'Category', name: 'Magia y leyendas', includes: ofThemes('magic', 'north', 'fire') },
  { type: 'Category', name: 'Fortuna y fiesta', includes: ofThemes('fortune', 'party', 'space') },
  { type: 'Category', name: 'Al aire libre', includes: ofThemes('farm', 'west') },
  { type: 'Category', name: 'Video bingo', includes: ofKind('bingo') },
  { type: 'Category', name: 'Ruletas', includes: ({ kind, live }) => kind === 'roulette' && !live },
  { type: 'Category', name: 'Blackjack', includes: ofKind('blackjack') },
  { type: 'Category', name: 'Cartas y dados', includes: ofKind('table') },
  { type: 'Filter', name: 'Novedades', includes: ({ isNew }) => isNew, icon: 'novedades' },
  { type: 'Filter', name: 'Jackpots', includes: ({ jackpot }) => jackpot, icon: 'jackpot' },
  { type: 'Filter', name: 'Clásicas', includes: ofThemes('fruit', 'gems'), icon: 'clasicas' },
  {
    type: 'Filter',
    name: 'Aventura',
    includes: ofThemes('egypt', 'sea', 'jungle', 'deep', 'west'),
    icon: 'aventura',
  },
  { type: 'Filter', name: 'Bingo', includes: ofKind('bingo'), icon: 'bingo' },
  { type: 'Filter', name: 'En vivo', includes: ({ live }) => live, icon: 'en-directo-stream' },
  { type: 'Filter', name: 'Ruletas', includes: ofKind('roulette'), icon: 'ruleta' },
  { type: 'Filter', name: 'Cartas', includes: ofKind('blackjack', 'table'), icon: 'casino' },
  { type: 'Badge', name: 'Nuevo', includes: ({ isNew }) => isNew },
  { type: 'Badge', name: 'Top', includes: ({ rank }) => rank < 9 },
  { type: 'Badge', name: 'Jackpot', includes: ({ jackpot }) => jackpot },
];

/**
 * A sorted copy. `games` itself must keep its order, because ids and numbers are looked up by
 * index.
 */
const byRank = games.toSorted((one, other) => one.rank - other.rank);

/** The entries of a lobby. A game has one entry for each of its groups. */
export function lobbyEntries({ mobile, only, played: own }: LobbyOptions) {
  // Without `only` everything is offered. For 'slots' the right side is false, so the games for
  // which `isTable` is false remain.
  const offered = byRank.filter((game) => !only || Boolean(isTable(game)) === (only === 'tables'));
  // The position in `groups` gives both the group's id and its priority. Groups without games
  // produce no entries but keep their number, so ids are the same in limited lobbies. Inserting a
  // group renumbers those after it.
  return groups.flatMap(({ type, name, includes, icon, size = 'Smallsquare', maxGames }, groupIndex) => {
    // Keeps the customer's order instead of the order by rank. Numbers without a game give
    // undefined, which isn't among the offered games and drops out. Repeated numbers aren't
    // merged.
    const latest = own.map((number) => games[number]).filter((game) => offered.includes(game));
    const members = name === played ? latest : offered.filter(includes);
    // The cut comes after sorting, so 'Destacados' holds the eight most popular slots, with
    // priorities from 1 to 8.
    return members.slice(0, maxGames).map((game, index) => ({
      GameId: gameId(game, mobile),
      GameName: game.name,
      GameLobbyGroupType: type,
      GameGroupName: name,
      GameLobbyGroupId: String(groupIndex + 1),
      FilterIcon: icon,
      LicenseGroupPriority: groupIndex + 1,
      GamePriority: index + 1,
      GameTileSize: size,
      ImageType: 'svg',
    }));
  });
}

const types = { slot: 'Slot', bingo: 'Bingo', roulette: 'Roulette', blackjack: 'BlackJack', table: 'Table' };

/** A jackpot's current amount. In Spain it grows by a cent a second. */
export const jackpotOf = ({ number }: Game, unit: number, now: number) =>
  Math.round(((number * 7919) % 90) * 1000 + 12_000 + ((now / 10) % 1e7) / 100) * unit;

/** All tables or all slots, each in both versions. `site` is the origin of the game pages. */
export function catalogue(kind: 'tables' | 'slots', site: string, unit: number, now: number) {
  return games
    .filter((game) => Boolean(isTable(game)) === (kind === 'tables'))
    .flatMap((game) =>
      [true, false].map((mobile) => {
        const id = gameId(game, mobile);
        // Live tables get no demo page. For other games, the address goes into the field of the
        // version's own device and the other field stays empty.
        const demo = game.live ? '' : `${site}/games/play.html?demo=1&game=${id}`;
        // Unlike in the lobby, the name starts with the provider's prefix: game 0 is "MGS Ojo del
        // Nilo", with the type "SlotMobile" or "SlotPC". The jackpot amount is 0 for slots that
        // only contribute to a shared jackpot.
        return {
          GameId: id,
          Name: `${game.provider.prefix} ${game.name}`,
          GameType: types[game.kind] + (mobile ? 'Mobile' : 'PC'),
          ProviderId: game.provider.id,
          DemoUrl: mobile ? '' : demo,
          DemoMobileUrl: mobile ? demo : '',
          HasDemo: demo !== '',
          Jackpot: game.jackpot,
          JackpotAmount: game.jackpot ? jackpotOf(game, unit, now) : 0,
          Client: game.live ? 'Roulette' : '',
          Description: descriptionOf(game),
        };
      }),
    );
}
