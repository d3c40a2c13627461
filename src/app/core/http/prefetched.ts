import { HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { from, of, switchMap } from 'rxjs';
import { pageScripts } from '../page-scripts';

/** Uses the replies that the hosting page has prefetched, each once. If a prefetch has failed, the request is sent. */
export const usePrefetched: HttpInterceptorFn = (request, next) => {
  const address = request.urlWithParams;
  const prefetched = request.method === 'GET' && pageScripts.prefetched?.get(address);
  if (!prefetched) return next(request);
  pageScripts.prefetched!.delete(address);
  return from(prefetched).pipe(
    switchMap((body) => (body === undefined ? next(request) : of(new HttpResponse({ body, url: address })))),
  );
};
