import { ApplicationRef, Component, computed, inject, input, output } from '@angular/core';
import { ParseStakeMoney } from '../../core/format/parse-money';
import { TranslatePipe } from '../../core/translate-pipe';

/** Shows a stake; a tap opens the keypad for it, or closes it. */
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
      (click)="pressed()"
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

  /** Nothing while no stake counts. */
  readonly amount = input<number | string>();
  readonly note = input('');
  /** It is being typed. */
  readonly selected = input(false);
  readonly disabled = input(false);
  readonly press = output();

  protected readonly isLong = computed(() => String(this.amount() ?? '').length > 6);

  /** Where the first digits follow at once, the keypad has to be there for them, and to know whose stake it is. */
  protected pressed(): void {
    this.press.emit();
    this.#application.tick();
  }
}
