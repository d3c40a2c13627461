import { inject, Service } from '@angular/core';
import { map, Observable, tap } from 'rxjs';
import { FeatureFlags, featuresFrom } from '../frame/features';
import { GlobalVars } from '../frame/global-vars';
import { unasked } from '../frame/http/server-request';
import { getFeatures } from '../frame/operations/account';
import { UserService } from '../frame/user.service';

/** Puts the server's feature flags for the present licence in the place of the old ones. */
@Service()
export class FeatureLoader {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);

  load(): Observable<FeatureFlags> {
    return this.#users.send(unasked(getFeatures(this.#globalVars.licenseType))).pipe(
      map(featuresFrom),
      tap((features) => (this.#globalVars.features = features)),
    );
  }
}
