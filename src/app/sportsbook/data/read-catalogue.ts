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

const someText = read.withDefault(read.text, '');

const node = {
  Name: someText,
  NodeId: someText,
  ParentNodeId: read.text,
  EventNodeTypeId: read.number,
  Priority: read.number,
  ChildrenCount: read.number,
};

const sport = { ...node, BookmakerID: read.number, SportHandle: someText, isnew: read.flag };
const readNamedSport = read.record<C_Sport>(sport);
const readNamedLeague = read.record<C_League>({
  ...node,
  SportHandle: someText,
  SportName: read.text,
  CountryCode: someText,
});

/** Lists of highlights spell the sport's key in their own way. */
function withSportHandle(sent: unknown): object {
  const { SportsHandle, SportHandle } = Object(sent) as Record<string, unknown>;
  return { ...Object(sent), SportHandle: SportHandle ?? SportsHandle };
}

export const readSport: read.Reader<C_Sport> = (sent) => {
  const read = readNamedSport(withSportHandle(sent));
  return { ...read, Name: read.Name || getSportNameBySportHandle(read.SportHandle) };
};

export const readLeague: read.Reader<C_League> = (sent) => readNamedLeague(withSportHandle(sent));

const readOwnCountry = read.record<C_Country>({
  ...node,
  SportHandle: someText,
  CountryCode: someText,
  Leagues: read.list(readLeague),
});

/** Its leagues are of its sport, and lie in it. */
export const readCountry: read.Reader<C_Country> = (sent) => {
  const country = readOwnCountry(sent);
  const { SportHandle, CountryCode } = country;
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

const readOwnHighlights = read.record<SportHighlights>({
  SportHandle: someText,
  SportName: someText,
  Events: read.list(readEvent),
});

export const readHighlights: read.Reader<SportHighlights> = (sent) => {
  const { SportName, ...highlights } = readOwnHighlights(sent);
  return { ...highlights, SportName: SportName || getSportNameBySportHandle(highlights.SportHandle) };
};

export const readLeagueCategory = read.record<C_LeagueCategory>({
  CategoryId: read.withDefault(read.number, 0),
  CategoryName: someText,
});

export const readRace: read.Reader<C_Horses> = read.record<C_Horses>({
  ...node,
  NodeId: read.withDefault(read.id, ''),
  SportHandle: someText,
  CountryCode: read.text,
  StartDate: someText,
  PaddockId: read.text,
  Races: read.optional((sent) => read.list(readRace)(sent)),
  IsActive: read.flag,
  Locked: read.flag,
  OddsAvailability: read.number,
  StreamingEnabled: read.text,
});
