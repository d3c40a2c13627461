/*
 * Tests the lists of sports events through requests to a simulated World, and the course of a
 * tennis set through `setAfter` directly. The function `visit` builds a visitor whose clock stands
 * still until a test moves it, so a test can compare the same matches at chosen moments. Seeds and
 * start times are fixed, which makes the results repeatable.
 */
import { setAfter } from '../sports/course.ts';
import { Visitor } from '../testing.ts';
import { World } from '../world.ts';

interface Result {
  NodeId: string;
  Odd: number;
}
interface Game {
  Name: string;
  GameType: number;
  Locked: boolean;
  Results: Result[];
}
interface Event {
  NodeId: string;
  Name: string;
  liveData: Record<string, unknown>;
  Games: Game[];
}
interface LiveSport {
  SportHandle: string;
  Events: Event[];
}

const minute = 60_000;

function visit(start = '2027-03-10T18:00:00Z') {
  // The clock is an object so that a test can change `passed` after the World exists. The World
  // gets a function that reads the current value at each call.
  const clock = { passed: 0 };
  const visitor = new Visitor(new World({ now: start, elapsed: () => clock.passed }));
  const live = () => visitor.get<LiveSport[]>('home/GetLiveEventsBySportHandle?gametypes=1;97;184');
  return { visitor, clock, live };
}

describe('the sports on offer', () => {
  it('include running matches with all data for their scoreboards, at any time', () => {
    const lists: Record<string, string[]> = {
      soccer: ['MatchTime', 'Actions', 'YellowCardsHome'],
      tennis: ['Sets', 'SetsHome', 'HomeService'],
      basketball: ['Quarters', 'RemainingPeriodTime'],
      american_football: ['Quarters', 'HomeAttacking', 'Try'],
      ice_hockey: ['Periods', 'RemainingPeriodTime'],
      baseball: ['Innings', 'Bases', 'Balls'],
      volleyball: ['Sets'],
      handball: ['MatchTime'],
      darts: ['Legs'],
    };
    // The times cover night, noon and late evening in different seasons, since each sport must
    // have a running match at any moment.
    for (const time of ['2027-03-10T04:10:00Z', '2027-07-01T12:00:00Z', '2028-01-06T22:45:00Z']) {
      const sports = visit(time).live();
      for (const [sport, fields] of Object.entries(lists)) {
        // A sport without running events is missing from the reply, so the test would fail here
        // with an error.
        const { Events } = sports.find(({ SportHandle }) => SportHandle === sport)!;
        expect(Object.keys(Events[0].liveData), `${sport} at ${time}`).toEqual(
          expect.arrayContaining(['ResultHome', 'ParticipantAway', 'PeriodName', ...fields]),
        );
      }
    }
  });

  it('are the same for the same seed, and different for another seed', () => {
    const names = (seed: number) => {
      const visitor = new Visitor(new World({ seed, now: 0, elapsed: () => 0 }));
      return visitor.get<unknown[]>('NoSessionTimeout/GetHighlightsEvents?gametypes=1;97');
    };
    // Each call builds a new World at time 0, so equal lists can come from the seed alone and not
    // from shared state.
    expect(names(3)).toEqual(names(3));
    expect(names(3)).not.toEqual(names(4));
  });

  it('change some of their odds and their clocks, until the match is over', () => {
    const { visitor, clock, live } = visit();
    const football = () => live().find(({ SportHandle }) => SportHandle === 'soccer')!.Events;
    const [first] = football();
    const odds = () =>
      live().flatMap(({ Events }) => Events.flatMap(({ Games }) => Games.flatMap(({ Results }) => Results)));
    const changed = (before: Result[]) => {
      // Results that have left the offer in the meantime are not counted as changed; only odds
      // present at both moments are compared.
      const now = new Map(odds().map(({ NodeId, Odd }) => [NodeId, Odd]));
      return before.filter(({ NodeId, Odd }) => now.has(NodeId) && now.get(NodeId) !== Odd).length;
    };
    const before = odds();
    clock.passed = 5_000;
    // After five seconds fewer than half of the odds may differ, so that the page does not change
    // all at once.
    expect(changed(before)).toBeLessThan(before.length / 2);
    clock.passed = 3 * minute;
    expect(changed(before)).toBeGreaterThan(0);
    // `first` was read before the clock moved, so three minutes later the match clock must show
    // exactly 3 more.
    expect(football()[0].liveData.MatchTime).toBe(Number(first.liveData.MatchTime) + 3);

    clock.passed = 120 * minute;
    // The operation returns undefined for a match that is over, which reaches the visitor as an
    // empty text.
    expect(visitor.get(`home/GetGamesLive?parentid=${first.NodeId}`)).toBe('');
    expect(football().map(({ NodeId }) => NodeId)).not.toContain(first.NodeId);
  });

  it('can be filtered by market type or by category', () => {
    const { visitor } = visit();
    const [country] = visitor.get<{ Leagues: { NodeId: string }[] }[]>(
      'home/GetCountries?parentid=103843409',
    );
    const league = country.Leagues[0].NodeId;
    const types = (query: string) => {
      const events = visitor.get<Event[]>(`home/GetEvents?parentid=${league}&${query}`);
      return new Set(events.flatMap(({ Games }) => Games.map(({ GameType }) => GameType)));
    };
    // The order of the types in the request has no meaning, so the found types are sorted before
    // the comparison.
    expect([...types('gametypes=18;1')].sort()).toEqual([1, 18]);
    // A category selects markets without naming their types. The whole set is compared, so a
    // market of another category would fail the test.
    expect(types('category=65')).toEqual(new Set([74, 75, 76, 161]));
    const chips = visitor.get<{ CategoryId: number }[]>(`home/GetCategoriesByLeague?parentid=${league}`);
    expect(chips.map(({ CategoryId }) => CategoryId)).toContain(65);
  });

  it('are found by all words of a search, without regard to accents', () => {
    // The search has capitals and lacks the tilde and the accent. The second word need not be in
    // the event's name, because the names of league and sport are searched too.
    const found = visit().visitor.get<Event[]>('home/FreeTextSearch?text=PENACLARA%20futbol');
    expect(found.length).toBeGreaterThan(0);
    for (const { Name } of found) expect(Name).toContain('Peñaclara');
  });

  it.each(['Fútbol', 'Tenis', 'Primera división', 'UEFA Champions league', 'Nora Arcedo'])(
    'are found by "%s", which the application suggests',
    (text) => {
      const found = visit().visitor.get<Event[]>(`home/FreeTextSearch?text=${encodeURIComponent(text)}`);
      expect(found.length).toBeGreaterThan(0);
    },
  );

  it('have English names when the language is English', () => {
    const { visitor } = visit();
    visitor.get('home/SetLanguageAndGetResources?languageCode=en');
    // Takes the first running event of each sport and collects the sport's name, the period and
    // the names of all its markets.
    const names = visitor
      .get<(LiveSport & { Name: string })[]>('home/GetLiveEventsBySportHandle')
      .flatMap(({ Name, Events: [{ NodeId }] }) => {
        const event = visitor.get<Event>(`home/GetGamesLive?parentid=${NodeId}`);
        return [Name, event.liveData.PeriodName, ...event.Games.map((game) => game.Name)];
      });
    // Finds Spanish letters anywhere but Spanish words only as whole words: "del" is found,
    // "Delta" is not.
    const spanish = /[áéíóúñºª]|\b(de|del|la|el|en|con|y|parte|total de|goles|puntos|ganador|resultado)\b/i;
    // Without this check an empty list of names would pass the next one.
    expect(names.length).toBeGreaterThan(100);
    expect(names.filter((name) => spanish.test(String(name)))).toEqual([]);
  });
});

// Each row has the final games of both sides and the number of games that wins the set with a lead
// of two. With target 11, a set that ends 12-10 must pass through 10-10 and 11-10, because 11-9
// would already have ended it.
it.each([
  [6, 0, 6],
  [4, 6, 6],
  [7, 5, 6],
  [5, 7, 6],
  [12, 10, 11],
])('a set that ends %i-%i is played game by game, and not won earlier', (home, away, target) => {
  let last = [0, 0];
  for (let played = 1; played <= home + away; played += 1) {
    const score = setAfter([home, away], played);
    // Exactly one side gains exactly one game at each step; no game is skipped or taken back.
    expect(score.map((own, side) => own - last[side]).sort()).toEqual([0, 1]);
    // At 6-5 with target 6 the lead is one game, so the set goes on; at 7-5 it is won.
    const isWon = Math.max(...score) >= target && Math.abs(score[0] - score[1]) > 1;
    expect(isWon, score.join('-')).toBe(played === home + away);
    last = [...score];
  }
  expect(last).toEqual([home, away]);
});
