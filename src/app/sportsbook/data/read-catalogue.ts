/*
 * Turns untyped replies about sports, countries, leagues and races into typed objects. The field
 * maps `node` and `sport` are spread into several record readers, so a change to one of them
 * reaches all of these. Some readers wrap a record reader: they settle the key of the sport before
 * it runs, or fill in names and codes after it. Missing handles and names become empty text first,
 * which is why the later fallbacks test for empty values.
 */
import * as read from '../../core/read';
import type {
  C_Country,
  C_Horses,
  C_League,
  C_LeagueCategory,
  C_Sport,
  C_SportsLive,
  HomeLive,
  SportHighlights,
} from './catalogue';
import { readEvent } from './read-event';
import { getSportNameBySportHandle } from './sport-names';

const textOrEmpty = read.withDefault(read.text, '');

const node = {
  Name: textOrEmpty,
  NodeId: textOrEmpty,
  ParentNodeId: read.text,
  EventNodeTypeId: read.number,
  Priority: read.number,
  ChildrenCount: read.number,
};

const sport = { ...node, BookmakerID: read.number, SportHandle: textOrEmpty, isnew: read.flag };
const readSportFields = read.record<C_Sport>(sport);
const readLeagueFields = read.record<C_League>({
  ...node,
  SportHandle: textOrEmpty,
  SportName: read.text,
  CountryCode: textOrEmpty,
});

/** Lists of highlights send the key of the sport as `SportsHandle`. */
function withSportHandle(sent: unknown): object {
  // `Object` turns `null` and `undefined` into an empty object, so that taking the keys out does
  // not throw.
  const { SportsHandle, SportHandle } = Object(sent) as Record<string, unknown>;
  // `SportHandle` wins if both keys are present, even when it is empty, because `??` passes over
  // only `null` and `undefined`.
  return { ...Object(sent), SportHandle: SportHandle ?? SportsHandle };
}

export const readSport: read.Reader<C_Sport> = (sent) => {
  const read = readSportFields(withSportHandle(sent));
  // A missing name is already empty text here, so `??` would keep it. A sport sent as `{
  // SportsHandle: 'soccer' }` gets the name "Fútbol".
  return { ...read, Name: read.Name || getSportNameBySportHandle(read.SportHandle) };
};

export const readLeague: read.Reader<C_League> = (sent) => readLeagueFields(withSportHandle(sent));

const readCountryFields = read.record<C_Country>({
  ...node,
  SportHandle: textOrEmpty,
  CountryCode: textOrEmpty,
  Leagues: read.list(readLeague),
});

/** Copies the sport and the country code to the leagues of the country. */
export const readCountry: read.Reader<C_Country> = (sent) => {
  const country = readCountryFields(sent);
  const { SportHandle, CountryCode } = country;
  // The values of the country replace those of the league even if they are empty. They must come
  // after the spread, or the league's own values would win.
  return { ...country, Leagues: country.Leagues.map((league) => ({ ...league, SportHandle, CountryCode })) };
};

export const readLiveSport = read.record<C_SportsLive>({
  ...sport,
  SportId: read.text,
  SportOrder: read.number,
  Events: read.list(readEvent),
});

export const readHomeLive = read.record<HomeLive>({
  liveEventsCount: read.withDefault(read.number, 0),
  events: read.list(readLiveSport),
});

const readHighlightsFields = read.record<SportHighlights>({
  SportHandle: textOrEmpty,
  SportName: textOrEmpty,
  Events: read.list(readEvent),
});

export const readHighlights: read.Reader<SportHighlights> = (sent) => {
  const { SportName, ...highlights } = readHighlightsFields(sent);
  return { ...highlights, SportName: SportName || getSportNameBySportHandle(highlights.SportHandle) };
};

export const readLeagueCategory = read.record<C_LeagueCategory>({
  CategoryId: read.withDefault(read.number, 0),
  CategoryName: textOrEmpty,
});

/**
 * A race may contain races. The arrow function looks up `readRace` only when a reply is read:
 * using the constant directly would throw, since it has no value yet while its own record is being
 * built. `NodeId` stands after the spread to replace the reader that `node` has for it.
 */
export const readRace: read.Reader<C_Horses> = read.record<C_Horses>({
  ...node,
  NodeId: read.withDefault(read.id, ''),
  SportHandle: textOrEmpty,
  CountryCode: read.text,
  StartDate: textOrEmpty,
  PaddockId: read.text,
  Races: read.optional((sent) => read.list(readRace)(sent)),
  IsActive: read.flag,
  Locked: read.flag,
  OddsAvailability: read.number,
  StreamingEnabled: read.text,
});
