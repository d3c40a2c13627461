import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Utils } from '../frame/utils.service';
import type { Refusal, Road } from './refusal';

const roadTexts: Record<Road, readonly string[]> = {
  documents: ['check'],
  profile: ['tInPChange', 'v2_phone'],
  terms: ['Terminos y Condiciones'],
};

/** Tells refusals, and leads to where the customer can put them right. */
@Service()
export class RefusalDialogs {
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);

  /** Ends when the dialog is shown. The road is taken once the dialog has gone; a refusal without one is only told. */
  async show({ text, road }: Refusal, ways: Partial<Record<Road, () => void>> = {}): Promise<void> {
    const take = road && ways[road];
    if (!take) return void (await this.#utils.showError(text));
    const [title, cancel] = ['tFail', 'tCancel'].map((key) => this.#texts.instant(key) as string);
    const accept = roadTexts[road].map((key) => this.#texts.instant(key) as string).join(' ');
    await this.#utils.confirm(title, text, cancel, undefined, accept, () => setTimeout(take, 800));
  }
}
