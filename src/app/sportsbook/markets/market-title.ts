import { inject, Pipe, PipeTransform } from '@angular/core';
import { Texts } from '../../core/texts';

/** Says the title of a market, its rows or columns: a text as a whole, or the words that the application adds. */
@Pipe({ name: 'marketTitle', pure: false })
export class MarketTitle implements PipeTransform {
  readonly #texts = inject(Texts);

  transform(title?: string): string {
    if (!title) return '';
    const whole = this.#texts.ofAny(title);
    if (whole !== title) return whole;
    return title.replace(/\p{L}+(?= \d)|Alternativo$/gu, (word) => this.#texts.ofAny(word));
  }
}
