import { Observable, of } from 'rxjs';
import { BaseService, OnError } from '../core/http/base.service';
import type { ServerRequest } from '../core/http/server-request';
import type { LoginForm, LoginReply, NativeCredentials } from './login-operations';

/** Logs customers in and out. Who calls it never knows which of the operator's servers answers. */
export abstract class Authentication extends BaseService {
  abstract login(loginName: string, password: string, persistCookie?: boolean): Observable<LoginReply>;
  /** Fetches what a native shell needs to log in by itself. */
  abstract nativeLogin(loginName: string, password: string): Observable<NativeCredentials>;
  abstract nativeAutoLogin(loginName: string, encryptedPassword: string): Observable<LoginReply>;
  abstract logout(): Observable<unknown>;

  /** A server that answers 401 or 403 has no session any more: the customer is logged out. */
  protected endSession(request: ServerRequest<unknown>, onError: OnError): Observable<unknown> {
    return this.send(request, (failure, reply) =>
      failure.status === 401 || failure.status === 403 ? of(null) : onError(failure, reply),
    );
  }

  /**
   * Nobody is logged in whose session could have ended: 401 refuses what he has typed. Who asks tells him, unless the
   * servers have closed for a while.
   */
  protected readonly refuseLogin: OnError = (failure, reply) => {
    if (failure.status === 401) return of({ status: 'refused' });
    if (failure.status === 403) return of(null);
    return this.handleEnd(failure, reply);
  };

  protected form(loginName: string, password: string, persistCookie: boolean): LoginForm {
    const token = document.querySelector<HTMLInputElement>('[name="__RequestVerificationToken"]');
    return {
      loginName,
      password,
      persistCookie,
      deviceType: this.globalVars.devicePlatform,
      __RequestVerificationToken: token?.value ?? '',
    };
  }
}
