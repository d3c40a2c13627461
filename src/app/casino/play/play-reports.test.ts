/*
 * Checks which tracking events are reported when a slot game is opened, depending on the page it
 * was opened from. The game is launched through the real `GameLauncher` and its page is created
 * afterwards, while the page stack and the tracking call are replaced. A launch with a tournament
 * is expected to report a different event.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { testServer } from '../../core/http/testing';
import { TrackingService } from '../../core/tracking/tracking.service';
import { Page } from '../../platform/page';
import type { PageName } from '../../platform/page-name';
import { PageStack } from '../../platform/page-stack';
import { GameLauncher } from './game-launcher';
import { SlotsGamePage } from './slots-game-page';

const game = { GameId: '7', Name: 'PT Mina', ProviderId: 'p', GameType: '' };

it.each<{ from: PageName; tournamentId?: string; reports: string[] }>([
  { from: 'LobbyCasinoPlaygroundPage', reports: ['AccessToGameSlots'] },
  { from: 'LobbyJackpotPage', reports: ['AccessToGameSlots'] },
  { from: 'SlotsTournamentPage', tournamentId: 't', reports: ['AccessToSlotsGamePage'] },
])('a game opened from $from is tracked as $reports', async ({ from, tournamentId, reports }) => {
  const page = new Page('SlotsGamePage', { url: 'https://games.test/' }, () => Promise.resolve());
  const pages = signal([{ name: from, params: {} }, page]);
  // The page that the customer came from lies below the game page, and `entering` never emits.
  const stack = { pages, top: () => page, entering: new Subject() };
  TestBed.configureTestingModule({
    providers: [
      { provide: Page, useValue: page },
      { provide: PageStack, useValue: stack },
    ],
  });
  // Without template and imports only the page's own class runs.
  TestBed.overrideComponent(SlotsGamePage, { set: { template: '', imports: [] } });
  testServer();
  Object.assign(TestBed.inject(GlobalVars).user, { logged: true, username: 'ana' });
  const report = vi.spyOn(TestBed.inject(TrackingService), 'event').mockReturnValue();
  void TestBed.inject(GameLauncher).play({ game, tournamentId });
  TestBed.createComponent(SlotsGamePage);
  await Promise.resolve();
  // Compares the whole list, so a second report of the same opening fails too.
  expect(report.mock.calls.map(([name]) => name)).toEqual(reports);
});
