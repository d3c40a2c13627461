import { Component, computed, inject, input, output } from '@angular/core';
import { FormatOdd } from '../../core/format/format-odd';
import { TolvanIcon } from '../../ui/icon/icon';
import { OddsChange } from '../../ui/odds-change/odds-change';
import type { C_Result } from '../data/event';

/** One odd that the customer can bet on. */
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
  /** What it bets on, in a few letters; none where the titles around it tell that. */
  readonly label = input('');
  /** What it shows where the result has no odd of its own. */
  readonly text = input('');
  /** It can't be chosen now. */
  readonly closed = input(false);
  /** The result is in the bet slip. */
  readonly selected = input(false);
  readonly bet = output<Game>();

  protected readonly odd = computed(() => this.text() || this.#format.transform(this.game().Odd));
  protected readonly long = computed(() => this.odd().replace(/[.,]/, '').length > 4);
  /** The odd, as long as it has just moved: the mark begins anew with each move. */
  protected readonly moved = computed(() => {
    const { upOdd, downOdd } = this.game();
    return !this.text() && (upOdd || downOdd) ? [this.odd()] : [];
  });
  protected readonly offered = computed(() => this.game().Odd !== '-' && !this.closed());
  protected readonly name = computed(() => `${this.game().Name ?? ''} ${this.odd()}`.trim());
}
