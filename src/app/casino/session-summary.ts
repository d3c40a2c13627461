import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ParseMoney } from '../frame/format/parse-money';
import type { SlotSessionLimits } from './session-operations';

/** What a customer reads when a game session ends. */
@Service()
export class SessionSummary {
  readonly #texts = inject(TranslateService);
  readonly #money = inject(ParseMoney);

  get title(): string {
    return this.#texts.instant('SessionSummary') as string;
  }

  message({ BetsValue, WinsValue }: Pick<SlotSessionLimits, 'BetsValue' | 'WinsValue'>): string {
    return this.#line('hPay', BetsValue) + this.#line('prizes', WinsValue);
  }

  #line(key: string, amount: number): string {
    return `${this.#texts.instant(key)}: ${this.#money.transform(amount, 'any')}<br>`;
  }
}
