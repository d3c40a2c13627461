import { signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, Observable, of, Subject, switchMap, timer } from 'rxjs';

/** The search begins when the user has stopped typing for this time. */
const typingDelayMs = 500;

/** The state of a search: query and results. `<search-bar>` is its input field. */
export class Search<Result> {
  readonly #terms = new Subject<{ text: string; delayMs: number }>();
  readonly query = signal('');
  /** Undefined until the first results have arrived, and while the query is empty. */
  readonly results = signal<readonly Result[] | undefined>(undefined);

  /** If `find` fails or emits nothing, the previous results stay. */
  constructor(find: (text: string) => Observable<readonly Result[]>) {
    const request = (text: string) =>
      text.trim() ? find(text).pipe(catchError(() => EMPTY)) : of(undefined);
    // `switchMap` drops the results of an earlier query.
    this.#terms
      .pipe(
        switchMap(({ text, delayMs }) => timer(delayMs).pipe(switchMap(() => request(text)))),
        takeUntilDestroyed(),
      )
      .subscribe((results) => this.results.set(results));
  }

  search(text: string, delayMs = typingDelayMs): void {
    this.query.set(text);
    this.#terms.next({ text, delayMs });
  }

  /** Whether the search has ended without results. */
  hasFoundNothing(): boolean {
    return Boolean(this.query().trim()) && this.results()?.length === 0;
  }
}
