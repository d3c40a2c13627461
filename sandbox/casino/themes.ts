/** The shape of the landscape in a game's picture. */
export type Landscape = 'dunes' | 'waves' | 'peaks' | 'hills' | 'trees' | 'town' | 'stars' | 'rays';

/** The look and the description of all games of a theme. Pairs of colours form a gradient, from top to bottom. */
export interface Theme {
  /**
   * The first colour is the upper one: egypt goes from '#0f4c5c' down to '#e8a13a'. Swapping the
   * two turns the sky upside down without a type error, since both are plain strings.
   */
  readonly sky: readonly [string, string];
  /**
   * A single colour, not a pair, so the ground has no gradient of its own.
   */
  readonly ground: string;
  /**
   * In every theme below the lighter colour comes first, so that icons are brighter at the top.
   */
  readonly iconColours: readonly [string, string];
  /**
   * Several themes may share a shape: dunes serve both egypt and west, and only the colours and
   * the story tell them apart. A new shape has to be added to the union first, or the entry
   * doesn't compile.
   */
  readonly landscape: Landscape;
  /**
   * Spanish text for the customer. The stories have no full stop at the end, so a text that
   * continues after one must bring its own punctuation.
   */
  readonly story: string;
}

/**
 * Shared by egypt, fortune, west and live, so a change here recolours the icons of all four.
 * Without "as const" the type would be string[], which doesn't fit the pair that a theme requires.
 */
const gold = ['#fff1b8', '#e39a1f'] as const;
/**
 * Used by sea alone; the other themes with pale icons have their own pairs.
 */
const silver = ['#ffffff', '#9fb4cc'] as const;

/**
 * "satisfies" at the end checks each entry against Theme but keeps the exact keys. With a type
 * annotation of Record<string, Theme> instead, the keys would widen to string and a misspelt theme
 * name would no longer be a compile error.
 */
export const themes = {
  egypt: {
    sky: ['#0f4c5c', '#e8a13a'],
    ground: '#7a3b12',
    iconColours: gold,
    landscape: 'dunes',
    story: 'Bajo la arena duermen los tesoros de una reina que nadie ha vuelto a ver',
  },
  sea: {
    sky: ['#0a2342', '#2ca6a4'],
    ground: '#08324a',
    iconColours: silver,
    landscape: 'waves',
    story: 'Un mapa a medio quemar, una tripulación con hambre y el viento a favor',
  },
  fruit: {
    sky: ['#c9184a', '#ff9e00'],
    ground: '#7a0f2f',
    iconColours: ['#ffffff', '#ffe066'],
    landscape: 'rays',
    story: 'Los rodillos de siempre, con fruta recién cortada y ninguna prisa',
  },
  space: {
    sky: ['#12063b', '#5a189a'],
    ground: '#0a0424',
    iconColours: ['#d7f9ff', '#48cae4'],
    landscape: 'stars',
    story: 'La última nave del día sale hacia donde los premios no pesan',
  },
  jungle: {
    sky: ['#0b3d20', '#8cb369'],
    ground: '#062813',
    iconColours: ['#fdf0a6', '#c5a12b'],
    landscape: 'trees',
    story: 'Entre las hojas brilla algo, y no son luciérnagas',
  },
  north: {
    sky: ['#14213d', '#6fb1d6'],
    ground: '#dfeaf4',
    iconColours: ['#f4fbff', '#7fa8cf'],
    landscape: 'peaks',
    story: 'En el fiordo los inviernos son largos y las hogueras, generosas',
  },
  fortune: {
    sky: ['#7d0a0a', '#e63946'],
    ground: '#4a0404',
    iconColours: gold,
    landscape: 'rays',
    story: 'Quien enciende un farol pide un deseo; aquí algunos se cumplen',
  },
  magic: {
    sky: ['#2d0a4e', '#c77dff'],
    ground: '#1a0630',
    iconColours: ['#fff3c4', '#f7b32b'],
    landscape: 'town',
    story: 'En la torre más alta vive alguien que convierte cartas en monedas',
  },
  sweet: {
    sky: ['#ff6fa3', '#ffd6e8'],
    ground: '#c9356f',
    iconColours: ['#fff7e0', '#e0246a'],
    landscape: 'hills',
    story: 'Una pastelería abierta de noche, donde todo va de tres en tres',
  },
  farm: {
    sky: ['#3fa7d6', '#f9e79f'],
    ground: '#4f8a2b',
    iconColours: ['#fffbe8', '#f2c14e'],
    landscape: 'hills',
    story: 'El gallo canta, el tractor arranca y la cosecha promete',
  },
  party: {
    sky: ['#240046', '#ff006e'],
    ground: '#10002b',
    iconColours: ['#fff8d6', '#ffbe0b'],
    landscape: 'town',
    story: 'La ciudad no duerme, y la orquesta tampoco',
  },
  fire: {
    sky: ['#370617', '#f48c06'],
    ground: '#1c0208',
    iconColours: ['#fff3b0', '#ff7b00'],
    landscape: 'peaks',
    story: 'La montaña ruge cada cierto tiempo, y cuando ruge, paga',
  },
  gems: {
    sky: ['#03045e', '#00b4d8'],
    ground: '#020338',
    iconColours: ['#ffffff', '#90e0ef'],
    landscape: 'rays',
    story: 'Piedras talladas con paciencia que solo piden una cosa: alinearse',
  },
  west: {
    sky: ['#5f0f40', '#fb8b24'],
    ground: '#5a2a0c',
    iconColours: gold,
    landscape: 'dunes',
    story: 'Un pueblo con una sola calle, dos relojes parados y mucho polvo dorado',
  },
  deep: {
    sky: ['#0077b6', '#03045e'],
    ground: '#020230',
    iconColours: ['#fdf4ff', '#c8b6ff'],
    landscape: 'waves',
    story: 'A cuarenta brazas no hay cobertura, pero hay cofres',
  },
  table: {
    sky: ['#0b3b24', '#178a4c'],
    ground: '#062414',
    iconColours: ['#ffffff', '#d8e3dc'],
    landscape: 'rays',
    story: 'Las reglas de toda la vida, una mesa tranquila y una banca que no se levanta',
  },
  live: {
    sky: ['#1d1a2b', '#8a1c35'],
    ground: '#0e0c16',
    iconColours: gold,
    landscape: 'rays',
    story: 'Una mesa de verdad, con su crupier y con más gente alrededor',
  },
  bingo: {
    sky: ['#0077b6', '#ff9f1c'],
    ground: '#023e5c',
    iconColours: ['#ffffff', '#ffe8a3'],
    landscape: 'rays',
    story: 'Bolas, cartones y la mejor palabra que se puede gritar en un salón',
  },
} satisfies Record<string, Theme>;

/**
 * Derived from the keys, so a new entry above extends this union by itself, and renaming or
 * removing one makes the code that still uses the old name fail to compile.
 */
export type ThemeName = keyof typeof themes;
