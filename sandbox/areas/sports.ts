/*
 * Answers the requests for the sports tree, for lists of events and for single events with their
 * markets. Most event lists follow the same path: find the leagues, get their events from
 * `openEvents` in order of start, filter and shorten the list, and turn what is left into records.
 * Shortening comes before the records, so that no record is built for an event that is not shown.
 * Nothing is stored here: the events come from `world.offer` and the time from `world.now()`, at
 * each request.
 */
import type { Call, Operations } from '../operator.ts';
import { searchable } from '../searchable.ts';
import type { BettingEvent } from '../sports/betting-event.ts';
import { otherNames } from '../sports/catalogue.ts';
import { categories } from '../sports/markets/market-plan.ts';
import { eventRecord, marketRecords } from '../sports/records.ts';
import { leagueById, leagues, sports } from '../sports/tree.ts';
import type { Country, League, Sport } from '../sports/tree.ts';

const hour = 60 * 60 * 1000;
const day = 24 * hour;
/** Events that start later are not on offer yet. */
const offerPeriod = 5 * day;
/** The maximum number of events in a list. */
const maxEvents = 40;

/** The fields that all nodes of the sports tree have. */
function node(id: string, parent: string, name: string, handle: string, children: number) {
  // The caller adds `EventNodeTypeId`, which tells the levels apart: 9 for a sport, 10 for a
  // country and 11 for a league.
  return {
    NodeId: id,
    ParentNodeId: parent,
    Name: name,
    SportHandle: handle,
    ChildrenCount: children,
    BookmakerID: 1,
    Priority: 1,
  };
}

const leagueNode = ({ id, name, sport }: League, country: Country) => ({
  ...node(id, country.id, name, sport, 0),
  EventNodeTypeId: 11,
});

/** The countries of a sport, with those leagues for which `isIncluded` returns true. */
function countriesOf(sport: Sport | undefined, isIncluded: (league: League) => boolean = () => true) {
  // Countries without an included league are left out. An unknown sport gives an empty list, so
  // the `sport!` below is reached only when there is a sport.
  const countries = (sport?.countries ?? []).filter((country) => country.leagues.some(isIncluded));
  return countries.map((country) => ({
    ...node(country.id, sport!.id, country.name, sport!.handle, country.leagues.length),
    EventNodeTypeId: 10,
    CountryCode: country.code,
    Leagues: country.leagues.filter(isIncluded).map((league) => leagueNode(league, country)),
  }));
}

const highlightedSport = ({ id, name, handle }: Sport) => ({ NodeId: id, Name: name, SportsHandle: handle });

/** The highlighted sports, or the first leagues of one sport. */
function highlights({ query }: Call) {
  // The parent decides between the two replies: without a known sport id the request is for the
  // list of sports.
  const sport = sports.find(({ id }) => id === query.parentid);
  if (!sport) return sports.filter(({ highlighted }) => highlighted).map(highlightedSport);
  // One league per country, the first of each, so a country must have at least one league.
  const first = sport.countries.map((country) => ({
    ...leagueNode(country.leagues[0], country),
    CountryCode: country.code,
  }));
  // A missing or zero `nodes` becomes undefined, and `slice` then returns all leagues.
  return first.slice(0, Number(query.nodes) || undefined);
}

const byHandle = (handle: string | undefined) => sports.find((sport) => sport.handle === handle);

/** The market types in a request, which are separated by ";". */
const typesOf = ({ query }: Call) => (query.gametypes ?? '').split(';').filter(Boolean).map(Number);

const byStart = (a: BettingEvent, b: BettingEvent) => a.start - b.start;

/** The running and coming events of some leagues, the earliest first. */
function openEvents({ world }: Call, of: readonly League[], within = offerPeriod): BettingEvent[] {
  // Read once, so that all leagues are asked for the same period.
  const now = world.now();
  // The events arrive grouped by league, so they need sorting across leagues before a caller takes
  // the first ones. With `within` 0 the period is this moment alone, which leaves the running
  // events.
  return of.flatMap((league) => world.offer.events(league, now, now + within)).sort(byStart);
}

/**
 * Returns a test with a fixed time, so all events of a list are judged at the same moment. It
 * looks at the start only; a caller that may get a finished event must check the end itself, as
 * `liveGames` does.
 */
const isLive = ({ world }: Call) => {
  const now = world.now();
  return ({ start }: BettingEvent) => start <= now;
};

const leaguesOf = (sport: Sport) => leagues.filter((league) => league.sport === sport.handle);

function leagueEvents(call: Call) {
  const { world, query } = call;
  const league = leagueById(query.parentid);
  const events = league ? openEvents(call, [league]).slice(0, maxEvents) : [];
  const category = Number(query.category);
  // A missing category is NaN, which counts as none, like 0. The requested types matter only in
  // this case; a category takes precedence over them.
  if (!category) {
    const types = typesOf(call);
    // An empty list of types becomes undefined, the value with which `liveGames` gets all markets.
    return events.map((event) => eventRecord(event, world, types.length ? types : undefined));
  }
  return events.map((event) => {
    const record = eventRecord(event, world);
    // An event without a market in the category stays in the list, with no games.
    const Games = record.Games.filter(({ CategoryInfo }) => CategoryInfo.CategoryId === category);
    return { ...record, Games };
  });
}

/** The categories of a league's markets, in the order in which the application shows them. */
function categoriesOfLeague(call: Call) {
  const league = leagueById(call.query.parentid);
  // The earliest event stands for the whole league. Without an event there are no markets and thus
  // no categories.
  const event = league && openEvents(call, [league]).at(0);
  const markets = event ? call.world.offer.markets(event, call.world.now()) : [];
  const used = new Set(markets.map(({ category }) => category));
  // Goes through `categories` and not through `used`, because its order is the one to show. The
  // set also makes sure that a category with several markets appears once.
  return Object.entries(categories)
    .filter(([name]) => used.has(name as keyof typeof categories))
    .map(([, category]) => category);
}

/** Filters events by the requested day, in the customer's time zone, and leaves out events that have started. */
function onDay({ world, query }: Call) {
  const now = world.now();
  const offset = Number(query.utcOffsetHours || 0) * hour;
  // Finds the customer's midnight as a UTC time. At 23:30 UTC with an offset of 1 hour his clock
  // shows 00:30 of the next day; rounding down gives his 00:00, and subtracting the offset gives
  // 23:00 UTC, half an hour ago.
  const today = Math.floor((now + offset) / day) * day - offset;
  const first = today + Number(query.dayDifference || 0) * day;
  // For today, `now` is later than midnight and removes what has started. For a later day `first`
  // is the larger one, and the whole day counts.
  return ({ start }: BettingEvent) => start >= Math.max(first, now) && start < first + day;
}

function countriesByDate(call: Call) {
  // Created once, before the loop over the leagues, so that all of them are compared with the same
  // day and moment.
  const startsOnDay = onDay(call);
  return countriesOf(byHandle(call.query.sporthandle), (league) =>
    openEvents(call, [league]).some(startsOnDay),
  );
}

function eventsByDate(call: Call) {
  const league = leagueById(call.query.parentid);
  const events = league ? openEvents(call, [league]).filter(onDay(call)) : [];
  return events.map((event) => eventRecord(event, call.world, typesOf(call)));
}

const notLive = (call: Call, events: BettingEvent[]) => {
  const live = isLive(call);
  return events.filter((event) => !live(event));
};

/** The matches that start within the next hours. */
function lastMinute(call: Call) {
  // Events without a `fixture` are removed before the list is cut to 60, so they take no places
  // from the matches.
  const events = notLive(call, openEvents(call, leagues, 3 * hour)).filter(({ fixture }) => fixture);
  return events.slice(0, 60).map((event) => eventRecord(event, call.world, typesOf(call)));
}

/** The next events of a sport's most important leagues. */
function highlightedEvents(call: Call, sport: Sport, count: number) {
  // Importance is the order in `leagues`: the first four of the sport are used, even if one of
  // them has no events.
  const events = notLive(call, openEvents(call, leaguesOf(sport).slice(0, 4)));
  return events.slice(0, count).map((event) => eventRecord(event, call.world, typesOf(call)));
}

/**
 * A sport without coming events stays in the list with empty `Events`, unlike in `liveSports`.
 */
const homeHighlights = (call: Call) =>
  sports
    .filter(({ highlighted }) => highlighted)
    .map((sport) => ({
      SportHandle: sport.handle,
      SportName: sport.name,
      Events: highlightedEvents(call, sport, 10),
    }));

/** The running events by sport, at most `maxPerSport` of each. */
function liveSports(call: Call, requested: readonly Sport[], maxPerSport?: number) {
  // The running events are collected first, because the next step needs their number. `SportOrder`
  // is the place in the request, so it has gaps when sports are left out.
  const groups = requested.map((sport, order) => ({
    ...node(sport.id, '-1', sport.name, sport.handle, 0),
    SportId: sport.id,
    SportOrder: order,
    EventNodeTypeId: 9,
    live: openEvents(call, leaguesOf(sport), 0),
  }));
  // Replaces the 0 from `node` with the number of all running events, which can be higher than the
  // number of events listed. Without `maxPerSport` all are listed.
  return groups
    .filter(({ live }) => live.length)
    .map(({ live, ...group }) => ({
      ...group,
      ChildrenCount: live.length,
      Events: live.slice(0, maxPerSport).map((event) => eventRecord(event, call.world, typesOf(call))),
    }));
}

/**
 * The order here becomes `SportOrder`. Each handle must exist in `sports`, since `homeLive` does
 * not check the result of `byHandle`.
 */
const homeSports = ['tennis', 'soccer', 'basketball'];

/**
 * The count covers all sports, while the events are at most four for each of the three home
 * sports.
 */
const homeLive = (call: Call) => ({
  liveEventsCount: openEvents(call, leagues, 0).length,
  events: liveSports(
    call,
    homeSports.map((handle) => byHandle(handle)!),
    4,
  ),
});

/** The markets of an event that has not started yet. */
function games(call: Call) {
  // An unknown event and one that has started both give an empty list.
  const event = call.world.offer.event(Number(call.query.parentid));
  return event && !isLive(call)(event) ? marketRecords(event, call.world) : [];
}

/** A running event with all its markets; undefined when it is over. */
function liveGames(call: Call) {
  const event = call.world.offer.event(Number(call.query.parentid));
  const running = event && isLive(call)(event) && event.end > call.world.now();
  return running ? eventRecord(event, call.world) : undefined;
}

/** Finds events whose name, league and sport contain all words of the search. */
function search(call: Call) {
  // The words and the names both pass through `searchable`, so that they are compared in the same
  // form.
  const words = searchable(call.query.text ?? '')
    .split(/\s+/)
    .filter(Boolean);
  const found = openEvents(call, leagues).filter(({ name, league }) => {
    // A league without another name gives undefined here, which `join` turns into an empty text.
    const names = [name, league.name, otherNames[league.name], byHandle(league.sport)!.name];
    const text = searchable(names.join(' '));
    // `every` is true for an empty list, so without the check of the length an empty search would
    // find all events. Parts of words match too: "ten" finds "tenis".
    return words.length > 0 && words.every((word) => text.includes(word));
  });
  return found.slice(0, maxEvents).map((event) => {
    const record = eventRecord(event, call.world);
    // The result has no markets unless the request asks for the default one, which is the first.
    const Games = call.query.includeDefaultGame === 'true' ? record.Games.slice(0, 1) : [];
    return { ...record, Games, League: record.LeagueName, Country: record.CountryCode };
  });
}

export const sportsLists: Operations = {
  'GET /tvexonline/home/GetSports': () =>
    sports.map((sport) => ({
      ...node(sport.id, '-1', sport.name, sport.handle, sport.countries.length),
      EventNodeTypeId: 9,
    })),
  'GET /tvexonline/home/GetHighlights': highlights,
  'GET /tvexonline/home/GetCountries': ({ query }) =>
    countriesOf(sports.find(({ id }) => id === query.parentid)),
  'GET /tvexonline/home/GetSportBySportHandle': ({ query }) => countriesOf(byHandle(query.sporthandle)),
  'GET /tvexonline/home/GetCategoriesByLeague': categoriesOfLeague,

  'GET /tvexonline/home/GetEvents': leagueEvents,
  'GET /tvexonline/home/GetCountriesByDate': countriesByDate,
  'GET /tvexonline/home/GetEventsByDate': eventsByDate,
  'GET /tvexonline/home/GetLastMinute': lastMinute,
  'GET /tvexonline/home/GetHiglightEventsBySportHandle': (call) => {
    // The parameter is read as `sportHandle`, with a capital, while the other operations read
    // `sporthandle`. A missing or zero count means 20.
    const sport = byHandle(call.query.sportHandle);
    return sport ? highlightedEvents(call, sport, Number(call.query.count) || 20) : [];
  },
  'GET /tvexonline/NoSessionTimeout/GetHighlightsEvents': homeHighlights,
  'GET /tvexonline/home/FreeTextSearch': search,

  'GET /tvexonline/NoSessionTimeout/GetHomeLiveEvents': homeLive,
  'GET /tvexonline/home/GetLiveEventsBySportHandle': (call) => liveSports(call, sports),

  'GET /tvexonline/home/GetGamesNoLive': games,
  'GET /tvexonline/home/GetGamesLive': liveGames,
};
