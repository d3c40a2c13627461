import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import type { TextKey } from '../core/text-key';
import { UserService } from '../core/user.service';
import { openInNewWindow } from '../platform/open-in-new-window';
import { withdrawalTermsOf } from '../core/site-addresses';
import type { Reason, Refusal, RefusalAction, RefusalOptions } from './refusal';

const actionTexts: Record<RefusalAction, readonly TextKey[]> = {
  documents: ['check'],
  profile: ['tInPChange', 'v2_phone'],
  terms: ['Terminos y Condiciones'],
};

/** Explains refusals, and offers the action with which the customer can solve the problem. */
@Service()
export class RefusalDialogs {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);

  /** Finds the text and the action for a server's reason. */
  async explain(reason: Reason, options: RefusalOptions = {}): Promise<Refusal> {
    const { errCode: code, errorParameters = [], errMessage, netAmount } = reason;
    const { actions, knownCodeText, fallbackText = 'm_menu_noLater', hidesServerText, byProvider } = options;
    const hasProviderText = byProvider && errMessage;
    const codeText =
      code &&
      !hasProviderText &&
      (await this.#users.searchErrorCodeWithParams(code, errorParameters).catch(() => ''));
    const key = codeText && knownCodeText ? knownCodeText : fallbackText;
    const text = (!knownCodeText && codeText) || (!hidesServerText && errMessage) || this.#prompts.text(key);
    return { code, text, netAmount, action: code ? actions?.[code] : undefined };
  }

  /**
   * Shows a refusal until the customer closes it. Resolves to true when the customer has chosen its action. `handlers`
   * open the pages for the actions; an action without a handler isn't offered.
   */
  async show(refusal: Refusal, handlers: Partial<Record<RefusalAction, () => void>> = {}): Promise<boolean> {
    const action = refusal.action;
    const runAction = action && { terms: this.#showTerms, ...handlers }[action];
    const opensWindow = action === 'terms';
    const isConfirmed = await this.#prompts.confirm({
      header: runAction ? 'tFail' : 'Error',
      messageText: refusal.text,
      ok: runAction && actionTexts[action],
      cancel: runAction && 'tCancel',
      onConfirm: opensWindow ? runAction : undefined,
    });
    if (isConfirmed && !opensWindow) runAction?.();
    return !!runAction && isConfirmed;
  }

  readonly #showTerms = () => openInNewWindow(withdrawalTermsOf(this.#globalVars.licenseType));
}
