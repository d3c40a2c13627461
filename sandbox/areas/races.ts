/*
 * Serves lists of coming races, the card of a single race and the small pictures shown beside its
 * runners. Lists go from the requested sport to its courses and then to the races that world.offer
 * gives for the current time. The card names a silk picture by event id and runner number, and the
 * silk operation reads both numbers back from the address to choose colours. No state is kept
 * here.
 */
import { Reply } from '../operator.ts';
import type { Call, OperationCall, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import type { RaceEvent } from '../sports/fixed-events.ts';
import { leagueById, leagues } from '../sports/tree.ts';
import type { League } from '../sports/tree.ts';

/**
 * In milliseconds, like the times from world.now(); the default span of three hours is 10,800,000.
 */
const hour = 60 * 60 * 1000;

/** The streaming providers of the racecourses. */
const streamers: Partial<Record<string, string>> = {
  'Ashdown Vale': 'sms',
  'Bois Clair': 'xbnet',
  'Thornbury Park': 'SIS',
};

/** A race in the server's format, for lists. */
function raceRecord({ id, league, name, start, race }: RaceEvent) {
  // StreamingEnabled carries the provider's name instead of a boolean and is undefined for a
  // course without one.
  return {
    Name: name,
    NodeId: String(id),
    ParentNodeId: league.id,
    PaddockId: league.id,
    EventNodeTypeId: 12,
    Priority: 1,
    SportHandle: league.sport,
    ChildrenCount: race.runners.length,
    CountryCode: league.country,
    IsActive: true,
    OddsAvailability: 11001,
    StartDate: serverDate(start),
    Races: [],
    Locked: false,
    StreamingEnabled: streamers[league.name],
  };
}

const coursesOf = ({ query }: Call) => leagues.filter(({ sport }) => sport === query.sporthandle);
const nextRaces = ({ world }: Call, course: League, within = 3 * hour) =>
  world.offer.races(course, world.now(), within).map(raceRecord);

/**
 * Compares dates as text, so the order is right only while serverDate writes them in a form that
 * sorts like time.
 */
const byStart = (a: { StartDate: string }, b: { StartDate: string }) =>
  a.StartDate.localeCompare(b.StartDate);

function courses(call: Call) {
  return coursesOf(call).map((course) => {
    const races = nextRaces(call, course);
    // The first race supplies the shared fields and the course's own values then replace its name,
    // id and count, so the spread must come first. A course without races keeps just the four
    // fields written here.
    return { ...races[0], Name: course.name, NodeId: course.id, ChildrenCount: races.length, Races: races };
  });
}

/** A race with its runners; undefined when it is over. */
function raceCard({ world, query }: Call) {
  const event = world.offer.event(Number(query.raceId));
  // A race that ends exactly now already counts as over.
  if (!event?.race || event.end <= world.now()) return undefined;
  const hasBegun = event.start <= world.now();
  // Odds come from the first market, where a result's order is the runner's index; a runner
  // without a result gets -1. Runner ids are the market id times 100 plus the index, so index 3 in
  // market 12 gives 1203, which stays unique for up to 100 runners.
  const [market] = world.offer.markets(event, world.now());
  return {
    OddsAvailability: 11001,
    WinDisabled: hasBegun,
    PlaceDisabled: hasBegun,
    TricastDisabled: hasBegun,
    StreamingEnabled: streamers[event.league.name],
    StatisticsId: query.raceId,
    StreamingId: query.raceId,
    CountryCode: event.league.country,
    PaddockName: leagueById(event.league.id)!.name,
    HasHandicap: false,
    GameId: String(market.id),
    Participants: event.race.runners.map(({ name, jockey, withdrawn }, index) => ({
      NodeId: String(market.id * 100 + index),
      Name: name,
      JockeyName: jockey,
      JockeyColours: event.league.sport === 'horse_racing' ? `${event.id}-${index + 1}.svg` : '',
      IsNonRunner: withdrawn,
      Odd: market.results.find(({ order }) => order === index)?.odd ?? -1,
      Cloth: index + 1,
      Trap: index + 1,
    })),
  };
}

const colours = [
  '#c1121f',
  '#1f5fa8',
  '#f4f4f4',
  '#1b1b22',
  '#e8762d',
  '#178a4c',
  '#ffd84d',
  '#7b3fa0',
  '#e58fb5',
];

const picture = (drawing: string) =>
  new Reply(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 28 28">${drawing}</svg>`, {
    type: 'image/svg+xml',
    cacheable: true,
  });

/** The picture of a jockey's silk. Every sixth one is missing. */
function silk({ rest }: OperationCall): Reply {
  // Takes the last two numbers of the address, so 417-3.svg gives race 417 and runner 3. With
  // fewer than two numbers, the runner is 0 and the picture counts as missing.
  const [race = 0, number = 0] = (rest.match(/\d+/g) ?? []).slice(-2).map(Number);
  if (number % 6 === 0) return new Reply('', { status: 404 });
  // The remainder keeps the index inside the list. Race 417 and runner 3 give 420 and 430, which
  // with nine colours become 6 and 7.
  const [one, other] = [race + number, race + number * 3 + 4].map((index) => colours[index % colours.length]);
  const shirt = 'M9 3 14 6 19 3 27 9 23 14 21 12V26H7V12L5 14 1 9z';
  return picture(
    `<path d="${shirt}" fill="${one}" stroke="#0005"/><path d="M7 14h14v5H7z" fill="${other}"/>`,
  );
}

/** The picture of a runner's number. */
function cloth({ rest }: OperationCall): Reply {
  // Reads leading digits, so 7.png gives 7; a name that starts with no number gives 0.
  const number = parseInt(rest, 10) || 0;
  return picture(`<rect x="2" y="4" width="24" height="20" rx="3" fill="#fff" stroke="#0006"/>
    <text x="14" y="19" font-family="sans-serif" font-size="14" font-weight="700" text-anchor="middle">${number}</text>`);
}

export const races: Operations = {
  'GET /RASSilks/*': silk,
  'GET /tvexonline/AppWeb/images/icon/Silks/*': cloth,
  'GET /tvexonline/home/getNextRaces': (call) =>
    coursesOf(call)
      .flatMap((course) => nextRaces(call, course))
      .sort(byStart),
  'GET /tvexonline/home/getRacesbyPaddock': courses,
  'GET /tvexonline/home/GetCompleteRace': raceCard,
};
