import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import { amountOf, plainAmount } from '../core/format/money';
import { ParseMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { LicenseType } from '../core/licence';
import type { TextKey } from '../core/text-key';
import { TranslatePipe } from '../core/translate-pipe';
import { FieldError } from '../ui/field-error/field-error';
import { selectText } from '../ui/forms/select-text';
import { TolvanIcon } from '../ui/icon/icon';

const steps: Partial<Record<LicenseType, number>> = {
  [LicenseType.Mexico]: 100,
  [LicenseType.Colombia]: 1000,
};

/** The amount after a click on plus or minus. Minus has no effect when nothing would be left. */
export function nextAmount(entered: string, sign: 1 | -1, licence: LicenseType, whole = false): string {
  const read = amountOf(plainAmount(entered)) ?? 0;
  const amount = whole ? Math.trunc(read) : read;
  const next = amount + sign * (steps[licence] ?? 10);
  // Without rounding, floating-point errors would add decimals.
  return String(Number((next > 0 ? next : amount).toFixed(2)));
}

let fieldCount = 0;

/**
 * A field for an amount, with minus and plus buttons, and buttons for quick amounts below it.
 *
 *     <amount-field label="tImp" [field]="order.amount" [amounts]="method.amountButtons" />
 */
@Component({
  selector: 'amount-field',
  imports: [FieldError, FormField, ParseMoney, TolvanIcon, TranslatePipe],
  template: `
    <label [for]="id">
      {{ label() | translate }} <span class="currency">({{ globalVars.currencyLiteral | translate }})</span>
    </label>
    <div class="counter">
      <button type="button" class="button" [attr.aria-label]="'lessMoney' | translate" (click)="step(-1)">
        <tolvan-icon name="remove" />
      </button>
      <input
        class="amount figures"
        inputmode="decimal"
        autocomplete="off"
        [id]="id"
        [placeholder]="'enterAmount' | translate"
        [formField]="field()"
        (focus)="selectText($event)"
      />
      <button type="button" class="button" [attr.aria-label]="'moreMoney' | translate" (click)="step(1)">
        <tolvan-icon name="add" />
      </button>
    </div>
    <field-error [of]="field()" />
    @if (amounts().length) {
      <div class="quick">
        @for (amount of amounts(); track $index) {
          <button type="button" class="button figures" (click)="select(amount, $index + 1)">
            {{ amount | parseMoney }}
          </button>
        }
      </div>
    }
  `,
  styleUrl: '../cashier/widgets/cs-calculator.css',
})
export class AmountField {
  protected readonly globalVars = inject(GlobalVars);
  protected readonly selectText = selectText;
  protected readonly id = `amount-field-${++fieldCount}`;

  readonly field = input.required<FieldTree<string>>();
  readonly label = input<TextKey>('tImp');
  /** The amounts of the quick buttons. */
  readonly amounts = input<readonly number[]>([]);
  /** Plus and minus remove the decimals, as on the withdrawal pages. */
  readonly whole = input(false, { transform: booleanAttribute });
  /** A click on a quick amount. `buttonIndex` counts from 1. */
  readonly quickAmount = output<{ readonly amount: number; readonly buttonIndex: number }>();

  protected step(sign: 1 | -1): void {
    const { licenseType } = this.globalVars;
    this.field()().value.update((entered) => nextAmount(entered, sign, licenseType, this.whole()));
  }

  protected select(amount: number, buttonIndex: number): void {
    this.field()().value.set(String(amount));
    this.quickAmount.emit({ amount, buttonIndex });
  }
}
