/*
 * Shows an amount as it was passed in, beside a currency sign whose side depends on the licence.
 * Whether the sign is bold depends on the type, on that side and on the sign itself.
 */
import { Component, computed, inject, input } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';

export enum StyleMoneyType {
  freeBet = 0,
  keyboard = 1,
}

/** An unformatted amount with a small or bold currency sign. */
@Component({
  selector: 'tolvan-style-money',
  template: `<span>
    @if (!signFirst()) {
      <ng-container>{{ amount() }}</ng-container>
    }
    @if (boldSign()) {
      <b>{{ sign() }}</b>
    } @else {
      <sub>{{ sign() }}</sub>
    }
    @if (signFirst()) {
      <ng-container>{{ amount() }}</ng-container>
    }
  </span>`,
})
export class TolvanStyleMoney {
  readonly #globalVars = inject(GlobalVars);
  readonly amount = input<number | string>();
  readonly type = input<StyleMoneyType>(StyleMoneyType.freeBet);

  protected readonly sign = computed(() => this.#globalVars.currencySymbol);
  protected readonly signFirst = computed(() => this.#globalVars.licenseType === LicenseType.Mexico);
  /**
   * The keyboard type alone is not enough: a `$` after the amount stays in `<sub>`, while `€` or a
   * leading sign becomes `<b>`.
   */
  protected readonly boldSign = computed(
    () => this.type() === StyleMoneyType.keyboard && (this.signFirst() || this.sign() === '€'),
  );
}
