import type { HttpInterceptorFn } from '@angular/common/http';
import { bootConfiguration } from '../globals';

/** Servers on other origins get the site's cookies where the boot configuration asks for that. */
export const sendSiteCookies: HttpInterceptorFn = (request, next) =>
  next(
    bootConfiguration().XMLHttpRequest_WITHCREDENTIALS === true
      ? request.clone({ withCredentials: true })
      : request,
  );
