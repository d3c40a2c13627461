import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService } from '../core/cookies.service';
import { decodeText } from '../core/decode-text';

const THREE_DAYS = 259_200_000;

/** The promotion code that a visitor has come with, now or in the last days. */
@Service()
export class PromotionCode {
  readonly #cookies = inject(CookiesService);
  #linkCode: string | undefined;

  /** Keeps the code of a link to another page than a sign-up, as it stands in the address. */
  keep(encodedCode: string): void {
    const code = decodeText(encodedCode);
    this.#linkCode = code;
    this.#cookies.setCookie(CookieNames.TolvanPromotionCode, code, THREE_DAYS, true);
  }

  /** Of several codes the last one counts: those that the page was opened with go before all others. */
  resolve(...pageCodes: readonly (string | undefined)[]): string {
    const stored = this.#cookies.getCookie(CookieNames.TolvanPromotionCode) ?? '';
    const code = [stored, this.#linkCode, ...pageCodes].findLast(Boolean) ?? '';
    if (code !== stored) this.#cookies.setCookie(CookieNames.TolvanPromotionCode, code, THREE_DAYS, true);
    return code;
  }
}
