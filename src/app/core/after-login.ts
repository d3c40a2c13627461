import { Service } from '@angular/core';
import type { PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';

interface Wish {
  readonly page: PageName;
  readonly params?: PageParams;
}

/** The page that the customer wanted when the login came in his way. It opens once he is logged in. */
@Service()
export class AfterLogin {
  #wish: Wish | undefined;

  get page(): PageName | undefined {
    return this.#wish?.page;
  }

  /** With its parameters as the page gets them. */
  set(page: PageName, params?: PageParams): void {
    this.#wish = { page, params };
  }

  take(): Wish | undefined {
    const wish = this.#wish;
    this.clear();
    return wish;
  }

  /** Something else follows the next login, or nothing. */
  clear(): void {
    this.#wish = undefined;
  }
}
