/*
 * Requests the feature flags and stores them in `GlobalVars` as they pass through to the
 * subscriber.
 */
import { inject, Service } from '@angular/core';
import { map, Observable, tap } from 'rxjs';
import { FeatureFlags, featuresFrom } from '../core/features';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { getFeatures } from '../core/operations/account';
import { UserService } from '../core/user.service';

/** Loads the server's feature flags for the current licence. */
@Service()
export class FeatureLoader {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);

  load(): Observable<FeatureFlags> {
    // The licence is read when `load` is called, but the flags are stored only if somebody
    // subscribes. A failure reaches the subscriber and leaves the earlier flags in place.
    return this.#users.send(background(getFeatures(this.#globalVars.licenseType))).pipe(
      map(featuresFrom),
      tap((features) => (this.#globalVars.features = features)),
    );
  }
}
