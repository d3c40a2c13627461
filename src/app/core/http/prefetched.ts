import { HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { from, of, switchMap } from 'rxjs';
import { pageScripts } from '../page-scripts';

/** Takes what the hosting page has asked for ahead, once; where nothing came of it the application asks itself. */
export const usePrefetched: HttpInterceptorFn = (request, next) => {
  const address = request.urlWithParams;
  const asked = request.method === 'GET' && pageScripts.prefetched?.get(address);
  if (!asked) return next(request);
  pageScripts.prefetched!.delete(address);
  return from(asked).pipe(
    switchMap((body) => (body === undefined ? next(request) : of(new HttpResponse({ body, url: address })))),
  );
};
