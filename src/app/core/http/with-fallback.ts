import { catchError, connect, firstValueFrom, map, merge, Observable, of, takeUntil, timer } from 'rxjs';

/** For how long a screen waits for data that would otherwise move its content when it arrives. */
const defaultTimeoutMs = 3000;

/**
 * For data that a screen can do without: emits `fallback` if the request fails or takes longer than `timeoutMs`. A late
 * reply is still emitted after the fallback.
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

/** Resolves when the request has succeeded, failed or timed out. */
export const settled = (answer: Observable<unknown>, timeoutMs?: number): Promise<unknown> =>
  firstValueFrom(answer.pipe(withFallback(undefined, timeoutMs)), { defaultValue: undefined });
