import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';
import type { Reason, Refusal, Road, Wording } from './refusal';

const roadTexts: Record<Road, readonly string[]> = {
  documents: ['check'],
  profile: ['tInPChange', 'v2_phone'],
  terms: ['Terminos y Condiciones'],
};

/** Tells refusals, and leads to where the customer can put them right. */
@Service()
export class RefusalDialogs {
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);

  /** Puts a server's reason into words for the customer. */
  async explain(reason: Reason, wording: Wording = {}): Promise<Refusal> {
    const { errCode: code, errorParameters = [], errMessage } = reason;
    const { roads, explained, unexplained = 'm_menu_noLater', hidesWords } = wording;
    const words =
      code && (await this.#userService.searchErrorCodeWithParams(code, errorParameters).catch(() => ''));
    const key = words && explained ? explained : unexplained;
    const text = (!explained && words) || (!hidesWords && errMessage) || (this.#texts.instant(key) as string);
    return { code, text, road: code ? roads?.[code] : undefined };
  }

  /** Ends when the dialog is shown. The road is taken once the dialog has gone; a refusal without one is only told. */
  async show({ text, road }: Refusal, ways: Partial<Record<Road, () => void>> = {}): Promise<void> {
    const take = road && ways[road];
    if (!take) return void (await this.#utils.showError(text));
    const [title, cancel] = ['tFail', 'tCancel'].map((key) => this.#texts.instant(key) as string);
    const accept = roadTexts[road].map((key) => this.#texts.instant(key) as string).join(' ');
    await this.#utils.confirm(title, text, cancel, undefined, accept, () => setTimeout(take, 800));
  }
}
