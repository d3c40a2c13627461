/*
 * Draws one payment method as a button with its image, its translated name and, on request, a bank
 * mark. The row keeps no state of its own: the parent passes in the method and the selection, and
 * decides what a click does.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import type { OfferedPayment } from '../payment-method';

/** One row of the list of payment methods. */
@Component({
  selector: 'cs-transaction-item',
  imports: [TolvanIcon, TranslateAnyPipe],
  template: `
    <button
      type="button"
      class="row-button"
      [class.selected]="selected()"
      [attr.aria-current]="selected() || null"
      (click)="navigate.emit()"
    >
      <img [src]="'assets/img/' + payment().image + '.png'" alt="" width="80" height="32" />
      <b>{{ payment().name | translateAny }}</b>
      @if (withBankMark() && payment().isBank) {
        <img src="assets/img/depositbank.svg" alt="" width="30" height="30" />
      }
      <tolvan-icon name="arrow-right" />
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    .row-button {
      gap: var(--gap-3);
      min-height: 56px;
    }

    .selected {
      background: var(--good-tint);
    }

    b {
      flex: 1;
      font-weight: 600;
    }
  `,
})
export class CsTransactionItem {
  readonly payment = input.required<OfferedPayment>();
  /**
   * The transform lets a parent write the bare attribute `selected`, which arrives as an empty
   * string and becomes true; the string "false" becomes false.
   */
  readonly selected = input(false, { transform: booleanAttribute });
  /**
   * Has an effect only when `payment().isBank` is also true, so a parent can set it on all rows of
   * a mixed list.
   */
  readonly withBankMark = input(false, { transform: booleanAttribute });
  readonly navigate = output();
}
