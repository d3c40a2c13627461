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
const PAUSE = 300;
/** Longer than that nobody waits for it: what it can't tell now, it will tell at the sign-up. */
const patience = 5_000;

const REFUSED = 'refused';

/** The key of the text that tells of a refusal, and how the server is asked. */
export type Question = readonly [message: string, isRefused: (value: string) => Observable<boolean>];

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
export class ServerChecks<Name extends string> {
  readonly #questions: [Name, Question][];
  /** By the name of the field and the value. */
  readonly #answers = signal<Readonly<Record<string, boolean>>>({});
  /** By the name of the field, the value that the server has yet to check; empty when there is none. */
  readonly #unchecked = signal<Readonly<Record<string, () => string>>>({});

  readonly pending = computed(() => Object.keys(this.#unchecked()).some((name) => this.isPending(name)));
  readonly #pendingChanges = toObservable(this.pending);

  constructor(questions: Readonly<Record<Name, Question>>) {
    this.#questions = Object.entries(questions) as [Name, Question][];
  }

  heed(path: Readonly<Record<Name, SchemaPath<string>>>): void {
    for (const [name, [message]] of this.#questions)
      validate(path[name], ({ value }) =>
        this.#answers()[`${name} ${value()}`] ? { kind: REFUSED, message } : undefined,
      );
  }

  watch(form: Readonly<Record<Name, FieldTree<string>>>): void {
    for (const [name, [, isRefused]] of this.#questions) {
      const question = computed(() => this.#questionAbout(name, form[name]));
      this.#unchecked.update((others) => ({ ...others, [name]: question }));
      const ask = (value: string) =>
        isRefused(value).pipe(
          timeout(patience),
          catchError(() => of(false)),
          tap((refused) => this.#answers.update((all) => ({ ...all, [`${name} ${value}`]: refused }))),
        );
      toObservable(question)
        .pipe(
          debounceTime(PAUSE),
          switchMap((value) => (value ? ask(value) : EMPTY)),
        )
        .subscribe();
    }
  }

  isPending(name: string): boolean {
    return !!this.#unchecked()[name]?.();
  }

  async done(): Promise<void> {
    await firstValueFrom(this.#pendingChanges.pipe(filter((pending) => !pending)));
  }

  /** The value, if nothing else is wrong with it and the server has not told yet. */
  #questionAbout(name: Name, field: FieldTree<string>): string {
    const { value, errors, hidden } = field();
    const isAsked = !hidden() && errors().every(({ kind }) => kind === REFUSED);
    return isAsked && !(`${name} ${value()}` in this.#answers()) ? value() : '';
  }
}
