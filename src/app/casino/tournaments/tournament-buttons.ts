import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '../../frame/translate-pipe';
import { PressMeans } from '../../ui/directives/press-means';
import type { SlotTournament } from './slot-tournament';
import { SlotsTournamentsService } from './slots-tournaments.service';

/** The way into a tournament: to join it and, from then on, to play. Further buttons stand beside it. */
@Component({
  selector: 'tournament-buttons',
  imports: [PressMeans, TranslatePipe],
  template: `
    <div class="buttons" [pressMeans]="isJoined()">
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

  protected readonly isJoined = computed(() => this.#tournaments.hasJoined(this.tournament()));
}
