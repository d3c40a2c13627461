/*
 * Shows an introductory text above a numbered list, inserting each translation as HTML so that
 * markup in it takes effect.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';

/** The instructions for HalCash, step by step. */
@Component({
  selector: 'halcash-conditions',
  imports: [TranslatePipe],
  template: `
    <p [innerHTML]="'v2_tHalCahsCond1' | translate"></p>
    <ol>
      @for (key of conditions; track key) {
        <li [innerHTML]="key | translate"></li>
      }
    </ol>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-3);
    }

    p,
    ol {
      margin: 0;
    }

    ol {
      display: grid;
      gap: var(--gap-2);
      padding-left: 1.4em;
    }
  `,
})
export class HalcashConditions {
  /**
   * The const assertions keep the keys as literal types, 'v2_tHalCahsCond2' to 'v2_tHalCahsCond6',
   * instead of widening them to string.
   */
  protected readonly conditions = ([2, 3, 4, 5, 6] as const).map(
    (number) => `v2_tHalCahsCond${number}` as const,
  );
}
