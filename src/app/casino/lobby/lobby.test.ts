/*
 * Checks the grouping, selection and search of Lobby together with the catalogue that supplies its
 * games. Most tests build a lobby through CatalogueService from a sandbox world with a fixed time.
 * The loading test answers each request by hand instead, to control the order of the replies, and
 * the last test passes bare entries straight to the constructor.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { Visitor } from '../../../../sandbox/testing.ts';
import { World } from '../../../../sandbox/world.ts';
import { testOperator } from '../../core/http/test-operator';
import { testServer } from '../../core/http/testing';
import type { C_LobbyGame } from '../catalogue';
import { CatalogueService } from '../catalogue.service';
import { Lobby } from './lobby';

const now = '2027-03-10T18:00:00Z';

/**
 * The parameter PLATFORM is passed on as a property by shorthand, so renaming it would change the
 * operator's configuration.
 */
async function lobbyOf(licence: string, casino: boolean, PLATFORM = 'smartphone') {
  const world = new World({ licence, now, elapsed: () => 0 });
  testOperator(new Visitor(world), { PLATFORM, URLBASE_REPORTS: '/tvexonlinereports/' });
  // Takes the first list that the catalogue emits and then unsubscribes, so the expected games
  // must be in that list already.
  return new Lobby(await firstValueFrom(TestBed.inject(CatalogueService).getCasinoLobbyGames(casino)));
}

const namesOf = (games: readonly C_LobbyGame[] = []) => games.map(({ GameName }) => GameName);

describe('Lobby', () => {
  it.each([
    ['nacional', false, 'Ojo del Nilo', 'Bacará'],
    ['nacional', true, 'Bacará', 'Ojo del Nilo'],
    ['mexico', false, 'Bacará', 'Nothing'],
  ])('under the licence %s, for the casino %s, has "%s" and not "%s"', async (licence, casino, has, not) => {
    // Compares whole names in the complete list, before any grouping.
    const names = namesOf((await lobbyOf(licence, casino)).all);
    expect(names).toContain(has);
    expect(names).not.toContain(not);
  });

  it('shows the slots before the tables have been loaded, and adds the tables later', () => {
    // Installed before the catalogue is asked for games, because timers started earlier would not
    // follow the fake clock.
    vi.useFakeTimers();
    const server = testServer({ URLBASE_REPORTS: '/reports/' });
    const shown: string[][] = [];
    const games = TestBed.inject(CatalogueService).getCasinoLobbyGames();
    games.subscribe((lobby) => shown.push(namesOf(lobby)));
    const answer = (path: string, reply: object[]) =>
      server.expectOne(({ url }) => url.includes(path)).flush(JSON.stringify(reply));
    // The id doubles as the name, so the lists below can be read as ids.
    const entry = (GameId: string) => ({ GameId, GameName: GameId });
    answer('GetGamesByGroupId', [entry('slot'), entry('table')]);
    answer('GetSlotsGames', [{ GameId: 'slot', GameType: 'SlotMobile SlotPC' }]);
    vi.advanceTimersByTime(500);
    // The jackpots and tables are still unanswered here. Comparing the whole array also proves
    // that there was exactly one emission, and that it left out the table although its group lists
    // it.
    expect(shown).toEqual([['slot']]);
    answer('GetJackpots', []);
    answer('GetCasinoGames', [{ GameId: 'table', GameType: 'TableMobile TablePC' }]);
    // Looks at the latest list only, since the number of emissions in between doesn't matter.
    expect(shown.at(-1)).toEqual(['slot', 'table']);
    vi.useRealTimers();
  });

  it('contains the games for the device, with their badges and jackpots', async () => {
    const { all } = await lobbyOf('nacional', false, 'Desktop');
    // Comparing sets requires both types to occur and rules out others, such as mobile ones.
    expect(new Set(all.map(({ Slot }) => Slot.GameType))).toEqual(new Set(['SlotPC', 'BingoPC']));
    const jackpot = all.find(({ Slot }) => Slot.Jackpot)!;
    expect(jackpot.Badges).toContain('Jackpot');
    expect(jackpot.Slot.JackpotAmount).toBeGreaterThan(10_000);
    expect(jackpot.Slot.DemoUrl).toMatch(/^http:/);
  });

  // The index counts the filter for all games as 0, so 5 is the fifth of the server's own filters.
  // Filters ignore case, while categories need the exact name, hence 10 games for "Video bingo"
  // but 0 for "video bingo". An unknown name gives an empty list; only "All" gives undefined.
  it.each([
    [{ type: 'All' } as const, 0, undefined],
    [{ type: 'Filter', name: 'bingo' } as const, 5, 10],
    [{ type: 'Filter', name: 'Unknown' } as const, -1, 0],
    [{ type: 'Category', name: 'Video bingo' } as const, -1, 10],
    [{ type: 'Category', name: 'video bingo' } as const, -1, 0],
    [{ type: 'Search', term: 'CAMARA' } as const, -1, 1],
  ])('with selection %o highlights filter %d and lists %s games', async (selection, index, count) => {
    const lobby = await lobbyOf('nacional', false);
    expect(lobby.filterIndex(selection)).toBe(index);
    expect(lobby.list(selection)?.games.length).toBe(count);
  });

  it('hides the recently played games when there are fewer than three', () => {
    // All entries fall into one category, so their missing group priority is never compared. The
    // cast allows entries with just the fields that matter here.
    const played = (count: number) =>
      Array.from({ length: count }, (_, GamePriority) => ({
        GameLobbyGroupType: 'Category',
        GameGroupName: 'Jugados Recientemente',
        GamePriority,
      })) as unknown as C_LobbyGame[];
    // Two games stay below the minimum of three and leave no category; three are just enough for
    // one.
    expect([2, 3].map((count) => new Lobby(played(count)).categories.length)).toEqual([0, 1]);
  });
});
