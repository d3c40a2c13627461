import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';
import { GlobalVars } from '../global-vars';
import { amountOf, fullMoneyText, moneyText, stakeText, withCurrencySymbol } from './money';

/** `positive` shows "N/A" for zero and negative amounts, `any` shows every amount, `full` is for large amounts. */
type MoneyForm = 'positive' | 'any' | 'full';

/** Formats an amount for the current licence. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'parseMoney', pure: false })
export class ParseMoney implements PipeTransform {
  readonly #globalVars = inject(GlobalVars);

  transform(value: unknown, form: MoneyForm = 'positive'): string {
    const amount = amountOf(value);
    if (amount === undefined) return '';
    if (form === 'full') return fullMoneyText(amount, this.#globalVars.licence);
    if (form === 'positive' && amount <= 0) return 'N/A';
    return moneyText(amount, this.#globalVars.licence);
  }
}

/** Formats a stake or possible winnings. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'parseStakeMoney', pure: false })
export class ParseStakeMoney implements PipeTransform {
  readonly #globalVars = inject(GlobalVars);

  transform(value: unknown): string {
    const amount = amountOf(value);
    if (amount === undefined) return '';
    if (amount <= 0) return 'N/A';
    const { licence } = this.#globalVars;
    return withCurrencySymbol(stakeText(amount, licence), licence);
  }
}
