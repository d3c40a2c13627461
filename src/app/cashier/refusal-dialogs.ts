import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import type { TextKey } from '../core/text-key';
import { UserService } from '../core/user.service';
import { openInNewWindow } from '../platform/open-in-new-window';
import { termsOfWithdrawals } from '../core/site-addresses';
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
  readonly #prompts = inject(Prompts);

  /** Puts a server's reason into words for the customer. */
  async explain(reason: Reason, wording: Wording = {}): Promise<Refusal> {
    const { errCode: code, errorParameters = [], errMessage, netAmount } = reason;
    const { roads, explained, unexplained = 'm_menu_noLater', hidesWords, byProvider } = wording;
    const isTold = byProvider && errMessage;
    const words =
      code && !isTold && (await this.#users.searchErrorCodeWithParams(code, errorParameters).catch(() => ''));
    const key = words && explained ? explained : unexplained;
    const text = (!explained && words) || (!hidesWords && errMessage) || this.#prompts.text(key);
    return { code, text, netAmount, road: code ? roads?.[code] : undefined };
  }

  /**
   * Ends when the customer has read it. A refusal without a road is only told. Answers whether he has taken the road.
   */
  async show({ text, road }: Refusal, ways: Partial<Record<Road, () => void>> = {}): Promise<boolean> {
    const take = road && { terms: this.#showTerms, ...ways }[road];
    const isTaken = await this.#prompts.confirm({
      header: take ? 'tFail' : 'Error',
      message: text,
      ok: take && roadTexts[road],
      cancel: take && 'tCancel',
    });
    if (take && isTaken) take();
    return !!take && isTaken;
  }

  readonly #showTerms = () => openInNewWindow(termsOfWithdrawals(this.#globalVars.licenseType));
}
