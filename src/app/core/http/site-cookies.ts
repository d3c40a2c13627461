import type { HttpInterceptorFn } from '@angular/common/http';
import { bootConfiguration } from '../globals';

/** Sends cookies to servers on other origins, too, if `XMLHttpRequest_WITHCREDENTIALS` is set. */
export const sendSiteCookies: HttpInterceptorFn = (request, next) =>
  next(
    bootConfiguration().XMLHttpRequest_WITHCREDENTIALS === true
      ? request.clone({ withCredentials: true })
      : request,
  );
