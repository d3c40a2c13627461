import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { UserService } from '../../frame/user.service';
import { Utils } from '../../frame/utils.service';

/** Tells the customer why the server did not take a change of the account. */
@Service()
export class AccountRefusal {
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);

  /** Some failures come without a code, or with one that has no text. */
  async tell(code?: string | number | null): Promise<void> {
    const text = code
      ? await this.#userService.searchErrorCode(code).catch(() => String(code))
      : this.#texts.instant('m_menu_serverFail');
    await this.#utils.showError(text);
  }
}
