import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import type { Authentication } from './authentication';
import { AuthenticationService } from './authentication.service';
import { LegacyAuthenticationService } from './legacy-authentication.service';

/** Tells which way to log in and out the server's flags name at this moment. */
@Service()
export class LoginServices {
  readonly #globalVars = inject(GlobalVars);
  readonly #present = inject(AuthenticationService);
  readonly #legacy = inject(LegacyAuthenticationService);

  get current(): Authentication {
    return this.#globalVars.features.NewLoginServices ? this.#present : this.#legacy;
  }
}
