import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { TextKey } from './text-key';

/** Returns texts in the customer's language. */
@Service()
export class Texts {
  readonly #translate = inject(TranslateService);

  of(key: TextKey): string {
    return this.ofAny(key);
  }

  /** For keys that are only known at run time, such as those of a server. Unknown keys are returned unchanged. */
  ofAny(key: string): string {
    return this.#translate.instant(key) as string;
  }
}
