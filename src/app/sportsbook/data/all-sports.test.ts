/*
 * Runs SportService against the sandbox operator and looks through whole answers instead of single
 * examples, so that a gap in any sport's data shows up. The first test covers live and highlighted
 * events, the second the combined markets of coming ones.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { Visitor } from '../../../../sandbox/testing.ts';
import { testOperator } from '../../core/http/test-operator';
import { SportService } from './sport.service';

describe('the events of all sports', () => {
  let service: SportService;

  beforeEach(() => {
    testOperator(new Visitor(), { PLATFORM: 'Desktop' });
    service = TestBed.inject(SportService);
  });

  it('have odds in every column, and a scoreboard if they are running', async () => {
    const live = await firstValueFrom(service.GetLiveEventsBySportHandle());
    const highlighted = await firstValueFrom(service.getHomeEvent());
    // The loops below would pass on an empty answer, so the number of sports is checked first.
    expect(live.length).toBeGreaterThan(12);
    for (const { SportHandle, Events } of [...live, ...highlighted])
      for (const { Games } of Events)
        expect(
          Games.map(({ Results }) => Results.length > 0),
          `${SportHandle}: ${Games.map(({ Name }) => Name)}`,
        ).not.toContain(false);
    for (const { Events } of live)
      for (const { overviewScoreboard, detailScoreboard, Name } of Events)
        expect([overviewScoreboard, detailScoreboard], Name).not.toContain('');
  });

  it('have complete tables for their combined markets', async () => {
    const sports = await firstValueFrom(service.getHomeEvent());
    const tables = new Map<number | string, number>();
    // Only the first event of each sport is opened.
    for (const { Events } of sports)
      for (const game of await firstValueFrom(service.getGamesNoLiveEvent(Events[0]))) {
        const cells = game.combinedResults?.flatMap(({ results }) => results) ?? [];
        // A '-' stands where a combination has no odds.
        const empty = cells.filter(({ Odd }) => Odd === '-').length;
        // Games without combined cells are left out. The key is the type or, where there is none,
        // the name, as with 'Goleadores'; a later game with the same key replaces the earlier
        // count.
        if (cells.length) tables.set(game.GameType ?? game.Name!, empty);
      }
    // In type 7 (result and first goal), a match without goals can only end in a draw.
    expect(Object.fromEntries(tables)).toEqual({
      7: 2,
      39: 0,
      988: 0,
      993: 0,
      1330: 0,
      1391: 0,
      Goleadores: 0,
    });
  });
});
