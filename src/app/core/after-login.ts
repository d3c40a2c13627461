import { Service } from '@angular/core';
import type { PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';

interface Target {
  readonly page: PageName;
  readonly params?: PageParams;
}

/** The page that opens after the login, because the customer requested it without being logged in. */
@Service()
export class AfterLogin {
  #target: Target | undefined;

  get page(): PageName | undefined {
    return this.#target?.page;
  }

  set(page: PageName, params?: PageParams): void {
    this.#target = { page, params };
  }

  take(): Target | undefined {
    const target = this.#target;
    this.clear();
    return target;
  }

  clear(): void {
    this.#target = undefined;
  }
}
