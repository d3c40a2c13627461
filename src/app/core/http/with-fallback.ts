import { catchError, connect, firstValueFrom, map, merge, Observable, of, takeUntil, timer } from 'rxjs';

/** How long the rest of a screen waits for a part that would move it later. */
const defaultTimeoutMs = 3000;

/**
 * For what a screen can do without: when the answer fails or takes long, it goes on with `fallback`. A late answer
 * still counts.
 */
export const withFallback =
  <Fallback>(fallback: Fallback, timeoutMs = defaultTimeoutMs) =>
  <Reply>(answer: Observable<Reply>): Observable<Reply | Fallback> =>
    answer.pipe(
      catchError(() => of(fallback)),
      connect((reply) =>
        merge(
          reply,
          timer(timeoutMs).pipe(
            map(() => fallback),
            takeUntil(reply),
          ),
        ),
      ),
    );

/** Resolves when the answer has come, well or not, or takes long. */
export const settled = (answer: Observable<unknown>): Promise<unknown> =>
  firstValueFrom(answer.pipe(withFallback(undefined)), { defaultValue: undefined });
