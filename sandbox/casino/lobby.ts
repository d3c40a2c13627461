import { descriptionOf, gameId, games } from './games.ts';
import type { Game } from './games.ts';

/** What decides which games a lobby gets, and under which ids. */
export interface Audience {
  readonly mobile: boolean;
  /** The casino's tables alone, the slots alone, or all. */
  readonly only?: 'tables' | 'slots';
  /** The games that the customer has played, the latest first. */
  readonly played: readonly number[];
}

type Choice = (game: Game) => unknown;

interface Group {
  readonly type: 'Category' | 'Filter' | 'Badge';
  readonly name: string;
  readonly has: Choice;
  readonly icon?: string;
  readonly size?: string;
  readonly most?: number;
}

const isTable: Choice = ({ kind }) => !['slot', 'bingo'].includes(kind);
const ofThemes =
  (...themes: string[]): Choice =>
  ({ theme }) =>
    themes.includes(theme);
const ofKind =
  (...kinds: string[]): Choice =>
  ({ kind }) =>
    kinds.includes(kind);

const played = 'Jugados Recientemente';

/** The lobby, from top to bottom. */
const groups: readonly Group[] = [
  { type: 'Category', name: played, has: () => true, most: 12 },
  { type: 'Category', name: 'Ruleta en vivo', has: ({ live }) => live, size: 'Bigrectangle' },
  { type: 'Category', name: 'Destacados', has: ofKind('slot'), size: 'Bigrectangle', most: 8 },
  { type: 'Category', name: 'Novedades', has: ({ isNew, live }) => isNew && !live },
  { type: 'Category', name: 'Jackpots', has: ({ jackpot }) => jackpot, size: 'Smallrectangle' },
  { type: 'Category', name: 'Tesoros y aventuras', has: ofThemes('egypt', 'sea', 'jungle', 'deep') },
  { type: 'Category', name: 'Frutas y clásicas', has: ofThemes('fruit', 'gems', 'sweet') },
  { type: 'Category', name: 'Magia y leyendas', has: ofThemes('magic', 'north', 'fire') },
  { type: 'Category', name: 'Fortuna y fiesta', has: ofThemes('fortune', 'party', 'space') },
  { type: 'Category', name: 'Al aire libre', has: ofThemes('farm', 'west') },
  { type: 'Category', name: 'Video bingo', has: ofKind('bingo') },
  { type: 'Category', name: 'Ruletas', has: ({ kind, live }) => kind === 'roulette' && !live },
  { type: 'Category', name: 'Blackjack', has: ofKind('blackjack') },
  { type: 'Category', name: 'Cartas y dados', has: ofKind('table') },
  { type: 'Filter', name: 'Novedades', has: ({ isNew }) => isNew, icon: 'novedades' },
  { type: 'Filter', name: 'Jackpots', has: ({ jackpot }) => jackpot, icon: 'jackpot' },
  { type: 'Filter', name: 'Clásicas', has: ofThemes('fruit', 'gems'), icon: 'clasicas' },
  {
    type: 'Filter',
    name: 'Aventura',
    has: ofThemes('egypt', 'sea', 'jungle', 'deep', 'west'),
    icon: 'aventura',
  },
  { type: 'Filter', name: 'Bingo', has: ofKind('bingo'), icon: 'bingo' },
  { type: 'Filter', name: 'En vivo', has: ({ live }) => live, icon: 'en-directo-stream' },
  { type: 'Filter', name: 'Ruletas', has: ofKind('roulette'), icon: 'ruleta' },
  { type: 'Filter', name: 'Cartas', has: ofKind('blackjack', 'table'), icon: 'casino' },
  { type: 'Badge', name: 'Nuevo', has: ({ isNew }) => isNew },
  { type: 'Badge', name: 'Top', has: ({ rank }) => rank < 9 },
  { type: 'Badge', name: 'Jackpot', has: ({ jackpot }) => jackpot },
];

const byRank = games.toSorted((one, other) => one.rank - other.rank);

/** One entry for each group that a game is in. */
export function lobbyEntries({ mobile, only, played: own }: Audience) {
  const offered = byRank.filter((game) => !only || Boolean(isTable(game)) === (only === 'tables'));
  return groups.flatMap(({ type, name, has, icon, size = 'Smallsquare', most }, place) => {
    const latest = own.map((number) => games[number]).filter((game) => offered.includes(game));
    const members = name === played ? latest : offered.filter(has);
    return members.slice(0, most).map((game, index) => ({
      GameId: gameId(game, mobile),
      GameName: game.name,
      GameLobbyGroupType: type,
      GameGroupName: name,
      GameLobbyGroupId: String(place + 1),
      FilterIcon: icon,
      LicenseGroupPriority: place + 1,
      GamePriority: index + 1,
      GameTileSize: size,
      ImageType: 'svg',
    }));
  });
}

const types = { slot: 'Slot', bingo: 'Bingo', roulette: 'Roulette', blackjack: 'BlackJack', table: 'Table' };

/** The jackpots grow by a cent a second, in Spain. */
export const jackpotOf = ({ number }: Game, unit: number, now: number) =>
  Math.round(((number * 7919) % 90) * 1000 + 12_000 + ((now / 10) % 1e7) / 100) * unit;

/** The catalogue, with both versions of each game. `site` is where the games are played. */
export function catalogue(wanted: 'tables' | 'slots', site: string, unit: number, now: number) {
  return games
    .filter((game) => Boolean(isTable(game)) === (wanted === 'tables'))
    .flatMap((game) =>
      [true, false].map((mobile) => {
        const id = gameId(game, mobile);
        const demo = game.live ? '' : `${site}/games/play.html?demo=1&game=${id}`;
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
