/*
 * Shows one tournament, taken from the page parameters or else from the stored selection, and
 * polls its ranking while the page is visible. The selection is fixed at construction, but the
 * displayed tournaments are looked up again in the service's list, so a reload of that list
 * updates their state. With no selection at all, the page sends the customer to the tournament
 * list.
 */
import { Component, computed, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, exhaustMap, filter, interval, switchMap } from 'rxjs';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { injectShown } from '../../platform/shown';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { SlotHeaderComponent } from '../section/slot-header';
import { storeSelection, storedSelection, TournamentSelection } from './stored-selection';
import type { Score, SlotTournament } from './slot-tournament';
import { TournamentButtons } from './tournament-buttons';
import { TournamentCardComponent } from './tournament-card';
import { TournamentPage } from './tournament-page';
import { injectTournamentPicture } from './tournament-picture';
import { TournamentTime } from './tournament-time';

/** How often the ranking is loaded, in milliseconds. */
const intervalMs = 5000;

/**
 * One tournament with its prizes, its ranking and the next tournaments. Without parameters the page shows the
 * tournament that was selected last.
 */
@Component({
  selector: 'slots-ranking-page',
  imports: [
    PageLayout,
    SlotHeaderComponent,
    TournamentButtons,
    TournamentCardComponent,
    TournamentTime,
    TranslatePipe,
  ],
  templateUrl: './slots-ranking-page.html',
  styleUrls: ['../casino-theme.css', './slots-ranking-page.css'],
})
export class SlotsRankingPage extends TournamentPage {
  protected readonly startEvent = 'initTournamentFromSlotsRanking';
  protected readonly pictureOf = injectTournamentPicture();
  /** Undefined until the ranking has been loaded. */
  protected readonly leaderBoard = signal<readonly Score[] | undefined>(undefined);
  protected readonly placeholders = [1, 2, 3, 4, 5];

  readonly #selection: TournamentSelection | undefined;
  protected readonly tournament = computed(() => this.#latest(this.#selection?.tournament));
  /**
   * The assertion holds because the lookup falls back to the tournament passed in, which is
   * defined here.
   */
  protected readonly related = computed(() => this.#selection?.related.map((one) => this.#latest(one)!));

  constructor() {
    super();
    const page = injectPage<TournamentSelection>();
    const { tournament, related } = page.trustedParams;
    // Parameters win over the stored selection. A tournament passed without related ones gets an
    // empty list.
    this.#selection = tournament ? { tournament, related: related ?? [] } : storedSelection();
    if (this.#selection) {
      storeSelection(this.#selection);
      // A list that is already loaded is reused; until one arrives, the selected tournament is
      // shown as it was passed or stored.
      if (!this.tournaments.slotsTournaments) this.tournaments.refresh();
      this.#pollLeaderBoard(this.#selection.tournament);
    } else {
      page.isDone = true;
      this.globalVars.rootScope.gotoPage('SlotsTournamentPage');
    }
  }

  getTrackingInfo() {
    return { uri: '/slotsRanking', description: 'Slots ranking page' };
  }

  protected onEnter(): void {
    this.tracking.event('SlotsRanking');
  }

  /** The same tournament from the list that was loaded last. */
  #latest(shown: SlotTournament | undefined): SlotTournament | undefined {
    // Matching is by id, since a reload may bring new objects. A tournament missing from the list
    // keeps its earlier state.
    return this.tournaments.slotsTournaments?.find((one) => one.occurenceId === shown?.occurenceId) ?? shown;
  }

  /** Reloads the ranking while the page is shown. After a failure the last ranking stays. */
  #pollLeaderBoard({ occurenceId }: SlotTournament): void {
    // Must be called from the constructor, as injection is needed here. The first request goes out
    // five seconds after showing, and hiding the page stops the timer. Ticks before the tournament
    // has started are skipped, while a finished one is still polled. A tick during a running
    // request is dropped: if the request sent at 5 s takes until 12 s, the tick at 10 s is lost
    // and the next request starts at 15 s. Errors are caught inside the inner stream, so polling
    // goes on. An empty reply is accepted only as the first result and never replaces a loaded
    // ranking.
    injectShown()
      .pipe(
        switchMap((shown) => (shown ? interval(intervalMs) : EMPTY)),
        filter(() => this.tournament()!.userCanJoin),
        exhaustMap(() =>
          this.tournaments.getTournamentLeaderBoard(occurenceId).pipe(catchError(() => EMPTY)),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((scores) =>
        this.leaderBoard.update((previous) => (scores.length || !previous ? scores : previous)),
      );
  }
}
