/*
 * Shows an amount character by character and rolls from the old value to the new one. An effect
 * follows the input and starts a roll, which writes the intermediate amounts to a private signal
 * that the template renders. Each new amount stops the roll before it.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { withCurrencySymbol } from '../../core/format/money';
import { GlobalVars } from '../../core/global-vars';
import { amountBetween, charactersOf, rollMs } from './rolling-amount';

/** An amount in large digits. Changes are animated. */
@Component({
  selector: 'lb-counter',
  host: {
    role: 'img',
    '[attr.aria-label]': 'label()',
    '[class.sign-last]': '!globalVars.licence.symbolFirst',
  },
  template: `
    <span class="sign">{{ globalVars.currencySymbol }}</span>
    @for (character of characters(); track $index) {
      <span [class.separator]="character === '.' || character === ','">{{ character }}</span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: 2px;
      align-items: flex-end;
      color: var(--on-frame);
      font-size: var(--text-huge);
      font-weight: 750;
      font-variant-numeric: tabular-nums;
      line-height: 1;
    }

    span {
      min-width: 0.92em;
      padding: 6px 0;
      border-radius: var(--radius-small);
      background: linear-gradient(#343b45 50%, #20252b 50%);
      color: #fff;
      text-align: center;
    }

    .sign,
    .separator {
      min-width: 0;
      background: none;
      color: inherit;
    }

    .sign {
      padding-right: 3px;
      color: var(--score);
    }

    :host(.sign-last) .sign {
      order: 1;
      padding: 6px 0 6px 3px;
    }
  `,
})
export class JackpotCounterComponent {
  protected readonly globalVars = inject(GlobalVars);
  readonly currentAmount = input.required<number>();

  readonly #shown = signal(0);
  protected readonly characters = computed(() => charactersOf(this.#shown(), this.globalVars.licence));
  /**
   * Uses the target amount and not the rolling one, so the accessible name changes once per update
   * instead of on every frame.
   */
  protected readonly label = computed(() => {
    const { licence } = this.globalVars;
    return withCurrencySymbol(charactersOf(this.currentAmount(), licence).join(''), licence);
  });

  constructor() {
    // A plain variable, because the effect both reads and writes it: as a signal it would make the
    // effect depend on its own output.
    let last: number | undefined;
    effect((onCleanup) => {
      const to = this.currentAmount();
      // The first amount has no predecessor, so it is shown without a roll. If 150 follows 100,
      // the digits roll from 100 to 150.
      const from = last ?? to;
      last = to;
      // The cleanup also runs when the component is destroyed, so no frame is left running.
      onCleanup(untracked(() => this.#roll(from, to)));
    });
  }

  /** Starts the animation, and returns a function that stops it. */
  #roll(from: number, to: number): () => void {
    if (from === to || matchMedia('(prefers-reduced-motion: reduce)').matches) {
      this.#shown.set(to);
      return () => undefined;
    }
    const start = performance.now();
    let frame = 0;
    const step = () => {
      // Progress follows the clock and not the number of frames. A frame that comes after 1.2
      // times rollMs is capped at 1, which also ends the loop.
      const progress = Math.min(1, (performance.now() - start) / rollMs);
      this.#shown.set(amountBetween(from, to, progress));
      if (progress < 1) frame = requestAnimationFrame(step);
    };
    step();
    return () => cancelAnimationFrame(frame);
  }
}
