import { signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, Observable, of, Subject, switchMap, timer } from 'rxjs';

/** So long the customer has stopped typing before the search begins. */
const pause = 500;

/** What a customer looks for, and what has been found. A page that holds one shows it with `<search-bar>`. */
export class Search<Result> {
  readonly #terms = new Subject<{ text: string; after: number }>();
  readonly query = signal('');
  /** Nothing until the first answer since the field was empty. */
  readonly results = signal<readonly Result[] | undefined>(undefined);

  /** Where `find` fails, or has nothing to say, the results stay. */
  constructor(find: (text: string) => Observable<readonly Result[]>) {
    const answer = (text: string) => (text.trim() ? find(text).pipe(catchError(() => EMPTY)) : of(undefined));
    // The answer to an older text never takes the place of a newer one.
    this.#terms
      .pipe(
        switchMap(({ text, after }) => timer(after).pipe(switchMap(() => answer(text)))),
        takeUntilDestroyed(),
      )
      .subscribe((results) => this.results.set(results));
  }

  look(text: string, after = pause): void {
    this.query.set(text);
    this.#terms.next({ text, after });
  }

  /** Whether there was an answer, and nothing in it. */
  hasFoundNothing(): boolean {
    return Boolean(this.query().trim()) && this.results()?.length === 0;
  }
}
