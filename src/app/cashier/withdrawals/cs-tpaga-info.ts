/*
 * Shows fixed, translated paragraphs around a list of uses; it takes no input and emits nothing.
 */
import { Component } from '@angular/core';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';

/** Explains how the customer can use money that was withdrawn to Tpaga. */
@Component({
  selector: 'cs-tpaga-info',
  imports: [TranslatePipe],
  template: `
    <p>{{ 'amountWithdraw' | translate }}</p>
    <p>{{ 'moneyTPaga' | translate }}</p>
    <ul>
      @for (use of uses; track use) {
        <li>{{ use | translate }}</li>
      }
    </ul>
    <p>{{ 'maxvaluewithdrawn' | translate }}</p>
    <p>{{ 'phoneTolvan' | translate }}</p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-2);
      color: var(--text-soft);
    }

    p,
    ul {
      margin: 0;
    }
  `,
})
export class CsTpagaInfo {
  /**
   * The keys appear in this order. The template tracks the items by the key itself, so each key
   * should occur only once.
   */
  protected readonly uses: readonly TextKey[] = ['withdrawCash', 'paymentSP', 'buyStores'];
}
