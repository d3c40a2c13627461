import { Observable, of } from 'rxjs';
import { BaseService, OnError } from '../core/http/base.service';
import type { ServerRequest } from '../core/http/server-request';
import type { LoginForm, LoginReply, NativeCredentials } from './login-operations';

/** Logs customers in and out. The two implementations use different servers of the operator. */
export abstract class Authentication extends BaseService {
  abstract login(loginName: string, password: string, persistCookie?: boolean): Observable<LoginReply>;
  /** Loads the encrypted password with which a native shell can log in automatically. */
  abstract nativeLogin(loginName: string, password: string): Observable<NativeCredentials>;
  abstract nativeAutoLogin(loginName: string, encryptedPassword: string): Observable<LoginReply>;
  abstract logout(): Observable<unknown>;

  /** 401 and 403 mean that the session has already ended, so the logout has succeeded. */
  protected endSession(request: ServerRequest<unknown>, onError: OnError): Observable<unknown> {
    return this.send(request, (failure, reply) =>
      failure.status === 401 || failure.status === 403 ? of(null) : onError(failure, reply),
    );
  }

  /**
   * At a login, 401 means wrong credentials, not the end of a session. The caller shows the message, except when the
   * servers are closed for maintenance.
   */
  protected readonly onLoginError: OnError = (failure, reply) => {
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
