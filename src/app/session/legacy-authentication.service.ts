import { Service } from '@angular/core';
import { map } from 'rxjs';
import { Authentication } from './authentication';
import { legacyLogin, legacyLogout, legacyNativeAutoLogin, legacyNativeLogin } from './login-operations';

/** Publishes no event, so that only the caller handles the failure and no alert is shown. */
const withoutAlert = () => undefined;

/** Logs in and out through the older account endpoints, which the login services replace. */
@Service()
export class LegacyAuthenticationService extends Authentication {
  login(loginName: string, password: string, persistCookie = false) {
    return this.send(legacyLogin(this.form(loginName, password, persistCookie)), this.onLoginError);
  }

  nativeLogin(loginName: string, password: string) {
    return this.send(legacyNativeLogin(loginName, password));
  }

  /** Leaves out `license`, since this endpoint does not report the region of a document to accept. */
  nativeAutoLogin(loginName: string, encryptedPassword: string) {
    return this.send(legacyNativeAutoLogin(loginName, encryptedPassword), withoutAlert).pipe(
      map((reply) => ({ ...reply, license: undefined })),
    );
  }

  logout() {
    return this.endSession(legacyLogout, withoutAlert);
  }
}
