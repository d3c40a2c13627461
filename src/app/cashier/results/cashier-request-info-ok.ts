/*
 * Puts the view of a finished payment into a small dialog and projects the button that closes it.
 * Reporting and refreshing the balance happen in the wrapped component when it is initialised.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { PaymentDone } from './payment-done';
import type { RequestInfo } from './request-info';

/** The dialog for a successful payment. */
@Component({
  selector: 'cashier-request-info-ok',
  host: { class: 'small-dialog' },
  imports: [PaymentDone, TranslatePipe],
  template: `
    <payment-done [info]="page.trustedParams.info!">
      <button
        type="button"
        class="button button--main"
        data-focus
        aria-describedby="payment-result"
        (click)="page.close()"
      >
        {{ 'tAccept' | translate }}
      </button>
    </payment-done>
  `,
  styleUrl: './card.css',
})
export class CashierRequestInfoPageOk {
  /**
   * `info` must be among the trusted parameters, because the template asserts it with `!`.
   */
  protected readonly page = injectPage<{ info: RequestInfo }>();
}
