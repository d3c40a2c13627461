/*
 * Displays one stake as a button and reports clicks through toggleKeypad, without opening a keypad
 * or changing the stake itself. The parent supplies the amount, the note and the selected and
 * disabled flags, so the look follows the parent's state. An undefined amount appears as "-",
 * whereas 0 still goes through the money pipe.
 */
import { ApplicationRef, Component, computed, inject, input, output } from '@angular/core';
import { ParseStakeMoney } from '../../core/format/parse-money';
import { TranslatePipe } from '../../core/translate-pipe';

/** Shows a stake. A click opens or closes the keypad for it. */
@Component({
  selector: 'stake-button',
  imports: [ParseStakeMoney, TranslatePipe],
  template: `
    <button
      type="button"
      class="figures"
      [class.is-selected]="selected()"
      [class.is-long]="isLong()"
      [disabled]="disabled()"
      (click)="onClick()"
    >
      <span class="hidden-text">{{ 'importSlots' | translate }}</span>
      {{ amount() === undefined ? '-' : (amount() | parseStakeMoney) }}
      @if (note()) {
        <small>{{ note() }}</small>
      }
    </button>
  `,
  styles: `
    :host {
      display: grid;
    }

    button {
      min-width: 92px;
      min-height: var(--tap);
      padding: 0 var(--gap-2);
      border: 1px solid var(--line-strong);
      border-radius: var(--radius);
      background: var(--surface);
      font-size: var(--text-large);
      font-weight: 650;
      line-height: 1.2;
      white-space: nowrap;
      cursor: pointer;
    }

    small {
      display: block;
      white-space: normal;
      font-size: var(--text-tiny);
      font-weight: 400;
    }

    .is-long {
      font-size: var(--text-normal);
    }

    @media (max-width: 340px) {
      .is-long {
        padding: 0;
        font-size: var(--text-small);
      }
    }

    .is-selected {
      border-color: var(--brand-text);
      box-shadow: 0 0 0 1px var(--brand-text);
    }

    button:disabled {
      border-color: var(--line);
      background: var(--surface-sunken);
      color: var(--text-soft);
      cursor: default;
    }
  `,
})
export class StakeButton {
  readonly #application = inject(ApplicationRef);

  /** Undefined while an error is shown instead of the stake. */
  readonly amount = input<number | string>();
  /**
   * An empty note leaves out the small line below the stake.
   */
  readonly note = input('');
  /** The customer is typing this stake. */
  readonly selected = input(false);
  readonly disabled = input(false);
  /**
   * Carries no value, so the parent has to know which stake the button stands for.
   */
  readonly toggleKeypad = output();

  /**
   * Measures the raw amount, not the formatted text: "100,50" has 6 characters and keeps the large
   * type, while "1000,50" has 7 and gets the smaller one. An undefined amount counts as length 0.
   */
  protected readonly isLong = computed(() => String(this.amount() ?? '').length > 6);

  /** Renders at once, so that digits typed directly after the click reach the keypad. */
  protected onClick(): void {
    // Must come before the tick: the parent's handler runs during emit, and the tick then renders
    // what it changed.
    this.toggleKeypad.emit();
    this.#application.tick();
  }
}
