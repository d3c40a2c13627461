/**
 * All sports with their leagues by country. The leagues are invented, except for two names by which the application
 * recognises leagues whose markets have selectable lines.
 */
export interface SportSource {
  /**
   * A distinct key for each entry, in lower case with underscores and without accents. It can't be
   * derived from `name`: "Fútbol sala" has the handle `futsal`, and "Galgos" has
   * `greyhound_racing`.
   */
  readonly handle: string;
  /**
   * The Spanish display name, which may contain spaces and accents.
   */
  readonly name: string;
  /**
   * Left out instead of set to false: the type allows no other value than `true`, so `highlighted:
   * false` does not compile.
   */
  readonly highlighted?: true;
  /**
   * League names by country code. The type accepts any string as a key, so the compiler does not
   * notice a code that is missing from `countryNames`; a new country needs an entry there, too.
   * One country can have several leagues: table tennis has two under `INT` and one under `JP`.
   * Codes keep the order in which they are written, so football starts with `ES` and not with
   * `INT`.
   */
  readonly leagues: Readonly<Record<string, readonly string[]>>;
}

/** Other names by which customers search for a league. */
export const otherNames: Readonly<Record<string, string>> = {
  'Liga de Oro': 'Primera división',
  'Copa Meridiana': 'UEFA Champions League',
};

/** Country names by code; "INT" stands for international competitions. */
export const countryNames: Readonly<Record<string, string>> = {
  INT: 'Internacional',
  ES: 'España',
  GB: 'Inglaterra',
  IT: 'Italia',
  DE: 'Alemania',
  FR: 'Francia',
  PT: 'Portugal',
  MX: 'México',
  CO: 'Colombia',
  AR: 'Argentina',
  BR: 'Brasil',
  PA: 'Panamá',
  US: 'Estados Unidos',
  JP: 'Japón',
  AU: 'Australia',
};

/**
 * Not every entry is a sport in the strict sense: special bets and improved odds use the same
 * shape, with their groups of offers in place of leagues. Each entry has at least one country, and
 * each country at least one league. League names are plain strings that other code can match
 * exactly. The keys of `otherNames` must stay equal to the names here: if "Liga de Oro" were
 * renamed in this list alone, its entry there would no longer belong to any league. The same care
 * applies to the two names that the application recognises. `readonly` guards the list at compile
 * time; nothing freezes it at run time.
 */
export const catalogue: readonly SportSource[] = [
  {
    handle: 'soccer',
    name: 'Fútbol',
    highlighted: true,
    leagues: {
      ES: ['Liga de Oro', 'Liga de Plata', 'Copa Corona'],
      INT: ['Copa de las Naciones', 'Copa Meridiana'],
      GB: ['Crown League', 'Second Crown'],
      IT: ['Lega Tricolore', 'Lega Cadetta'],
      DE: ['Erste Staffel', 'Zweite Staffel'],
      FR: ['Ligue Lumière'],
      PT: ['Liga Lusa'],
      MX: ['Liga del Sol', 'Liga de Ascenso del Sol'],
      CO: ['Liga Águila', 'Torneo Cafetero'],
      AR: ['Torneo del Plata'],
      BR: ['Série Atlântica'],
      PA: ['Liga del Istmo'],
      US: ['Coast League'],
      JP: ['Sakura League'],
      AU: ['Southern League'],
    },
  },
  {
    handle: 'tennis',
    name: 'Tenis',
    highlighted: true,
    leagues: {
      INT: ['Gran Torneo Masculino', 'Gran Torneo Femenino'],
      ES: ['Abierto de Costaluna'],
      IT: ['Torneo di Montechiaro'],
      MX: ['Abierto de Bahía Dorada'],
      US: ['Lakeside Open', 'Lakeside Open Femenino'],
      JP: ['Hoshikawa Open'],
      AU: ['Coral Bay Open'],
    },
  },
  {
    handle: 'basketball',
    name: 'Baloncesto',
    highlighted: true,
    leagues: {
      ES: ['Liga Canasta', 'Liga Canasta Plata'],
      US: ['NBA', 'College League'],
      INT: ['Copa Interligas'],
      IT: ['Lega Canestro'],
      AR: ['Liga Rioplatense'],
      JP: ['Taiyo League'],
      AU: ['Outback League'],
    },
  },
  { handle: 'american_football', name: 'Fútbol americano', leagues: { US: ['NFL'] } },
  { handle: 'artes_marciales', name: 'Artes marciales', leagues: { INT: ['Noche de Campeones'] } },
  { handle: 'badminton', name: 'Bádminton', leagues: { INT: ['Circuito Mundial'], JP: ['Copa Hoshikawa'] } },
  {
    handle: 'handball',
    name: 'Balonmano',
    highlighted: true,
    leagues: { ES: ['Liga Siete'], DE: ['Hallenliga'], FR: ['Ligue des Sept'] },
  },
  {
    handle: 'baseball',
    name: 'Béisbol',
    highlighted: true,
    leagues: { US: ['Diamond League'], MX: ['Liga Diamante del Norte'], JP: ['Yakyu Taiyo'] },
  },
  { handle: 'horse_racing', name: 'Caballos', leagues: { GB: ['Ashdown Vale'], FR: ['Bois Clair'] } },
  { handle: 'boxeo', name: 'Boxeo', leagues: { INT: ['Velada Internacional'] } },
  {
    handle: 'apuestas_especiales',
    name: 'Cuotas Especiales',
    leagues: { INT: ['Campeones de liga'], ES: ['Especiales Velmora'] },
  },
  { handle: 'darts', name: 'Dardos', leagues: { GB: ['Bullseye Masters'] } },
  { handle: 'esports', name: 'eSports', leagues: { INT: ['Arena Cup', 'Nexus Series'] } },
  { handle: 'futsal', name: 'Fútbol sala', leagues: { ES: ['Liga Pista'], BR: ['Liga Quadra'] } },
  { handle: 'greyhound_racing', name: 'Galgos', leagues: { GB: ['Thornbury Park'], AU: ['Wattle Creek'] } },
  {
    handle: 'ice_hockey',
    name: 'Hockey hielo',
    leagues: { US: ['Northern Hockey League'], DE: ['Eisliga'] },
  },
  { handle: 'mejora_la_linea', name: 'Mejora la línea', leagues: { INT: ['Cuotas mejoradas'] } },
  { handle: 'pelota', name: 'Pelota', leagues: { ES: ['Campeonato de Frontones'] } },
  { handle: 'rugby', name: 'Rugby', leagues: { FR: ['Ligue Ovale'], GB: ['Oval Championship'] } },
  { handle: 'snooker', name: 'Snooker', leagues: { GB: ['Baize Masters'] } },
  {
    handle: 'table_tennis',
    name: 'Tenis de mesa',
    leagues: { INT: ['Serie Rápida', 'Serie Rápida Femenina'], JP: ['Copa Kaede'] },
  },
  {
    handle: 'volleyball',
    name: 'Voleibol',
    leagues: { ES: ['Liga Red'], IT: ['Lega Rete'], BR: ['Liga da Rede'] },
  },
];
