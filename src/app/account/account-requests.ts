import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { Events } from '../frame/events';
import { Operation, unasked } from '../frame/http/server-request';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';

/** Sends the forms of the customer's own pages. These stay as they are when that fails, with all that was typed. */
@Service()
export class AccountRequests {
  readonly #events = inject(Events);
  readonly #texts = inject(TranslateService);
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);

  /**
   * The server's answer, null for an empty one. Without an answer, or without a session, there is nothing, and the
   * customer has been told.
   */
  async ask<Reply>(operation: Operation<Reply>, failure = 'm_menu_serverFail'): Promise<Reply | undefined> {
    const request = this.#users.send(unasked(operation));
    const reply = await firstValueFrom(request).catch(() => undefined);
    const { sessionOut } = Object(reply) as { sessionOut?: boolean };
    if (sessionOut) this.#events.publish('user:sessionTimeout');
    else if (reply === undefined) void this.#utils.showError(this.#texts.instant(failure));
    return sessionOut ? undefined : reply;
  }
}
