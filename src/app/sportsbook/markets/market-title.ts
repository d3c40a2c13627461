import { inject, Pipe, PipeTransform } from '@angular/core';
import { Texts } from '../../frame/texts';

/** Says the title of a row or a column, such as "Sin Goles" or "Más 2.5": a text, or words before numbers. */
@Pipe({ name: 'marketTitle', pure: false })
export class MarketTitle implements PipeTransform {
  readonly #texts = inject(Texts);

  transform(title: string): string {
    if (!title) return '';
    const whole = this.#texts.ofAny(title);
    if (whole !== title) return whole;
    return title.replace(/\p{L}+(?= \d)/gu, (word) => this.#texts.ofAny(word));
  }
}
