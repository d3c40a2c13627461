import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService } from '../core/cookies.service';
import { decodeText } from '../core/decode-text';

const THREE_DAYS = 259_200_000; // ms

/** The promotion code from a link that the visitor has followed now or in the last three days. */
@Service()
export class PromotionCode {
  readonly #cookies = inject(CookiesService);
  #linkCode: string | undefined;

  /** Stores the URL-encoded code of a link that leads to another page than a sign-up. */
  store(encodedCode: string): void {
    const code = decodeText(encodedCode);
    this.#linkCode = code;
    this.#cookies.setCookie(CookieNames.TolvanPromotionCode, code, THREE_DAYS, true);
  }

  /** Returns and stores the valid code: the last of `pageCodes`, else that of the last link, else the stored one. */
  resolve(...pageCodes: readonly (string | undefined)[]): string {
    const stored = this.#cookies.getCookie(CookieNames.TolvanPromotionCode) ?? '';
    const code = [stored, this.#linkCode, ...pageCodes].findLast(Boolean) ?? '';
    if (code !== stored) this.#cookies.setCookie(CookieNames.TolvanPromotionCode, code, THREE_DAYS, true);
    return code;
  }
}
