import { inject } from '@angular/core';
import { GlobalVars } from './global-vars';
import type { C_User } from './models/user';

/** A value that a service stores for the current session. After a logout, the value is reset to the initial one. */
export class SessionValue<T> {
  readonly #globalVars = inject(GlobalVars);
  readonly #values = new WeakMap<C_User, T>();
  readonly #initial: () => T;

  constructor(initial: () => T) {
    this.#initial = initial;
  }

  get(): T {
    const { user } = this.#globalVars;
    if (!this.#values.has(user)) this.#values.set(user, this.#initial());
    return this.#values.get(user)!;
  }

  /** Pass the `user` of a request when the reply may arrive after a logout. */
  set(value: T, user = this.#globalVars.user): void {
    this.#values.set(user, value);
  }
}
