import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { TextKey } from './text-key';

/** Says a text in the customer's language. */
@Service()
export class Texts {
  readonly #translate = inject(TranslateService);

  of(key: TextKey): string {
    return this.ofAny(key);
  }

  /** Of a key that is only known at run time, such as a server's. What no table knows is said as it stands. */
  ofAny(key: string): string {
    return this.#translate.instant(key) as string;
  }
}
