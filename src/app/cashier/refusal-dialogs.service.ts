import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { Questions } from '../frame/questions';
import type { TextKey } from '../frame/text-key';
import { UserService } from '../frame/user.service';
import { openApart } from '../platform/open-apart';
import { termsOfWithdrawals } from '../frame/site-addresses';
import type { Reason, Refusal, Road, Wording } from './refusal';

const roadTexts: Record<Road, readonly TextKey[]> = {
  documents: ['check'],
  profile: ['tInPChange', 'v2_phone'],
  terms: ['Terminos y Condiciones'],
};

/** Tells refusals, and leads to where the customer can put them right. */
@Service()
export class RefusalDialogs {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #questions = inject(Questions);

  /** Puts a server's reason into words for the customer. */
  async explain(reason: Reason, wording: Wording = {}): Promise<Refusal> {
    const { errCode: code, errorParameters = [], errMessage, netAmount } = reason;
    const { roads, explained, unexplained = 'm_menu_noLater', hidesWords, byProvider } = wording;
    const isTold = byProvider && errMessage;
    const words =
      code && !isTold && (await this.#users.searchErrorCodeWithParams(code, errorParameters).catch(() => ''));
    const key = words && explained ? explained : unexplained;
    const text = (!explained && words) || (!hidesWords && errMessage) || this.#questions.text(key);
    return { code, text, netAmount, road: code ? roads?.[code] : undefined };
  }

  /**
   * Ends when the customer has read it. A refusal without a road is only told. Answers whether he has taken the road.
   */
  async show({ text, road }: Refusal, ways: Partial<Record<Road, () => void>> = {}): Promise<boolean> {
    const take = road && { terms: this.#showTerms, ...ways }[road];
    const isTaken = await this.#questions.ask({
      header: take ? 'tFail' : 'Error',
      message: text,
      ok: take && roadTexts[road],
      cancel: take && 'tCancel',
    });
    if (take && isTaken) take();
    return !!take && isTaken;
  }

  readonly #showTerms = () => openApart(termsOfWithdrawals(this.#globalVars.licenseType));
}
