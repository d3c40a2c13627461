import { Service } from '@angular/core';
import { map } from 'rxjs';
import { Authentication } from './authentication';
import { login, LoginReply, logout, nativeAutoLogin, nativeLogin } from './login-operations';

/** These servers write dates as ISO texts. */
const dateOf = (date: LoginReply['lastLogin']) =>
  typeof date === 'string' && date && !date.startsWith('/Date(') ? new Date(date) : date;

const withDates = (reply: LoginReply): LoginReply => ({
  ...reply,
  lastLogin: dateOf(reply.lastLogin),
  lastPassword: dateOf(reply.lastPassword),
});

/** Speaks to the operator's login services. */
@Service()
export class AuthenticationService extends Authentication {
  login(loginName: string, password: string, persistCookie = false) {
    return this.send(login(this.form(loginName, password, persistCookie)), this.refuseLogin).pipe(
      map(withDates),
    );
  }

  nativeLogin(loginName: string, password: string) {
    return this.send(nativeLogin(loginName, password));
  }

  nativeAutoLogin(loginName: string, encryptedPassword: string) {
    return this.send(nativeAutoLogin(loginName, encryptedPassword)).pipe(map(withDates));
  }

  logout() {
    return this.endSession(logout, this.handleError);
  }
}
