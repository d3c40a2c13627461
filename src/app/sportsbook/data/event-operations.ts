import type { GlobalVars } from '../../frame/global-vars';
import { get, silently, Values } from '../../frame/http/server-request';
import type {
  C_Country,
  C_Horses,
  C_LeagueCategory,
  HomeLive,
  ServerSport,
  SportHighlights,
} from './catalogue';
import type { C_Game, ServerEvent } from './event';
import { gameTypes } from './game-types';

/** An operation that answers in the customer's language. */
const translated =
  <Reply>(path: string, first: Values, last: Values = {}) =>
  ({ Idioma }: GlobalVars) =>
    get<Reply>('main', path, { ...first, languageCode: Idioma, ...last });

/** The same, for what is asked again and again. */
const refreshed =
  <Reply>(...request: Parameters<typeof translated>) =>
  (state: GlobalVars) =>
    silently(translated<Reply>(...request)(state));

const allTypes = gameTypes.getAll().join(';');
const typesOf = (sport: string) => gameTypes.getSport(sport).join(';');
/** The day's borders lie where the customer is. */
const utcOffsetHours = () => -Math.round(new Date().getTimezoneOffset() / 60);

/** The events of a league: with all markets of a category, or with those that its rows show. */
export const events = (parentid: string, category?: number, sport?: string) =>
  translated<ServerEvent[]>(
    'home/GetEvents',
    { parentid },
    category ? { category } : { gametypes: sport ? typesOf(sport) : '' },
  );

export const eventsByDate = (parentid: string, dayDifference: number, sport: string) =>
  translated<ServerEvent[]>(
    'home/GetEventsByDate',
    { utcOffsetHours: utcOffsetHours(), dayDifference, parentid },
    { gametypes: typesOf(sport) },
  );

export const highlightedEvents = (sportHandle: string, count: number) =>
  translated<ServerEvent[]>(
    'home/GetHiglightEventsBySportHandle',
    { sportHandle },
    { count: count || undefined, gametypes: typesOf(sportHandle) },
  );

export const lastMinute = () => refreshed<ServerEvent[]>('home/GetLastMinute', {}, { gametypes: allTypes });

export const homeHighlights = (sporthandle?: string) =>
  refreshed<SportHighlights<ServerEvent>[]>(
    'NoSessionTimeout/GetHighlightsEvents',
    {},
    { gametypes: allTypes, sporthandle: sporthandle || undefined },
  );

export const homeLiveEvents = (includeLiveCount: boolean) =>
  refreshed<HomeLive<ServerSport>>(
    'NoSessionTimeout/GetHomeLiveEvents',
    {},
    { includeLiveCount, gametypes: allTypes },
  );

export const liveEvents = (sport: string) =>
  refreshed<ServerSport[]>(
    'home/GetLiveEventsBySportHandle',
    { sporthandle: sport || undefined },
    { gametypes: typesOf(sport) || undefined },
  );

export const gamesNoLive = (parentid: string) => translated<C_Game[]>('home/GetGamesNoLive', { parentid });
/** An event that is over has no answer. */
export const gamesLive = (parentid: string) =>
  refreshed<ServerEvent | null>('home/GetGamesLive', { parentid });

export const categoriesByLeague = (parentid: string) =>
  refreshed<C_LeagueCategory[] | null>('home/GetCategoriesByLeague', { parentid });

export const countriesByDate = (sporthandle: string, dayDifference: number) =>
  translated<C_Country[]>('home/GetCountriesByDate', {
    utcOffsetHours: utcOffsetHours(),
    dayDifference,
    sporthandle,
  });
export const countriesOfSport = (sporthandle: string) =>
  translated<C_Country[]>('home/GetSportBySportHandle', { sporthandle });

/** The events that a text finds, each with its main market where that is wanted. */
export const freeTextSearch = (text: string, includeDefaultGame: boolean) =>
  get<ServerEvent[]>('main', 'home/FreeTextSearch', { text, includeDefaultGame, liveSearch: false });

export const nextRaces = (sporthandle: string) =>
  translated<C_Horses[]>('home/getNextRaces', { sporthandle });
export const racesByPaddock = (sporthandle: string) =>
  translated<C_Horses[]>('home/getRacesbyPaddock', { sporthandle });
/** A race with its runners. */
export const completeRace = (paddockId: string, raceId: string) =>
  refreshed<C_Horses>('home/GetCompleteRace', { paddockId, raceId });
