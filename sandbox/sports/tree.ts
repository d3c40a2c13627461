/*
 * Builds the sports tree once, when the module loads: sports hold countries, and countries hold
 * leagues. A league also carries its sport's handle and its country's code, so it can be traced
 * back without parent links. The flat list and the lookups share the tree's own objects, which
 * lets other modules compare leagues by identity.
 */
import { catalogue, countryNames } from './catalogue.ts';

export interface Sport {
  readonly id: string;
  readonly handle: string;
  readonly name: string;
  readonly highlighted: boolean;
  readonly countries: readonly Country[];
}

export interface Country {
  readonly id: string;
  readonly code: string;
  readonly name: string;
  readonly leagues: readonly League[];
}

export interface League {
  readonly id: string;
  readonly name: string;
  readonly sport: string;
  readonly country: string;
}

/** Ids that the application uses itself, to open a sport or a league. */
const fixedIds: Readonly<Record<string, string>> = {
  soccer: '103843409',
  tennis: '105844399',
  basketball: '358491795',
  american_football: '1025083526',
  baseball: '358491926',
  'Liga Águila': '115163653',
  'Liga de Oro': '103852954',
};

/** The catalogue with ids. An id starts with that of its parent: sport 12, country 1203, league 120301. */
export const sports: readonly Sport[] = catalogue.map(({ handle, name, highlighted, leagues }, index) => {
  // Ids follow catalogue positions, so reordering entries changes them: index 2 gives 12, and its
  // third country 1203.
  const sportId = String(10 + index);
  const countries = Object.entries(leagues).map(([code, names], countryIndex): Country => {
    const countryId = sportId + String(countryIndex + 1).padStart(2, '0');
    const leagueOf = (league: string, number: number): League => ({
      id: fixedIds[league] ?? countryId + String(number + 1).padStart(2, '0'),
      name: league,
      sport: handle,
      country: code,
    });
    return { id: countryId, code, name: countryNames[code], leagues: names.map(leagueOf) };
  });
  // A fixed id replaces only the sport's own; its countries keep the prefix from the position.
  return { id: fixedIds[handle] ?? sportId, handle, name, highlighted: highlighted === true, countries };
});

/**
 * Catalogue order is kept because event priorities are computed from it.
 */
export const leagues: readonly League[] = sports.flatMap((sport) =>
  sport.countries.flatMap((country) => country.leagues),
);

/**
 * The assertion holds for leagues of this tree, whose sport is copied from a handle.
 */
export const sportOf = ({ sport }: League): Sport => sports.find(({ handle }) => handle === sport)!;
/**
 * Gives undefined for an unknown id.
 */
export const leagueById = (id: string) => leagues.find((league) => league.id === id);
