import { inject, Service } from '@angular/core';
import { EMPTY, noop, Observable } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { getCustomizations } from '../core/operations/account';
import { UserService } from '../core/user.service';

/** Which odds changes the customer accepts, as the server keeps it from visit to visit. */
@Service()
export class CustomerChoices {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);

  load(): void {
    const { user } = this.#globalVars;
    this.#users.send(background(getCustomizations())).subscribe({
      next: (reply) => {
        // Somebody else may have logged in by now.
        if (this.#globalVars.user === user && reply?.success && reply.customizations)
          this.#globalVars.getCuotaAccept(reply.customizations);
      },
      error: noop,
    });
  }

  /** The choice holds at once. Tells when the server has it as well, where there is a customer to keep it for. */
  change(choice: string): Observable<unknown> {
    this.#globalVars.setCuotaAccept(choice);
    const { logged, customization } = this.#globalVars.user;
    return logged ? this.#users.updateCustomizations(customization) : EMPTY;
  }
}
