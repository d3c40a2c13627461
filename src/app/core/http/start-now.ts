import { AsyncSubject, catchError, EMPTY, endWith, ignoreElements, Observable } from 'rxjs';

/**
 * Starts the work without waiting for a listener. What comes back tells once that it has ended, well or not, to
 * whoever listens and however late.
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
