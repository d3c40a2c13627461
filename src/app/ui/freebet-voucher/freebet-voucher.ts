/*
 * Shows the amount of a free bet in a coloured box beside a list of its terms. The amount appears
 * twice, styled in the box and formatted by `parseMoney` among the terms. Each condition can add a
 * line for its decimal value, shown as odds, and one for its integer value. The line about net
 * winnings comes last, and is left out while `paysNet` is undefined or false.
 */
import { Component, input } from '@angular/core';
import { FormatOdd } from '../../core/format/format-odd';
import { ParseMoney } from '../../core/format/parse-money';
import type { FreebetVoucher } from '../../core/operations/promotions';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanStyleMoney } from '../style-money/tolvan-style-money';

/** The amount of a free bet and its conditions. */
@Component({
  selector: 'freebet-voucher',
  imports: [FormatOdd, ParseMoney, TolvanStyleMoney, TranslatePipe],
  template: `
    <span class="amount">
      <tolvan-style-money [amount]="voucher().Amount" />
      <small>{{ 'fb' | translate }}</small>
    </span>
    <span class="terms">
      <b>{{ name() }}</b>
      <span>
        {{ 'importSlots' | translate }} <b>{{ voucher().Amount | parseMoney }}</b>
      </span>
      @for (condition of voucher().Conditions; track $index) {
        @if (condition.ConditionValueDecimal > 0) {
          <span>
            {{ 'fb_txt_active6' | translate }} <b>{{ condition.ConditionValueDecimal | formatOdd }}</b>
          </span>
        }
        @if (condition.ConditionValueInt > 0) {
          <span>
            {{ 'fb_txt_active8' | translate }} <b>{{ condition.ConditionValueInt }}</b>
          </span>
        }
      }
      @if (paysNet()) {
        <span>{{ 'v2_ganaNetas' | translate }}</span>
      }
    </span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--gap-4);
      align-items: center;
      min-width: 0;
    }

    .amount {
      display: grid;
      flex: none;
      justify-items: center;
      min-width: 72px;
      padding: var(--gap-2);
      border-radius: var(--radius);
      background: var(--freebet);
      color: var(--on-freebet);
      font-size: var(--text-huge);
      font-weight: 650;
      line-height: 1.1;
    }

    .amount small {
      font-size: var(--text-tiny);
      text-transform: uppercase;
    }

    .terms {
      display: grid;
      flex: 1;
      min-width: 0;
      color: var(--text-soft);
      font-size: var(--text-small);
    }

    .terms b {
      color: var(--text);
      overflow-wrap: anywhere;
    }
  `,
})
export class FreebetVoucherTerms {
  /**
   * Only condition values above zero get a line: a decimal value of 1.5 with an integer value of 0
   * gives one line, and two zeros give none. Conditions are tracked by index, so equal ones may
   * occur.
   */
  readonly voucher = input.required<FreebetVoucher>();
  /**
   * Shown as it is, without translation. By default the first term stays empty.
   */
  readonly name = input('');
  /** Shows that only the net winnings are paid. */
  readonly paysNet = input<boolean>();
}
