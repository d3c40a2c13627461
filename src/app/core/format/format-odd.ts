import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';
import { GlobalVars } from '../global-vars';
import { Texts } from '../texts';
import { oddText } from './odds';

/** Formats odds in the format that the customer has chosen. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'formatOdd', pure: false })
export class FormatOdd implements PipeTransform {
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(Texts);

  transform(value: unknown): string {
    const odd = parseFloat(String(value));
    if (!isFinite(odd)) return '-';
    // Zero means that the selection has no fixed odds yet.
    if (odd <= 0) return this.#texts.of('cabgalcf');
    return oddText(odd, this.#globalVars.oddType, this.#globalVars.licence.decimalMark);
  }
}
