import type { GlobalVars } from '../../core/global-vars';
import { get, silently, Values } from '../../core/http/server-request';
import { list, optional, Reader } from '../../core/read';
import { gameTypes } from './game-types';
import {
  readCountry,
  readHighlights,
  readHomeLive,
  readLeagueCategory,
  readLiveSport,
} from './read-catalogue';
import { readEvent } from './read-event';
import { readMarket } from './read-market';

/** An operation that answers in the customer's language. */
export const translated =
  <Reply>(read: Reader<Reply>, path: string, first: Values, last: Values = {}) =>
  ({ Idioma }: GlobalVars) =>
    get('main', path, { ...first, languageCode: Idioma, ...last }, read);

/** The same, for what is asked again and again. */
export const refreshed =
  <Reply>(...request: Parameters<typeof translated<Reply>>) =>
  (state: GlobalVars) =>
    silently(translated(...request)(state));

const allTypes = gameTypes.getAll().join(';');
const typesOf = (sport: string) => gameTypes.getSport(sport).join(';');
/** The day's borders lie where the customer is. */
const utcOffsetHours = () => -Math.round(new Date().getTimezoneOffset() / 60);

/** The events of a league: with all markets of a category, or with those that its rows show. */
export const events = (parentid: string, category?: number, sport?: string) =>
  translated(
    list(readEvent),
    'home/GetEvents',
    { parentid },
    category ? { category } : { gametypes: sport ? typesOf(sport) : '' },
  );

export const eventsByDate = (parentid: string, dayDifference: number, sport: string) =>
  translated(
    list(readEvent),
    'home/GetEventsByDate',
    { utcOffsetHours: utcOffsetHours(), dayDifference, parentid },
    { gametypes: typesOf(sport) },
  );

export const highlightedEvents = (sportHandle: string, count: number) =>
  translated(
    list(readEvent),
    'home/GetHiglightEventsBySportHandle',
    { sportHandle },
    { count: count || undefined, gametypes: typesOf(sportHandle) },
  );

export const lastMinute = () => refreshed(list(readEvent), 'home/GetLastMinute', {}, { gametypes: allTypes });

export const homeHighlights = (sporthandle?: string) =>
  refreshed(
    list(readHighlights),
    'NoSessionTimeout/GetHighlightsEvents',
    {},
    { gametypes: allTypes, sporthandle: sporthandle || undefined },
  );

export const homeLiveEvents = (includeLiveCount: boolean) =>
  refreshed(
    readHomeLive,
    'NoSessionTimeout/GetHomeLiveEvents',
    {},
    { includeLiveCount, gametypes: allTypes },
  );

export const liveEvents = (sport: string) =>
  refreshed(
    list(readLiveSport),
    'home/GetLiveEventsBySportHandle',
    { sporthandle: sport || undefined },
    { gametypes: typesOf(sport) || undefined },
  );

export const gamesNoLive = (parentid: string) =>
  translated(list(readMarket), 'home/GetGamesNoLive', { parentid });
/** An event that is over has no answer. */
export const gamesLive = (parentid: string) =>
  refreshed(optional(readEvent), 'home/GetGamesLive', { parentid });

export const categoriesByLeague = (parentid: string) =>
  refreshed(list(readLeagueCategory), 'home/GetCategoriesByLeague', { parentid });

export const countriesByDate = (sporthandle: string, dayDifference: number) =>
  translated(list(readCountry), 'home/GetCountriesByDate', {
    utcOffsetHours: utcOffsetHours(),
    dayDifference,
    sporthandle,
  });
export const countriesOfSport = (sporthandle: string) =>
  translated(list(readCountry), 'home/GetSportBySportHandle', { sporthandle });

/** What a text finds, each event with its main market where that is wanted. */
export const freeTextSearch = <Found>(text: string, includeDefaultGame: boolean, read: Reader<Found>) =>
  get('main', 'home/FreeTextSearch', { text, includeDefaultGame, liveSearch: false }, list(read));
