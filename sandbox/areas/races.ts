import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import type { RaceEvent } from '../sports/fixed-events.ts';
import { leagueById, leagues } from '../sports/tree.ts';
import type { League } from '../sports/tree.ts';

const hour = 60 * 60 * 1000;

/** A race as the lists show it. */
function raceRecord({ id, league, name, start, race }: RaceEvent) {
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
    StreamingEnabled: null,
  };
}

const coursesOf = ({ query }: Call) => leagues.filter(({ sport }) => sport === query.sporthandle);
const nextRaces = ({ world }: Call, course: League, within = 3 * hour) =>
  world.offer.races(course, world.now(), within).map(raceRecord);

const byStart = (a: { StartDate: string }, b: { StartDate: string }) =>
  a.StartDate.localeCompare(b.StartDate);

function courses(call: Call) {
  return coursesOf(call).map((course) => {
    const races = nextRaces(call, course);
    return { ...races[0], Name: course.name, NodeId: course.id, ChildrenCount: races.length, Races: races };
  });
}

/** A race with its runners; nothing once it has begun. */
function raceCard({ world, query }: Call) {
  const event = world.offer.event(Number(query.raceId));
  if (!event?.race || event.start <= world.now()) return undefined;
  const [market] = world.offer.markets(event, world.now());
  return {
    OddsAvailability: 11001,
    WinDisabled: false,
    PlaceDisabled: false,
    TricastDisabled: false,
    StreamingEnabled: null,
    StatisticsId: '',
    StreamingId: '',
    CountryCode: event.league.country,
    PaddockName: leagueById(event.league.id)!.name,
    HasHandicap: false,
    GameId: String(market.id),
    Participants: event.race.runners.map(({ name, jockey, withdrawn }, place) => ({
      NodeId: String(market.id * 100 + place),
      Name: name,
      JockeyName: jockey,
      JockeyColours: '',
      IsNonRunner: withdrawn,
      Odd: market.results.find(({ order }) => order === place)?.odd ?? -1,
      Cloth: place + 1,
      Trap: place + 1,
    })),
  };
}

export const races: Operations = {
  'GET /tvexonline/home/getNextRaces': (call) =>
    coursesOf(call)
      .flatMap((course) => nextRaces(call, course))
      .sort(byStart),
  'GET /tvexonline/home/getRacesbyPaddock': courses,
  'GET /tvexonline/home/GetCompleteRace': raceCard,
};
