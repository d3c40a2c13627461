import { AsyncSubject, catchError, EMPTY, endWith, ignoreElements, Observable } from 'rxjs';

/**
 * Subscribes to `source` at once. The returned observable emits once when `source` has completed or failed, also for
 * later subscribers.
 */
export function startNow(source: Observable<unknown>): Observable<void> {
  const ended = new AsyncSubject<void>();
  source
    .pipe(
      ignoreElements(),
      catchError(() => EMPTY),
      endWith(undefined),
    )
    .subscribe(ended);
  return ended;
}
