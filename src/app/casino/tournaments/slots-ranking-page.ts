import { Component, computed, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, exhaustMap, filter, interval, switchMap } from 'rxjs';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { injectShown } from '../../platform/shown';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { SlotHeaderComponent } from '../section/slot-header';
import { keepSelection, keptSelection, TournamentSelection } from './kept-selection';
import type { Score, SlotTournament } from './slot-tournament';
import { TournamentButtons } from './tournament-buttons';
import { TournamentCardComponent } from './tournament-card';
import { TournamentPage } from './tournament-page';
import { injectTournamentPicture } from './tournament-picture';
import { TournamentTime } from './tournament-time';

/** How often the ranking is asked for. */
const pause = 5000;

/** One tournament: its prizes, who is ahead, and what comes next. A link shows the one that was looked at last. */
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
  styleUrls: ['../casino-ground.css', './slots-ranking-page.css'],
})
export class SlotsRankingPage extends TournamentPage {
  protected readonly startEvent = 'initTournamentFromSlotsRanking';
  protected readonly pictureOf = injectTournamentPicture();
  /** Nothing until the servers have told. */
  protected readonly leaderBoard = signal<readonly Score[] | undefined>(undefined);
  protected readonly placeholders = [1, 2, 3, 4, 5];

  readonly #selection: TournamentSelection | undefined;
  protected readonly tournament = computed(() => this.#latest(this.#selection?.tournament));
  protected readonly related = computed(() => this.#selection?.related.map((one) => this.#latest(one)!));

  constructor() {
    super();
    const page = injectPage<TournamentSelection>();
    const { tournament, related } = page.trustedParams;
    this.#selection = tournament ? { tournament, related: related ?? [] } : keptSelection();
    if (this.#selection) {
      keepSelection(this.#selection);
      if (!this.tournaments.slotsTournaments) this.tournaments.refresh();
      this.#follow(this.#selection.tournament);
    } else {
      page.isDone = true;
      this.globalVars.rootScope.gotoPage('SlotsTournamentPage');
    }
  }

  getTrackingInfo() {
    return { uri: '/slotsRanking', description: 'Slots ranking page' };
  }

  protected entered(): void {
    this.tracking.event('SlotsRanking');
  }

  /** What has been loaded since counts. */
  #latest(shown: SlotTournament | undefined): SlotTournament | undefined {
    return this.tournaments.slotsTournaments?.find((one) => one.occurenceId === shown?.occurenceId) ?? shown;
  }

  /** A ranking that can't be had stays as it was. */
  #follow({ occurenceId }: SlotTournament): void {
    injectShown()
      .pipe(
        switchMap((shown) => (shown ? interval(pause) : EMPTY)),
        filter(() => this.tournament()!.userCanJoin),
        exhaustMap(() =>
          this.tournaments.getTournamentLeaderBoard(occurenceId).pipe(catchError(() => EMPTY)),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((scores) =>
        this.leaderBoard.update((before) => (scores.length || !before ? scores : before)),
      );
  }
}
