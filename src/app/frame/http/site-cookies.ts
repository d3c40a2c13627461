import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { GlobalVars } from '../global-vars';

/** Servers on other origins get the site's cookies where the boot configuration asks for that. */
export const sendSiteCookies: HttpInterceptorFn = (request, next) =>
  next(
    inject(GlobalVars).XMLHttpRequest_WITHCREDENTIALS ? request.clone({ withCredentials: true }) : request,
  );
