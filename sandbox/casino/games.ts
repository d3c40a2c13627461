/*
 * Expands compact lists of names into one fixed array of games, in which a game's index is its
 * number. The number determines the id and the provider, and selects a shuffled rank, from which
 * the jackpot and novelty marks follow. Ids can be turned back into games because they contain the
 * number. Inserting or moving a name therefore changes the ids of the games after it, and with
 * them the pictures and results derived from the number.
 */
import { Random } from '../random.ts';
import { themes } from './themes.ts';
import type { ThemeName } from './themes.ts';

export type Kind = 'slot' | 'bingo' | 'roulette' | 'blackjack' | 'table';

/** A casino game. Each has two versions with an id of their own, for phones and for desktops. */
export interface Game {
  /**
   * The index in `games`, from 0. Ids contain this number plus one.
   */
  readonly number: number;
  readonly name: string;
  readonly kind: Kind;
  readonly theme: ThemeName;
  /** The main drawing of the game's picture: the name of a Material symbol, or a key of `ownIcons` in `pictures.ts`. */
  readonly icon: string;
  /**
   * Seven consecutive games that aren't live get seven different providers, because the step of 5
   * in the calculation has no common factor with 7. Game 0 gets index 2, game 1 gets index 0.
   */
  readonly provider: Provider;
  /**
   * Follows from the theme 'live' alone, not from the kind, so the other roulettes are ordinary
   * tables.
   */
  readonly live: boolean;
  /**
   * A jackpot of the game's own, given to slots whose rank is divisible by 6. Such slots don't
   * contribute to the shared jackpots.
   */
  readonly jackpot: boolean;
  /**
   * Follows from the rank (4, 13, 22 and so on), not from a date, so a game stays new.
   */
  readonly isNew: boolean;
  /** The position by popularity; 0 is the most popular game. */
  readonly rank: number;
}

interface Provider {
  readonly prefix: string;
  readonly id: string;
}

/**
 * The id comes from the position: 'PT' becomes "prov-1" and 'IFO' becomes "prov-7". Reordering the
 * prefixes changes the ids and the assignment to games.
 */
const providers: readonly Provider[] = ['PT', 'HAB', 'MGS', 'EVG', 'PGO', 'SG', 'IFO'].map(
  (prefix, index) => ({ prefix, id: `prov-${index + 1}` }),
);
/**
 * Picked by position, so the fourth prefix serves the live tables. It also supplies some other
 * games, such as number 3.
 */
const [, , , liveProvider] = providers;

/** The names and main drawings of all slots, as "name|drawing". */
const slots: Partial<Record<ThemeName, string>> = {
  egypt: `Ojo del Nilo|visibility, Arena Dorada|hourglass_empty, La Gata de Tebas|pets, Sol de Menfis|sunny,
    Escriba Perdido|history_edu, Cámara Sellada|key, Loto Azul|spa, Reina de Arena|crown`,
  sea: `Bahía Calavera|skull, El Mapa de Coral|map, Ancla de Plata|anchor, Capitana Tormenta|sailing,
    Brújula Loca|explore, Abismo Claro|scuba_diving, Ola Grande|surfing, Pesca Mayor|phishing, Faro del Sur|flare`,
  fruit: `Sietes de Verano|sevens, Manzana Real|nutrition, Huerta Veloz|eco, Doble Limonada|liquor,
    Siete Clásico|sevens, Campana y Siete|notifications, Trébol Rojo|counter_7, Macedonia|grocery, Vermú y Siete|wine_bar`,
  space: `Órbita Nueve|planet, Cohete Menta|rocket_launch, Lunares|dark_mode, Mina Estelar|satellite_alt,
    Robot Suerte|smart_toy, Cometa Azul|star_shine, Gravedad Cero|orbit, Laboratorio X|science`,
  jungle: `Selva Esmeralda|forest, Jaguar de Jade|pets, Colmena Real|hive, Flor del Monzón|local_florist,
    Senda Perdida|footprint, Templo Verde|temple_hindu, Rana Dorada|cruelty_free, Raíces|potted_plant`,
  north: `Fiordo de Hielo|ac_unit, Espadas del Norte|swords, Escudo de Tor|shield, Cuervo Blanco|raven,
    Cabaña y Nieve|cabin, Lobo de Invierno|pets, Hidromiel|sports_bar, Runas Frías|storm`,
  fortune: `Farol Rojo|festival, Templo del Té|temple_buddhist, Carpa Koi|set_meal, Ocho Fortunas|paid,
    Hucha Feliz|savings, Dragón de Seda|local_fire_department, Moneda al Aire|toll, Año Nuevo Dorado|celebration`,
  magic: `Torre del Mago|castle, Varita Torcida|wand_stars, Búho Sabio|owl, Pócima Violeta|experiment,
    Luna de Brujas|moon_stars, Caballero Tardón|chess_knight, La Llave Negra|key, Reina de Cristal|chess_queen`,
  sweet: `Azúcar y Tres|cake, Helado Triple|icecream, Galleta Rota|cookie, Bollería Fina|bakery_dining,
    Caramelo Pop|toys, Merienda Loca|lunch_dining, Tarta de Reyes|crown`,
  farm: `El Gallo Rico|egg, Tractor Dorado|agriculture, Trigo y Trébol|psychiatry, Conejo Afortunado|cruelty_free,
    La Huerta de Blas|nutrition, Abejas Obreras|emoji_nature, Pozo de los Deseos|water`,
  party: `Neón Nocturno|nightlife, Piano Bar|piano, Verbena|celebration, Máscaras|theater_comedy,
    Disco Setenta|music_note, Gran Estreno|star, Carrusel|festival`,
  fire: `Volcán Sonoro|volcano, Fragua|local_fire_department, Dragón de Ceniza|explosion, Trueno Rojo|bolt,
    Mecha Corta|bomb, Hoguera|fireplace, Tormenta de Fuego|thunderstorm`,
  west: `Oro del Cañón|landscape, Estrella de Hojalata|local_police, Tren de las Doce|train, Cactus y Whisky|liquor,
    Herradura de Plata|toll, Duelo al Sol|swords, La Diligencia|festival, Saloon Siete|sevens`,
  deep: `Perla Negra Mate|circle, Sirena Dormida|water, Tortuga Sabia|set_meal, Galeón Hundido|directions_boat,
    Coral Rosa|local_florist, Tridente|phishing, Medusas|flare, Submarino Amarillento|scuba_diving`,
  gems: `Diamante Puro|diamond, Corona Azul|crown, Caja Fuerte|lock, Premio Mayor|trophy, Zafiro Express|train,
    Medalla de Oro|workspace_premium, Joyas de Familia|diamond, Cristal Nueve|stars, Millonario Tranquilo|attach_money`,
};

/**
 * A list rather than a record by theme, because several kinds share the theme 'table'. The live
 * roulettes need an entry of their own, as their theme is what makes them live.
 */
const others: readonly [Kind, ThemeName, string][] = [
  [
    'bingo',
    'bingo',
    `Bingo Marina|balls, Bingo Verbena|balls, Bingo Express|balls, Bingo de la Plaza|balls, Bingo Sideral|balls,
      Bingo Tropical|balls, Bingo Noventa|balls, Bingo Pirata|balls, Bingo Siesta|balls, Bingo Abuela|balls`,
  ],
  [
    'roulette',
    'live',
    `Ruleta Gran Vía|wheel, Ruleta Alameda|wheel, Ruleta Relámpago|wheel, Ruleta Salón Azul|wheel,
      Ruleta del Puerto|wheel, Ruleta Medianoche|wheel`,
  ],
  [
    'roulette',
    'table',
    'Ruleta Europea|wheel, Ruleta Francesa|wheel, Ruleta Mini|wheel, Ruleta Vertical|wheel',
  ],
  [
    'blackjack',
    'table',
    `Blackjack Clásico|cards, Blackjack Siete Manos|cards, Blackjack Dorado|cards, Blackjack Exprés|cards,
      Blackjack Doble|cards`,
  ],
  [
    'table',
    'table',
    `Bacará|cards, Póker Caribe|cards, Póker Tres Cartas|cards, Dados al Rojo|dice, Carta Mayor|cards,
      Dados de Plata|dice, Hi-Lo|cards`,
  ],
];

/**
 * Slots come first, theme by theme in the order written above, then the other kinds. A new slot
 * therefore shifts the numbers of bingo and table games too.
 */
const rows = [
  ...Object.entries(slots).map(([theme, names]) => ['slot', theme as ThemeName, names] as const),
  ...others,
].flatMap(([kind, theme, names]) =>
  names.split(',').map((pair) => {
    // Trimming removes the line breaks and indentation inside the lists. Commas and bars separate
    // the parts, so a name can't contain either.
    const [name, icon] = pair.trim().split('|');
    return { kind, theme, name, icon };
  }),
);

const chance = new Random(7);
/**
 * Starts as 0, 1, 2 and so on, and is then shuffled in place, so no two games share a rank. The
 * number of rows affects the shuffle: a new game can change the ranks of existing ones.
 */
const ranks = rows.map((_, index) => index);
ranks.sort(() => chance.next() - 0.5);

/** All games. They are the same in every world. */
export const games: readonly Game[] = rows.map((row, number) => ({
  ...row,
  number,
  live: row.theme === 'live',
  provider: row.theme === 'live' ? liveProvider : providers[(number * 5 + 2) % providers.length],
  jackpot: row.kind === 'slot' && ranks[number] % 6 === 0,
  isNew: ranks[number] % 9 === 4,
  rank: ranks[number],
}));

/** The id of a game's version for phones or for desktops. */
export function gameId({ number }: Game, mobile: boolean): string {
  // Only the first four characters tell the versions apart. Game 0 for phones is
  // "b7a10000-0000-4000-8000-000000000001"; for desktops it begins with "d4e2".
  return `${mobile ? 'b7a1' : 'd4e2'}0000-0000-4000-8000-${String(number + 1).padStart(12, '0')}`;
}

/** The game of the mini-games drawer, which is available on all pages. */
export const miniRoulette = games.find(({ name }) => name === 'Ruleta Vertical')!;

/**
 * Reverses `gameId` by reading the last 12 characters, so both versions lead to the same game. The
 * rest of the id isn't compared. An ending that isn't a number becomes NaN, which finds no game,
 * just like a number past the last game.
 */
export function gameOf(id = ''): Game | undefined {
  return games[Number(id.slice(-12)) - 1];
}

/** The game's name in the file names of pictures and in lobbies. */
export const pictureName = ({ name }: Game) => name.replaceAll(' ', '');

/**
 * Only slots get the sentence about reels and lines. The others show the story of their theme
 * alone, so blackjack and dice games have the same description.
 */
export const descriptionOf = ({ name, theme, kind }: Game) =>
  kind === 'slot'
    ? `${themes[theme].story}. ${name} tiene tres rodillos y cinco líneas, y paga de izquierda a derecha.`
    : `${themes[theme].story}.`;
