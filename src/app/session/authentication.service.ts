/*
 * Sends the operations of the login services through the inherited `send` and turns ISO dates in
 * full login replies into `Date` objects before the caller receives them.
 */
import { Service } from '@angular/core';
import { map } from 'rxjs';
import { Authentication } from './authentication';
import { login, LoginReply, logout, nativeAutoLogin, nativeLogin } from './login-operations';

/** The login services send ISO dates. Dates in the format "/Date(…)" are parsed elsewhere. */
const parseDate = (date: LoginReply['lastLogin']) =>
  typeof date === 'string' && date && !date.startsWith('/Date(') ? new Date(date) : date;

/**
 * Missing or empty dates pass through unchanged, so no invalid `Date` arises from them.
 */
const parseDates = (reply: LoginReply): LoginReply => ({
  ...reply,
  lastLogin: parseDate(reply.lastLogin),
  lastPassword: parseDate(reply.lastPassword),
});

/** Logs in and out through the operator's login services. */
@Service()
export class AuthenticationService extends Authentication {
  login(loginName: string, password: string, persistCookie = false) {
    return this.send(login(this.form(loginName, password, persistCookie)), this.onLoginError).pipe(
      map(parseDates),
    );
  }

  /**
   * This reply carries only the encrypted password, so there are no dates to parse.
   */
  nativeLogin(loginName: string, password: string) {
    return this.send(nativeLogin(loginName, password));
  }

  nativeAutoLogin(loginName: string, encryptedPassword: string) {
    return this.send(nativeAutoLogin(loginName, encryptedPassword)).pipe(map(parseDates));
  }

  logout() {
    // `endSession` counts 401 and 403 as success, so only other failures reach `handleError`.
    return this.endSession(logout, this.handleError);
  }
}
