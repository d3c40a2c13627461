/*
 * Shows an accumulator bonus as a percentage, with the next step that more selections would reach.
 * The factors in the bonus are converted to percentages by inPercent, and the template uses them
 * to decide what appears. A current bonus of 0 hides both the figure and the text that says it is
 * applied. The hint about the next step appears only when NextLegsThreshold is set and not zero.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import type { AccaBonus } from '../ticket';

/**
 * A factor of 1.1 gives 10 and a factor of 1 gives 0. Rounding removes the floating-point
 * remainder, since 100 * 1.1 is slightly more than 110.
 */
const inPercent = (factor: number) => Math.round(100 * factor - 100);

/** Shows the bonus for accumulators and how to raise it. A click opens an explanation. */
@Component({
  selector: 'ticket-bonus',
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <button type="button" (click)="apply.emit()">
      @if (current()) {
        <span class="now"
          >{{ 'boosted' | translate }} <b class="figures">+{{ current() }}%</b></span
        >
      }
      <span class="text">
        @if (current()) {
          {{ 'boostApplied' | translate }}
        }
        @if (selections(); as count) {
          <span>{{ count }} {{ 'selections' | translate }}</span>
        }
        @if (bonus().NextLegsThreshold; as legs) {
          <b>{{ 'boostAhead' | translate: { boost: next(), legs } }}</b>
        }
      </span>
      <tolvan-icon name="info" />
    </button>
  `,
  styles: `
    button {
      display: flex;
      gap: var(--gap-3);
      align-items: center;
      width: 100%;
      min-height: var(--tap);
      padding: var(--gap-2) var(--gap-3);
      border: 0;
      border-bottom: 1px solid var(--line);
      background: var(--good-tint);
      font-size: var(--text-small);
      text-align: start;
      cursor: pointer;
    }

    .now {
      display: grid;
      color: var(--good);
    }

    .now b {
      font-size: var(--text-large);
      line-height: 1.1;
    }

    .text {
      display: grid;
      flex: 1;
    }
  `,
})
export class TicketBonusComponent {
  readonly bonus = input.required<AccaBonus>();
  /** The number of selections; undefined where it is shown elsewhere. */
  readonly selections = input<number>();
  /**
   * Only reports the click; the parent has to show the explanation.
   */
  readonly apply = output();

  protected readonly current = computed(() => inPercent(this.bonus().CurrentLegsThresholdOdds));
  /**
   * Reaches the customer only inside the boostAhead text, together with the number of legs.
   */
  protected readonly next = computed(() => inPercent(this.bonus().NextLegsThresholdOdds));
}
