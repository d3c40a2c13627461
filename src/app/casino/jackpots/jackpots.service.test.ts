/*
 * Tests that updates reach the right jackpots and games, and that a missing feed or a missing
 * answer does no harm to the lobby. The games are loaded before the jackpots, because each jackpot
 * picks its own games from that list.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, NEVER } from 'rxjs';
import { testOperator } from '../../core/http/test-operator';
import { CatalogueService } from '../catalogue.service';
import { JackpotsService } from './jackpots.service';

const feed = { LOBBY_JACKPOTS_TICKERS: '/JackpotServices.AppService/api/NewJackpot/' };
const reports = { URLBASE_REPORTS: '/tvexonlinereports/' };

async function load(boot: object) {
  testOperator(undefined, { ...reports, ...boot });
  const games = await firstValueFrom(TestBed.inject(CatalogueService).getCasinoLobbyGames());
  return { games, jackpots: await firstValueFrom(TestBed.inject(JackpotsService).getJackpots(games)) };
}

it('updates the amount of a jackpot and of its games, and of no others', async () => {
  const { games, jackpots } = await load({ ...feed, PLATFORM: 'smartphone' });
  const [first, second] = jackpots;
  const { currentAmount } = second;
  // A game can have several tiles in the lobby and setAmount writes to all of them, so the ids are
  // made unique before they are compared.
  const tiles = () => [
    ...new Set(games.filter(({ Slot }) => Slot.JackpotAmount === 5).map(({ GameId }) => GameId)),
  ];
  first.setAmount(5);
  expect(tiles().toSorted()).toEqual(first.games.map(({ GameId }) => GameId).toSorted());
  // Without this, the comparison above would also pass with two empty lists.
  expect(first.games.length).toBeGreaterThan(3);
  expect(second.currentAmount).toBe(currentAmount);
  // The id is right but the provider is not. A match needs both.
  const ticker = { JackpotId: first.id, JackpotProvider: 'another', CurrentAmount: 9 };
  expect(jackpots.some((jackpot) => jackpot.matches(ticker))).toBe(false);
});

it('returns no jackpots where the operator has no feed', async () => {
  expect((await load({})).jackpots).toEqual([]);
});

it('opens the lobby although the jackpots of single games never arrive', async () => {
  vi.useFakeTimers();
  // Only the requests for the jackpots of single games stay without an answer. The others are
  // answered as usual.
  testOperator(undefined, reports, (answer, url) => (url.includes('GetJackpots') ? NEVER : answer));
  const games = firstValueFrom(TestBed.inject(CatalogueService).getCasinoLobbyGames());
  // Fake timers let the five seconds pass without a real wait.
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  expect((await games).length).toBeGreaterThan(100);
});
