/*
 * Builds the title and body of the summary from translated labels and formatted amounts. The body
 * is markup, one line for stakes and one for winnings, each ended by a break tag.
 */
import { inject, Service } from '@angular/core';
import { ParseMoney } from '../core/format/parse-money';
import type { TextKey } from '../core/text-key';
import { Texts } from '../core/texts';
import type { SlotSessionLimits } from './session-operations';

/** The text of the summary at the end of a game session. */
@Service()
export class SessionSummary {
  readonly #texts = inject(Texts);
  readonly #money = inject(ParseMoney);

  get title(): string {
    return this.#texts.of('SessionSummary');
  }

  /**
   * The session balance is not part of the text, so callers need to supply only these two figures.
   */
  message({ BetsValue, WinsValue }: Pick<SlotSessionLimits, 'BetsValue' | 'WinsValue'>): string {
    return this.#line('hPay', BetsValue) + this.#line('prizes', WinsValue);
  }

  #line(key: TextKey, amount: number): string {
    return `${this.#texts.of(key)}: ${this.#money.transform(amount, 'any')}<br>`;
  }
}
