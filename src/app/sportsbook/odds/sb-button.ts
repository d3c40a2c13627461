import { Component, computed, inject, input, output } from '@angular/core';
import { FormatOdd } from '../../core/format/format-odd';
import { TolvanIcon } from '../../ui/icon/icon';
import { OddsChange } from '../../ui/odds-change/odds-change';
import type { C_Result } from '../data/event';

/** A button that shows the odds of a result. */
@Component({
  selector: 'sb-button',
  imports: [OddsChange, TolvanIcon],
  host: {
    '[class.is-selected]': 'selected()',
    '[attr.disabled]': 'offered() ? null : true',
    '[attr.locked]': 'game().Locked ? true : null',
  },
  template: `
    <button
      type="button"
      [disabled]="!offered() || game().Locked"
      [attr.aria-label]="name()"
      [attr.aria-pressed]="selected()"
      (click)="bet.emit(game())"
    >
      @if (label()) {
        <span class="label">{{ label() }}</span>
      }
      <span class="odd figures" [class.long]="long()">{{ odd() }}</span>
      @for (move of moved(); track move) {
        <span class="moved" [class.up]="game().upOdd"><odds-change [up]="!!game().upOdd" /></span>
      }
      @if (game().Locked && offered()) {
        <span class="locked"><tolvan-icon name="lock" /></span>
      }
    </button>
  `,
  styleUrl: './sb-button.css',
})
export class SbButton<Game extends Omit<C_Result, 'NodeId'>> {
  readonly #format = inject(FormatOdd);

  readonly game = input.required<Game>();
  /** The short name of the result. Empty in tables, whose titles name the results. */
  readonly label = input('');
  /** Shown in place of the odds. */
  readonly text = input('');
  /** Disables the button. */
  readonly closed = input(false);
  /** Whether the result is in the bet slip. */
  readonly selected = input(false);
  readonly bet = output<Game>();

  protected readonly odd = computed(() => this.text() || this.#format.transform(this.game().Odd));
  protected readonly long = computed(() => this.odd().replace(/[.,]/, '').length > 4);
  /** Contains the odds if the last refresh changed them. `@for` tracks them: each change restarts the animation. */
  protected readonly moved = computed(() => {
    const { upOdd, downOdd } = this.game();
    return !this.text() && (upOdd || downOdd) ? [this.odd()] : [];
  });
  protected readonly offered = computed(() => this.game().Odd !== '-' && !this.closed());
  protected readonly name = computed(() => `${this.game().Name ?? ''} ${this.odd()}`.trim());
}
