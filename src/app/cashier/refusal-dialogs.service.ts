import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { GlobalVars } from '../frame/global-vars';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';
import { termsOfWithdrawals } from '../pages/site-addresses';
import type { Reason, Refusal, Road, Wording } from './refusal';

const roadTexts: Record<Road, readonly string[]> = {
  documents: ['check'],
  profile: ['tInPChange', 'v2_phone'],
  terms: ['Terminos y Condiciones'],
};

/** Tells refusals, and leads to where the customer can put them right. */
@Service()
export class RefusalDialogs {
  readonly #globalVars = inject(GlobalVars);
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);

  /** Puts a server's reason into words for the customer. */
  async explain(reason: Reason, wording: Wording = {}): Promise<Refusal> {
    const { errCode: code, errorParameters = [], errMessage, netAmount } = reason;
    const { roads, explained, unexplained = 'm_menu_noLater', hidesWords, byProvider } = wording;
    const isTold = byProvider && errMessage;
    const words =
      code &&
      !isTold &&
      (await this.#userService.searchErrorCodeWithParams(code, errorParameters).catch(() => ''));
    const key = words && explained ? explained : unexplained;
    const text = (!explained && words) || (!hidesWords && errMessage) || (this.#texts.instant(key) as string);
    return { code, text, netAmount, road: code ? roads?.[code] : undefined };
  }

  /**
   * Ends when the dialog is shown. The road is taken once the dialog has gone; a refusal without one is only told.
   * `otherwise` follows when the customer does not take the road.
   */
  async show(
    { text, road }: Refusal,
    ways: Partial<Record<Road, () => void>> = {},
    otherwise?: () => void,
  ): Promise<void> {
    const take = road && { terms: this.#showTerms, ...ways }[road];
    if (!take) return void (await this.#utils.showError(text, otherwise));
    const [title, cancel] = ['tFail', 'tCancel'].map((key) => this.#texts.instant(key) as string);
    const accept = roadTexts[road].map((key) => this.#texts.instant(key) as string).join(' ');
    await this.#utils.confirm(title, text, cancel, otherwise, accept, () => setTimeout(take, 800));
  }

  readonly #showTerms = () =>
    void window.open(termsOfWithdrawals(this.#globalVars.licenseType), '_blank', 'noopener');
}
