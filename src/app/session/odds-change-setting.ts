import { inject, Service } from '@angular/core';
import { EMPTY, noop, Observable } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { getCustomizations } from '../core/operations/account';
import { UserService } from '../core/user.service';

/** The customer's setting for accepting changed odds without a prompt. The server stores the setting. */
@Service()
export class OddsChangeSetting {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);

  load(): void {
    const { user } = this.#globalVars;
    this.#users.send(background(getCustomizations())).subscribe({
      next: (reply) => {
        // Another customer may have logged in meanwhile.
        if (this.#globalVars.user === user && reply?.success && reply.customizations)
          this.#globalVars.getCuotaAccept(reply.customizations);
      },
      error: noop,
    });
  }

  /** Applies the choice at once. The observable emits when the server has stored the choice, and never for visitors. */
  change(choice: string): Observable<unknown> {
    this.#globalVars.setCuotaAccept(choice);
    const { logged, customization } = this.#globalVars.user;
    return logged ? this.#users.updateCustomizations(customization) : EMPTY;
  }
}
