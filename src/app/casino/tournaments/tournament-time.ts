/*
 * Shows the start hour before a tournament and a countdown during it. One clock drives both the
 * countdown and the check for the end, which an effect reports to the parent through `onFinish`.
 */
import { Component, computed, effect, input, output } from '@angular/core';
import { hourText } from '../../core/format/dates';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectClock } from '../../ui/clock';
import { remainingTime, SlotTournament } from './slot-tournament';

/** The start time of a tournament or, after the start, the remaining time. */
@Component({
  selector: 'tournament-time',
  imports: [TranslatePipe],
  template: `
    @let shown = tournament();
    @if (!shown.tournamentFinished) {
      {{ (shown.userCanJoin ? 'endIn' : 'startsAt') | translate }}:
      <b class="figures">{{ shown.userCanJoin ? left() : startAt() }}</b>
    }
  `,
})
export class TournamentTime {
  readonly tournament = input.required<SlotTournament>();
  /** Emits when the tournament ends while it is shown. */
  readonly onFinish = output<SlotTournament>();

  /**
   * Rounded down to whole seconds: 12,345 becomes 12,000, so readings within one second are equal.
   */
  readonly #now = injectClock(() => Math.floor(Date.now() / 1000) * 1000);
  protected readonly left = computed(() => remainingTime(this.tournament().endDate, this.#now()));
  protected readonly startAt = computed(() => hourText(new Date(this.tournament().startDate)));
  /**
   * Strictly later than the end: with an end at 60,000, the reading 60,000 is not over yet and
   * 61,000 is.
   */
  readonly #isOver = computed(() => this.#now() > this.tournament().endDate);

  constructor() {
    // Depends on the computed `#isOver` instead of the clock, so it does not run on each tick. A
    // tournament already marked as finished is not reported.
    effect(() => {
      if (this.#isOver() && !this.tournament().tournamentFinished) this.onFinish.emit(this.tournament());
    });
  }
}
