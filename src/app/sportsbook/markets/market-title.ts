import { inject, Pipe, PipeTransform } from '@angular/core';
import { Texts } from '../../core/texts';

/**
 * Translates the title of a market, row or column: the whole title if it is a known text, otherwise only the words
 * that the application adds to names and numbers.
 */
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
