/*
 * Picks between two implementations of `Authentication` each time `current` is read, so a change
 * of the flags takes effect at the next read, but not for a service already obtained.
 */
import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import type { Authentication } from './authentication';
import { AuthenticationService } from './authentication.service';
import { LegacyAuthenticationService } from './legacy-authentication.service';

/** Chooses the login servers by the current feature flags. */
@Service()
export class LoginServices {
  readonly #globalVars = inject(GlobalVars);
  readonly #authentication = inject(AuthenticationService);
  readonly #legacy = inject(LegacyAuthenticationService);

  /**
   * A missing flag selects the older endpoints.
   */
  get current(): Authentication {
    return this.#globalVars.features.NewLoginServices ? this.#authentication : this.#legacy;
  }
}
