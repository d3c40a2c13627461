import { computed, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { FieldTree, SchemaPath, validate } from '@angular/forms/signals';
import {
  catchError,
  debounceTime,
  EMPTY,
  filter,
  firstValueFrom,
  Observable,
  of,
  switchMap,
  tap,
  timeout,
} from 'rxjs';

/** A value is sent when the user has stopped typing for this time. */
const typingDelayMs = 300;
/** After this time a value counts as valid. The server validates all values again at the sign-up. */
const timeoutMs = 5_000;

/** The kind of error, which reports of the form contain. */
const REFUSED = 'validUnique';

/** The error message (a text key), and the request that validates a value. */
export type ServerRule = readonly [message: string, isRefused: (value: string) => Observable<boolean>];

/**
 * Validates form values on the server, once they fulfil the other rules of the form. Each value is sent only once.
 * (The framework's `validateAsync` would increase the size of the first load.)
 *
 *     readonly #validation = new ServerValidation({ email: ['error_checkMail', (email) => …] });
 *     readonly form = form(model, (path) => this.#validation.applyTo(path));
 *
 *     constructor() {
 *       this.#validation.watch(this.form);
 *     }
 */
export class ServerValidation<Name extends string> {
  readonly #rules: [Name, ServerRule][];
  /** Whether the server has refused a value. The key is the name of the field and the value. */
  readonly #results = signal<Readonly<Record<string, boolean>>>({});
  /** The value of each field that still has to be validated, or an empty text. The key is the name of the field. */
  readonly #unchecked = signal<Readonly<Record<string, () => string>>>({});

  readonly pending = computed(() => Object.keys(this.#unchecked()).some((name) => this.isPending(name)));
  readonly #pendingChanges = toObservable(this.pending);

  constructor(rules: Readonly<Record<Name, ServerRule>>) {
    this.#rules = Object.entries(rules) as [Name, ServerRule][];
  }

  applyTo(path: Readonly<Record<Name, SchemaPath<string>>>): void {
    for (const [name, [message]] of this.#rules)
      validate(path[name], ({ value }) =>
        this.#results()[`${name} ${value()}`] ? { kind: REFUSED, message } : undefined,
      );
  }

  watch(form: Readonly<Record<Name, FieldTree<string>>>): void {
    for (const [name, [, isRefused]] of this.#rules) {
      const uncheckedValue = computed(() => this.#uncheckedValue(name, form[name]));
      this.#unchecked.update((others) => ({ ...others, [name]: uncheckedValue }));
      const check = (value: string) =>
        isRefused(value).pipe(
          timeout(timeoutMs),
          catchError(() => of(false)),
          tap((refused) => this.#results.update((all) => ({ ...all, [`${name} ${value}`]: refused }))),
        );
      toObservable(uncheckedValue)
        .pipe(
          debounceTime(typingDelayMs),
          switchMap((value) => (value ? check(value) : EMPTY)),
        )
        .subscribe();
    }
  }

  isPending(name: string): boolean {
    return !!this.#unchecked()[name]?.();
  }

  async whenDone(): Promise<void> {
    await firstValueFrom(this.#pendingChanges.pipe(filter((pending) => !pending)));
  }

  /** The value of a field if it has no other errors and no result from the server yet, otherwise an empty text. */
  #uncheckedValue(name: Name, field: FieldTree<string>): string {
    const { value, errors, hidden } = field();
    const isRelevant = !hidden() && errors().every(({ kind }) => kind === REFUSED);
    return isRelevant && !(`${name} ${value()}` in this.#results()) ? value() : '';
  }
}
