/*
 * Supplies invented clubs and players for the leagues. A country code selects a set of names
 * through namesOf; clubsOf combines its club patterns with the country's towns, while playersOf
 * draws first names and surnames with a seeded generator. Nothing is stored: the same arguments
 * give the same names on each call, so callers can ask again instead of keeping a list. The order
 * and length of the lists below are therefore part of the result, and editing them renames
 * existing clubs or players.
 */
import { Random } from '../random.ts';

/** Invented names of people and clubs in one language. */
interface Names {
  /** Patterns for the names of clubs; "#" stands for the town. */
  readonly clubs: readonly string[];
  /**
   * First names for playersOf, which uses either this list or the next one for a whole league.
   */
  readonly men: readonly string[];
  readonly women: readonly string[];
  /**
   * Shared by men and women. The number of first names times the number of surnames limits how
   * many different players a language can provide.
   */
  readonly surnames: readonly string[];
}

/**
 * Splits at a comma followed by a space, so names of several words such as "Puerto Sereno" stay
 * whole. A comma without the space would join two names into one.
 */
const words = (text: string): string[] => text.split(', ');

/**
 * Also the fallback of namesOf, which is why Spain and the Latin American countries with Spanish
 * names are not in the table of languages.
 */
const spanish: Names = {
  clubs: ['#', 'Racing #', 'Atlético #', 'Deportivo #', 'Unión #'],
  men: words('Adrián, Bruno, Darío, Gael, Iván, Joel, Leo, Marcos, Nico, Óscar, Raúl, Unai'),
  women: words('Aitana, Carla, Daniela, Elsa, Inés, Julia, Lara, Marina, Nora, Olivia, Sara, Vera'),
  surnames: words(
    'Solveira, Montalbo, Arcedo, Quiroval, Berlanda, Ferreruela, Olmedal, Pradorey, Castroval, Lumbrales, Ibarrola, Zamarreño, Tordera, Valcárcega, Requeral, Mirasol',
  ),
};

/**
 * Used for three countries, whose clubs differ only by their towns.
 */
const english: Names = {
  clubs: ['# Foxes', '# Rovers', '# Hawks', '# United', '# Stags'],
  men: words('Aaron, Callum, Dylan, Ethan, Felix, Jude, Logan, Miles, Owen, Reid, Theo, Wyatt'),
  women: words('Ava, Chloe, Daisy, Ella, Grace, Hazel, Ivy, Maya, Naomi, Phoebe, Ruby, Tessa'),
  surnames: words(
    'Ashcombe, Breckner, Caldmore, Dunwell, Eastbrook, Fallowfield, Garrick, Holloway, Kestrel, Larkham, Merriden, Northam, Penhallow, Ravenscar, Thornley, Wexcombe',
  ),
};

/**
 * With 10 first names and 12 surnames there are 120 possible players for men and as many for
 * women.
 */
const italian: Names = {
  clubs: ['#', 'Virtus #', 'Aurora #', '# Calcio', 'Olimpia #'],
  men: words('Aldo, Dario, Elio, Fabio, Gianni, Livio, Marco, Nino, Sandro, Tullio'),
  women: words('Bianca, Chiara, Elena, Fiora, Giada, Ilaria, Livia, Marta, Nicole, Serena'),
  surnames: words(
    'Velletrini, Bonacorsi, Cantarelli, Dellacqua, Fiorenzano, Gallimberti, Marchetello, Nardocci, Pellerano, Rocchetti, Santacroce, Torrisani',
  ),
};

const german: Names = {
  clubs: ['#', 'Viktoria #', 'Fortuna #', '# 04', 'Eintracht #'],
  men: words('Anton, Emil, Finn, Henrik, Jonas, Karl, Lukas, Moritz, Nils, Till'),
  women: words('Anja, Clara, Emma, Greta, Hanna, Klara, Lena, Mia, Nele, Paula'),
  surnames: words(
    'Achterberg, Brandstett, Drosselmann, Eichhorst, Falkenrath, Grünewalt, Holzapfel, Kirschner, Lindemuth, Oberfeld, Steinhoff, Wiesental',
  ),
};

const french: Names = {
  clubs: ['#', 'Olympique #', 'Stade #', 'Union #', 'Étoile #'],
  men: words('Alexis, Bastien, Cyril, Damien, Étienne, Gaël, Julien, Loïc, Rémi, Yann'),
  women: words('Alice, Camille, Élise, Florine, Inès, Jade, Léa, Manon, Océane, Zoé'),
  surnames: words(
    'Beaumarchand, Clairvaux, Delorme, Fontenelle, Garrigou, Hautecœur, Lavergne, Marchandeau, Perrineau, Rochefontaine, Tourvel, Vauclair',
  ),
};

const portuguese: Names = {
  clubs: ['#', 'Sporting #', 'Atlético #', 'Clube #', 'União #'],
  men: words('Afonso, Caio, Davi, Enzo, Gil, Heitor, João, Luan, Rui, Tiago'),
  women: words('Beatriz, Clarice, Duda, Flávia, Helena, Íris, Lívia, Matilde, Rita, Yara'),
  surnames: words(
    'Albuquerne, Barbalho, Cardosina, Damaceno, Figueiral, Guimarante, Lacerdina, Montenegral, Pinheirão, Ribeiral, Sampaiol, Valadarim',
  ),
};

const japanese: Names = {
  clubs: ['#', '# Suns', '# Cranes', '# Dolphins', '# Waves'],
  men: words('Daichi, Haruto, Kaito, Ren, Riku, Shota, Sora, Takumi, Yuma, Yuto'),
  women: words('Aoi, Hina, Kaede, Mei, Mio, Rin, Sakura, Saya, Yui, Yuna'),
  surnames: words(
    'Aokura, Fukamori, Hayasawa, Ishinaka, Kuramoto, Mizuhara, Nagamine, Okinami, Sakurabe, Tachihara, Uenuma, Yoshimori',
  ),
};

/**
 * Only countries that do not use the Spanish names need an entry here.
 */
const languages: Readonly<Record<string, Names>> = {
  GB: english,
  US: english,
  AU: english,
  IT: italian,
  DE: german,
  FR: french,
  PT: portuguese,
  BR: portuguese,
  JP: japanese,
};
/**
 * Each language appears once. The values of the table above would repeat English and Portuguese
 * and leave out Spanish.
 */
const all = [spanish, english, italian, german, french, portuguese, japanese];

/**
 * An unknown code also gets the Spanish names, without an error.
 */
const namesOf = (country: string): Names => languages[country] ?? spanish;

/** The towns of each country's clubs. The first and the second league have half of them each. */
const towns: Readonly<Record<string, readonly string[]>> = {
  ES: words(
    'Velmora, Costaluna, Montealba, Puerto Sereno, Valdeoro, Riberal del Mar, Campoviento, Santa Ardila, Peñaclara, Torreviña, Altomira, Lagunera, Vallefranco Sur, Olmedilla Real, Guadarena, Cabo Pardo, Almendral Norte, Fuentemar, Riobravo, Serranía',
  ),
  MX: words(
    'Bahía Dorada, Cerro Jaguar, Nopalera, San Telmo del Valle, Agua Turquesa, Mezquital Alto, Barranca Roja, Llano Grande, Tierra Maguey, Puerto Coral, Cañada Azul, Sierra Ámbar',
  ),
  CO: words(
    'Cafetal, Palmar del Río, Cumbre Verde, Santa Orquídea, Puerto Esmeralda, Alto Páramo, Ciénaga Clara, Valle Colibrí, Monte Guadual, Ribera Dulce, Altos del Cóndor, Cordillera',
  ),
  AR: words(
    'Pampa Alta, Río Plateado, Estancia Nueva, Cerro Malbec, Laguna Austral, Bajo Ombú, Puerto Viento, Villa Calandria, Los Alerces, Quebrada Ocre, Punta Calafate, Arroyo Manso',
  ),
  PA: words(
    'Istmo Norte, Bahía Perla, Río Tucán, Puerto Ancón Nuevo, Isla Garza, Cerro Pelícano, Costa Jade, Las Ceibas, Punta Manglar, San Doroteo, Valle Ananás, Playa Bonanza',
  ),
  GB: words(
    'Ashdown Vale, Kingsmere, Stonebridge, Northwick, Eastmoor, Redcliffe Bay, Millbrook, Oakhurst, Thornbury Hill, Windermoor, Larkspur Heath, Fenwater',
  ),
  US: words(
    'Harborview, Fairhaven, Silverton Park, Westlake, Granite Falls, Bayhaven, Copperfield, Lakeside City, Pinecrest, Red Mesa, Juniper Creek, Sunport',
  ),
  AU: words(
    'Coral Bay, Wattle Creek, Emu Plains North, Opalfield, Gumtree Hill, Southern Cape, Kookaburra Bend, Saltbush',
  ),
  IT: words(
    'Montechiaro, Villaserena, Portorosso, Castelbruno, Valdarena, Roccamare, Belfiume, Campolieto, Torrealta, Fontenera, Sanpiero Alto, Lagoverde, Pianodoro, Collealto, Marinella, Acquaviva Nord',
  ),
  DE: words(
    'Grünwerder, Altenfurt, Rotheim, Steinbrück, Lindental, Königsfurt, Nordhafen, Eichwalde, Silberbach, Waldkirchen Ost, Falkenau, Bergstedt, Moorburg, Weidenthal, Hochfeld, Schwarzsee',
  ),
  FR: words(
    'Beaurivage, Montclair, Pontvert, Villeneuve la Tour, Rochebelle, Saint Aubry, Valmont, Clairefontaine, Hauterive, Belcastel, Port Doré, Grandpré',
  ),
  PT: words(
    'Porto Dourado, Vila Serena, Monte Azul, Praia Longa, Ribeira Nova, Boa Enseada, Pedra Alta, Costa Mansa',
  ),
  BR: words(
    'Rio Claro do Sul, Santa Marina, Campo Verde, Alto Mirim, Lagoa Branca, Serra Dourada, Vale do Sol, Barra do Norte',
  ),
  JP: words(
    'Hoshikawa, Minamori, Takasago Bay, Aozora, Kitahama, Shirayuki, Mizunami, Akatsuki, Hanamori, Tsukimine, Kazehara, Umikaze',
  ),
};

/** The name of a town's club, which is the same in every league and cup. */
function clubOf(country: string, town: string): string {
  const { clubs } = namesOf(country);
  // The pattern is derived from the letters of the town, not drawn at random, so no seed is
  // needed. "Millbrook" has 9 letters and its second one has code 105: 114 % 5 = 4 selects "#
  // Stags". The one exception keeps its plain name; by the calculation it would be "Deportivo
  // Velmora".
  const pattern = town === 'Velmora' ? '#' : clubs[(town.length + town.charCodeAt(1)) % clubs.length];
  return pattern.replace('#', town);
}

/** The clubs of a league. The first two leagues of a country share none; international leagues have the best clubs. */
export function clubsOf(country: string, number: number, leagues: number): string[] {
  // Takes the first two towns of each country, so the start of each list decides who plays
  // internationally: 14 countries give 28 clubs.
  if (country === 'INT')
    return Object.entries(towns).flatMap(([home, [first, second]]) => [
      clubOf(home, first),
      clubOf(home, second),
    ]);
  // The country must have an entry in towns; there is no fallback here as there is for names.
  const own = towns[country];
  const half = own.length / 2;
  // Leagues are counted from zero. Of the 20 Spanish towns, league 0 gets the first ten and league
  // 1 the other ten. A single league, or a number from 2 upwards, gets all of them.
  const part = leagues === 1 || number > 1 ? own : own.slice(number * half, (number + 1) * half);
  return part.map((town) => clubOf(country, town));
}

/** The players of a league for individuals. In international leagues they come from all countries. */
export function playersOf(country: string, women: boolean, seed: number, count = 16): string[] {
  // The order of the draws below is fixed for a seed; an additional draw would change the players
  // that follow.
  const random = new Random(seed);
  const found = new Set<string>();
  // Repeated names are dropped by the set and drawn again. The count must not be above the number
  // of possible combinations, or the loop would not end.
  while (found.size < count) {
    // For international leagues the language is drawn again for each attempt, so first name and
    // surname still come from the same one.
    const { men, women: female, surnames } = country === 'INT' ? random.pick(all) : namesOf(country);
    found.add(`${random.pick(women ? female : men)} ${random.pick(surnames)}`);
  }
  // A set keeps the order of insertion, so the players come out in the order in which they were
  // drawn.
  return [...found];
}
