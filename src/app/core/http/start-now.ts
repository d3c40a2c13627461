import { AsyncSubject, catchError, EMPTY, endWith, ignoreElements, Observable } from 'rxjs';

/**
 * Subscribes to the work at once. The returned observable emits once when the work has ended, with or without an error,
 * also to later subscribers.
 */
export function startNow(work: Observable<unknown>): Observable<void> {
  const ended = new AsyncSubject<void>();
  work
    .pipe(
      ignoreElements(),
      catchError(() => EMPTY),
      endWith(undefined),
    )
    .subscribe(ended);
  return ended;
}
