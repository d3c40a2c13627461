import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';
import { GlobalVars } from '../global-vars';
import { amountOf, fullMoneyText, moneyText, stakeText, withSign } from './money';

/**
 * Writes an amount the way of the licence. The mode, first in the list of options, is 0 for amounts that must
 * be positive ("N/A" otherwise), 1 for any amount and 4 for the full form.
 */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'parseMoney', pure: false })
export class ParseMoney implements PipeTransform {
  readonly #globalVars = inject(GlobalVars);

  transform(value: unknown, options: readonly (number | string)[] = []): string {
    const amount = amountOf(value);
    if (amount === undefined) return '';
    const mode = Number(options[0] ?? 0);
    if (mode === 4) return fullMoneyText(amount, this.#globalVars.licence);
    if (mode === 0 && amount <= 0) return 'N/A';
    return moneyText(amount, this.#globalVars.licence);
  }
}

/** Writes a stake or what it can win; with 1, first in the list of options, together with the currency sign. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'parseStakeMoney', pure: false })
export class ParseStakeMoney implements PipeTransform {
  readonly #globalVars = inject(GlobalVars);

  transform(value: unknown, options: readonly (number | string)[] = []): string {
    const amount = amountOf(value);
    if (amount === undefined) return '';
    if (amount <= 0) return 'N/A';
    const { licence } = this.#globalVars;
    const text = stakeText(amount, licence);
    return Number(options[0]) === 1 ? withSign(text, licence) : text;
  }
}
