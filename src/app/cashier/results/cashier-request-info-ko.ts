/*
 * Puts the view of a failed payment into a small dialog. Its request for documents closes the page
 * with true, while the accept button projected into it closes the page without a value.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { PaymentFailed } from './payment-failed';
import type { RequestInfo } from './request-info';

/** The dialog for a failed payment. Closes with true when the customer wants to send documents. */
@Component({
  selector: 'cashier-request-info-ko',
  host: { class: 'small-dialog' },
  imports: [PaymentFailed, TranslatePipe],
  template: `
    <payment-failed [info]="page.trustedParams.info!" (documents)="page.close(true)">
      <button
        type="button"
        class="button button--main"
        data-focus
        aria-describedby="payment-result"
        (click)="page.close()"
      >
        {{ 'tAccept' | translate }}
      </button>
    </payment-failed>
  `,
  styleUrl: './card.css',
})
export class CashierRequestInfoPageKo {
  /**
   * The template asserts `info` with `!`, so whoever opens the dialog must pass it among the
   * trusted parameters.
   */
  protected readonly page = injectPage<{ info: RequestInfo }>();
}
