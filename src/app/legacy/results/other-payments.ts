/*
 * Offers the methods that `PaymentChoice` has left in `OtherPaymentMethods`. A click is tracked
 * and then opens the page given by `page`, with the clicked method as a parameter. With an empty
 * list nothing is shown, not even the text.
 */
import { Component, inject, input } from '@angular/core';
import type { OfferedPayment } from '../../cashier/payment-method';
import { CsMethodList } from '../../cashier/widgets/cs-method-list';
import { GlobalVars } from '../../core/global-vars';
import type { TextKey } from '../../core/text-key';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import type { PageName } from '../../platform/page-name';
import { OtherPaymentMethods } from '../payment-choice';

/** The payment methods that the customer has not tried yet. Each one opens the page with all methods. */
@Component({
  selector: 'other-payments',
  imports: [CsMethodList, TranslatePipe],
  template: `
    @if (payments.length) {
      @if (text()) {
        <p>{{ text() | translate }}</p>
      }
      <cs-method-list withBankMarks [methods]="payments" (choose)="open($event)" />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin: 0 0 var(--gap-3);
    }
  `,
})
export class OtherPayments {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly page = input.required<PageName>();
  /** The text above the methods. */
  readonly text = input<TextKey>();
  /**
   * Read once at creation and not a signal, so the list on screen stays the same if a payment page
   * changes the stored one later.
   */
  protected readonly payments = inject(OtherPaymentMethods).list.get();

  protected open(optionselected: OfferedPayment): void {
    this.#tracking.event(optionselected.track);
    // The opened page gets the method under the name `optionselected`, so the parameter can't be
    // renamed here alone.
    this.#globalVars.rootScope.openModalOrPage(this.page(), { optionselected });
  }
}
