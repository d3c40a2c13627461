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

/** Creates an operation whose reply is in the customer's language. */
export const translated =
  <Reply>(read: Reader<Reply>, path: string, first: Values, last: Values = {}) =>
  ({ Idioma }: GlobalVars) =>
    get('main', path, { ...first, languageCode: Idioma, ...last }, read);

/** Like `translated`, but without the loading indicator, for lists that are polled. */
export const polled =
  <Reply>(...request: Parameters<typeof translated<Reply>>) =>
  (state: GlobalVars) =>
    silently(translated(...request)(state));

const allTypes = gameTypes.getAll().join(';');
const typesOf = (sport: string) => gameTypes.getSport(sport).join(';');
/** The server needs the offset to know when the day starts for the customer. */
const utcOffsetHours = () => -Math.round(new Date().getTimezoneOffset() / 60);

/** The events of a league, with all markets of a category or with the main markets of the sport. */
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

export const lastMinute = () => polled(list(readEvent), 'home/GetLastMinute', {}, { gametypes: allTypes });

export const homeHighlights = (sporthandle?: string) =>
  polled(
    list(readHighlights),
    'NoSessionTimeout/GetHighlightsEvents',
    {},
    { gametypes: allTypes, sporthandle: sporthandle || undefined },
  );

export const homeLiveEvents = (includeLiveCount: boolean) =>
  polled(readHomeLive, 'NoSessionTimeout/GetHomeLiveEvents', {}, { includeLiveCount, gametypes: allTypes });

export const liveEvents = (sport: string) =>
  polled(
    list(readLiveSport),
    'home/GetLiveEventsBySportHandle',
    { sporthandle: sport || undefined },
    { gametypes: typesOf(sport) || undefined },
  );

export const gamesNoLive = (parentid: string) =>
  translated(list(readMarket), 'home/GetGamesNoLive', { parentid });
/** The reply is empty when the event is over. */
export const gamesLive = (parentid: string) => polled(optional(readEvent), 'home/GetGamesLive', { parentid });

export const categoriesByLeague = (parentid: string) =>
  polled(list(readLeagueCategory), 'home/GetCategoriesByLeague', { parentid });

export const countriesByDate = (sporthandle: string, dayDifference: number) =>
  translated(list(readCountry), 'home/GetCountriesByDate', {
    utcOffsetHours: utcOffsetHours(),
    dayDifference,
    sporthandle,
  });
export const countriesOfSport = (sporthandle: string) =>
  translated(list(readCountry), 'home/GetSportBySportHandle', { sporthandle });

/** Searches events by text. `includeDefaultGame` adds the main market of each event. */
export const freeTextSearch = <Found>(text: string, includeDefaultGame: boolean, read: Reader<Found>) =>
  get('main', 'home/FreeTextSearch', { text, includeDefaultGame, liveSearch: false }, list(read));
