import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { Events } from '../frame/events';
import { Operation, requestOf, unasked } from '../frame/http/server-request';
import { flag } from '../frame/read';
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
    let hasEnded = false;
    // Without a session the server says no to everything: that is no answer to what was asked, however it is read.
    const watched: Operation<Reply> = (state) => {
      const { read = (sent: unknown) => sent as Reply, ...request } = requestOf(operation, state);
      const watch = (sent: unknown) => {
        hasEnded = flag((Object(sent) as { sessionOut?: unknown }).sessionOut) === true;
        return read(sent);
      };
      return { ...request, read: watch };
    };
    const reply = await firstValueFrom(this.#users.send(unasked(watched))).catch(() => undefined);
    if (hasEnded) this.#events.publish('user:sessionTimeout');
    else if (reply === undefined) void this.#utils.showError(this.#texts.instant(failure));
    return hasEnded ? undefined : reply;
  }
}
