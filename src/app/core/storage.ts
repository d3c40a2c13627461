import { attempt } from './attempt';

/**
 * What the browser keeps for the application. Customers can close the storage, web views may have none, and it can
 * be full: nothing is kept then.
 */
class Store {
  constructor(readonly name: 'localStorage' | 'sessionStorage') {}

  read(key: string): string | null {
    return attempt(() => globalThis[this.name].getItem(key)) ?? null;
  }

  /** Tells whether the value is kept. */
  write(key: string, value: string): boolean {
    return attempt(() => (globalThis[this.name].setItem(key, value), true)) ?? false;
  }

  remove(key: string): void {
    attempt(() => globalThis[this.name].removeItem(key));
  }
}

/** Until the customer clears it. */
export const deviceStore = new Store('localStorage');
/** As long as the tab is open. */
export const tabStore = new Store('sessionStorage');
