import { catchError, connect, firstValueFrom, map, merge, Observable, of, takeUntil, timer } from 'rxjs';

/** How long the rest of a screen waits for a part that would move it later. */
const patience = 3000;

/**
 * For what a screen can do without: when the answer fails or takes long, it goes on with `instead`. A late answer
 * still counts.
 */
export const atBest =
  <Instead>(instead: Instead, longest = patience) =>
  <Reply>(answer: Observable<Reply>): Observable<Reply | Instead> =>
    answer.pipe(
      catchError(() => of(instead)),
      connect((reply) =>
        merge(
          reply,
          timer(longest).pipe(
            map(() => instead),
            takeUntil(reply),
          ),
        ),
      ),
    );

/** Resolves when the answer has come, well or not, or takes long. */
export const settled = (answer: Observable<unknown>): Promise<unknown> =>
  firstValueFrom(answer.pipe(atBest(undefined)), { defaultValue: undefined });
