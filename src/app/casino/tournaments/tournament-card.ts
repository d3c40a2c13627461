/*
 * Renders one tournament and hands the customer's choices to the parent. Joining, finishing and
 * opening the ranking are passed on as they are, while a click on play is tracked here first. The
 * picture, the duration and the joined state are computed from the input, so they follow when the
 * parent supplies another tournament.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { SlotName } from '../game-names';
import type { SlotTournament } from './slot-tournament';
import { SlotsTournamentsService } from './slots-tournaments.service';
import { TournamentButtons } from './tournament-buttons';
import { injectTournamentPicture } from './tournament-picture';
import { TournamentTime } from './tournament-time';

/** A tournament in a list, with its game, its times and its buttons. */
@Component({
  selector: 'tournament-card',
  imports: [SlotName, TournamentButtons, TournamentTime, TranslatePipe],
  template: `
    @let shown = tournament();
    <div class="picture">
      <img [src]="picture()" alt="" />
      <p><tournament-time [tournament]="shown" (onFinish)="onFinish.emit($event)" /></p>
    </div>
    <div class="text">
      @if (!shown.tournamentFinished) {
        <p class="state" [class.lit]="shown.userCanJoin">
          {{ (shown.userCanJoin ? 'Batalla en juego' : 'Próxima batalla') | translate }}
        </p>
      }
      <h3>{{ shown.name }}</h3>
      <p class="soft">{{ duration() }} min. · {{ shown.game.Name | slotName }}</p>
      @if (isJoined() && !shown.tournamentFinished) {
        <p class="state lit">{{ 'joined' | translate }}</p>
      }
      <tournament-buttons [tournament]="shown" (onJoin)="onJoin.emit($event)" (onPlay)="play()">
        <button type="button" class="button more" (click)="onNavigate.emit(shown)">
          {{ 'moreInfo2' | translate }}
        </button>
      </tournament-buttons>
    </div>
  `,
  styleUrl: './tournament-card.css',
})
export class TournamentCardComponent {
  readonly #tournaments = inject(SlotsTournamentsService);
  readonly #tracking = inject(TrackingService);
  /**
   * Has to be called while the component is being created, since it uses `inject`. The function it
   * returns can be called at any later time.
   */
  readonly #pictureOf = injectTournamentPicture();

  readonly tournament = input.required<SlotTournament>();
  readonly onJoin = output<SlotTournament>();
  readonly onPlay = output<SlotTournament>();
  /** The customer opens the ranking. */
  readonly onNavigate = output<SlotTournament>();
  readonly onFinish = output<SlotTournament>();

  /**
   * Uses `GameName`, not the `Name` shown in the text. Spaces are dropped and letters lowered, so
   * 'Big Win' leads to 'bigwin.png'.
   */
  protected readonly picture = computed(() => this.#pictureOf(this.tournament().game.GameName));
  /**
   * Milliseconds to minutes: from 18:00 to 19:30 is 5,400,000 / 60,000 = 90. Nothing is rounded,
   * so a part of a minute would show as decimals.
   */
  protected readonly duration = computed(() => {
    const { startDate, endDate } = this.tournament();
    return (endDate - startDate) / 60_000;
  });
  protected readonly isJoined = computed(() => this.#tournaments.hasJoined(this.tournament()));

  protected play(): void {
    // Records the click, even if the page then does not start the game. The page's `startEvent` is
    // sent separately, from the launcher's `onStarted`.
    this.#tracking.event('playTournamentSlots', { description: 'Jugar torneo Slots' });
    this.onPlay.emit(this.tournament());
  }
}
