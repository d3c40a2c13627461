import { Service } from '@angular/core';
import { map } from 'rxjs';
import { Authentication } from './authentication';
import { legacyLogin, legacyLogout, legacyNativeAutoLogin, legacyNativeLogin } from './login-operations';

/** Only the caller hears of the failure: no topic, and so no alert. */
const quietly = () => undefined;

/** Speaks to the account endpoints that the login services are replacing. */
@Service()
export class LegacyAuthenticationService extends Authentication {
  login(loginName: string, password: string, persistCookie = false) {
    return this.send(legacyLogin(this.form(loginName, password, persistCookie)), this.refuseLogin);
  }

  nativeLogin(loginName: string, password: string) {
    return this.send(legacyNativeLogin(loginName, password));
  }

  /** A refusal of this login does not tell for which licence. */
  nativeAutoLogin(loginName: string, encryptedPassword: string) {
    return this.send(legacyNativeAutoLogin(loginName, encryptedPassword), quietly).pipe(
      map((reply) => ({ ...reply, license: undefined })),
    );
  }

  logout() {
    return this.endSession(legacyLogout, quietly);
  }
}
