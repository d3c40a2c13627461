/**
 * The market types in the columns of an event's row. A key is a sport, followed by a country code where the columns
 * depend on the country.
 */
const columns: Readonly<Record<string, readonly number[]>> = {
  artes_marciales: [97],
  soccer: [1, 18],
  futsal: [1, 18],
  baseball: [184, 874, 959],
  baseball_us: [184, 874, 959],
  baseball_jp: [158, 259, 317],
  baseball_kr: [184, 874, 959],
  basketball: [184, 259, 393],
  basketball_us: [97, 259, 393],
  american_football: [97, 259, 18],
  tennis: [97, 195],
  table_tennis: [97, 393],
  badminton: [97, 393],
  volleyball: [97],
  beach_volleyball: [97, 18],
  ice_hockey: [184, 18],
  ice_hockey_us: [97, 259, 18],
  ice_hockey_nous_live: [158, 18],
  esports: [97],
  snooker: [97, 459],
  boxeo: [1],
  rugby: [1, 159],
  rugby_league: [1, 159],
  handball: [1, 18],
  darts: [97],
  apuestas_especiales: [911, 303],
  motorsport: [313],
  pelota: [97],
  alternativeHandicaps: [259],
  alternativeTotals: [393, 18],
  australian_football: [97],
  squash: [97, 393],
  virtual_soccer: [1, 18],
};

/** The types of all sports, which the list of events with live video ("videolive") also uses. */
const everyColumn = distinct(Object.values(columns).flat());
const lists: typeof columns = { ...columns, videolive: everyColumn };

interface SpecialLeagues {
  readonly leagues: readonly number[];
  readonly types: readonly number[];
}

/** Leagues whose columns differ from those of their sport. */
const specialLeagues: Readonly<Record<string, readonly SpecialLeagues[]>> = {
  esports: [
    {
      leagues: [
        2697455296, 1066367978, 2713705662, 2718327269, 2717363118, 2708675739, 2708613567, 2708629910,
        2708492960, 2737211206, 2730907869, 2708672000, 2708623627, 2708657621, 2708664352,
      ],
      types: [1],
    },
  ],
  basketball: [{ leagues: [2706784563], types: [159, 2083] }],
  ice_hockey: [{ leagues: [2698825872, 2700567854], types: [1, 18] }],
  baseball: [
    { leagues: [2013504952], types: [158, 259, 317] },
    { leagues: [2813504524], types: [184, 874, 959] },
  ],
};

/** The sports whose upcoming events show winner, handicap and total together, and the country ("all" for any). */
const sixPackCountries: Readonly<Record<string, string>> = {
  basketball: 'all',
  ice_hockey: 'us',
  american_football: 'all',
  baseball: 'all',
};

export const specialBets = columns['apuestas_especiales'];
export const mainHandicaps = columns['alternativeHandicaps'];
export const mainTotals = columns['alternativeTotals'];

export interface EventKind {
  readonly SportHandle: string;
  readonly CountryCode?: string;
  readonly isLive?: boolean;
  readonly ParentNodeId?: string;
}

/** The market types that lists of events request and show. */
export const gameTypes = {
  /** The columns of one event. `own` are the market types of the event itself, which basketball may show instead. */
  getOne({ SportHandle, CountryCode, isLive, ParentNodeId }: EventKind, own: readonly number[] = []) {
    const special = specialLeagues[SportHandle]?.find(({ leagues }) =>
      leagues.includes(Number(ParentNodeId)),
    );
    if (special) return special.types;
    if (!CountryCode) return lists[SportHandle];
    const otherHockey = SportHandle === 'ice_hockey' && isLive;
    const key = `${SportHandle}_${otherHockey ? 'nous' : CountryCode.toLowerCase()}`;
    const ofCountry = (isLive && lists[`${key}_live`]) || lists[key];
    if (ofCountry) return ofCountry;
    return SportHandle === 'basketball' && own.length === 3 ? own : lists[SportHandle];
  },

  /** All types that the events of a sport may show. An empty text stands for all sports. */
  getSport(sport: string): number[] {
    const ofSport = Object.entries(lists).filter(([key]) => key.includes(sport));
    const ofLeagues = specialLeagues[sport] ?? [];
    return distinct([...ofSport.flatMap(([, types]) => types), ...ofLeagues.flatMap(({ types }) => types)]);
  },

  getAll(): number[] {
    const ofLeagues = Object.values(specialLeagues).flat();
    return distinct([...everyColumn, ...ofLeagues.flatMap(({ types }) => types)]);
  },
};

export function showsSixPack({ SportHandle, CountryCode }: EventKind): boolean {
  const country = CountryCode?.toLowerCase();
  return country !== undefined && ['all', country].includes(sixPackCountries[SportHandle]);
}

function distinct(types: readonly number[]): number[] {
  return [...new Set(types)];
}
