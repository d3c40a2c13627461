/*
 * Offers one main button while a tournament is unfinished: join at first, and play once its id is
 * among the joined ones. A click changes nothing here. It only emits the tournament, and the
 * parent has to store the join or start the game.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import type { SlotTournament } from './slot-tournament';
import { SlotsTournamentsService } from './slots-tournaments.service';

/** The button to join a tournament or, after that, to play it. Further buttons can be passed as content. */
@Component({
  selector: 'tournament-buttons',
  imports: [ClickGuardDirective, TranslatePipe],
  template: `
    <div class="buttons" [clickGuard]="isJoined()">
      @if (!tournament().tournamentFinished) {
        @if (isJoined()) {
          <button type="button" class="button button--main" (click)="onPlay.emit(tournament())">
            {{ 'play' | translate }}
          </button>
        } @else {
          <button type="button" class="button button--main" (click)="onJoin.emit(tournament())">
            {{ 'joinTournament' | translate }}
          </button>
        }
      }
      <ng-content />
    </div>
  `,
})
export class TournamentButtons {
  readonly #tournaments = inject(SlotsTournamentsService);

  readonly tournament = input.required<SlotTournament>();
  readonly onJoin = output<SlotTournament>();
  readonly onPlay = output<SlotTournament>();

  /**
   * Reads the service's reactive `userTournaments`, so a join that the parent stores turns the
   * button into play without a new input. The click guard receives the same value.
   */
  protected readonly isJoined = computed(() => this.#tournaments.hasJoined(this.tournament()));
}
