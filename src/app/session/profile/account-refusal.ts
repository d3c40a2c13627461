import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Events } from '../../frame/events';
import type { StatusReply } from '../../frame/operations/replies';
import { UserService } from '../../frame/user.service';
import { Utils } from '../../frame/utils.service';

type Refusal = Partial<StatusReply> & { sessionOut?: boolean };

/** Tells the customer why the server did not do what the account's pages asked of it. */
@Service()
export class AccountRefusal {
  readonly #events = inject(Events);
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);

  /** Some refusals come without a code, or with one that has no text; without an answer there is nothing. */
  async tell(reply?: Refusal | null): Promise<void> {
    if (reply?.sessionOut) return this.#events.publish('user:sessionTimeout');
    const code = reply?.errCode || reply?.errMessage;
    const text = code
      ? await this.#userService.searchErrorCode(code).catch(() => String(code))
      : this.#texts.instant('m_menu_serverFail');
    await this.#utils.showError(text);
  }
}
