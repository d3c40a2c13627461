import { Service } from '@angular/core';
import { Authentication } from './authentication';
import { login, logout, nativeAutoLogin, nativeLogin } from './login-operations';

/** Speaks to the operator's login services. */
@Service()
export class AuthenticationService extends Authentication {
  login(loginName: string, password: string, persistCookie = false) {
    return this.send(login(this.form(loginName, password, persistCookie)));
  }

  nativeLogin(loginName: string, password: string) {
    return this.send(nativeLogin(loginName, password));
  }

  nativeAutoLogin(loginName: string, encryptedPassword: string) {
    return this.send(nativeAutoLogin(loginName, encryptedPassword));
  }

  logout() {
    return this.send(logout);
  }
}
