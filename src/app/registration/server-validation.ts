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

/** So long the customer pauses before the server is asked. */
const typingDelayMs = 300;
/** Longer than that nobody waits for it: what it can't tell now, it will tell at the sign-up. */
const timeoutMs = 5_000;

const REFUSED = 'refused';

/** The key of the text that tells of a refusal, and how the server is asked. */
export type ServerRule = readonly [message: string, isRefused: (value: string) => Observable<boolean>];

/**
 * Lets the server refuse values that the rules of a form let pass. It is asked once about each. (The framework's own
 * `validateAsync` would bring its resources into the first load.)
 *
 *     readonly #checks = new ServerChecks({ email: ['error_checkMail', (email) => …] });
 *     readonly form = form(model, (path) => this.#checks.heed(path));
 *
 *     constructor() {
 *       this.#checks.watch(this.form);
 *     }
 */
export class ServerValidation<Name extends string> {
  readonly #rules: [Name, ServerRule][];
  /** By the name of the field and the value. */
  readonly #results = signal<Readonly<Record<string, boolean>>>({});
  /** By the name of the field, the value that the server has yet to check; empty when there is none. */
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

  /** The value, if nothing else is wrong with it and the server has not told yet. */
  #uncheckedValue(name: Name, field: FieldTree<string>): string {
    const { value, errors, hidden } = field();
    const isAsked = !hidden() && errors().every(({ kind }) => kind === REFUSED);
    return isAsked && !(`${name} ${value()}` in this.#results()) ? value() : '';
  }
}
