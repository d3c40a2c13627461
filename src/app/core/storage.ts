import { attempt } from './attempt';

/**
 * The browser's storage, without exceptions: the customer may have blocked the storage, old web views have none, and it
 * can be full.
 */
class Store {
  constructor(readonly name: 'localStorage' | 'sessionStorage') {}

  read(key: string): string | null {
    return attempt(() => globalThis[this.name].getItem(key)) ?? null;
  }

  /** Returns whether the value could be stored. */
  write(key: string, value: string): boolean {
    return attempt(() => (globalThis[this.name].setItem(key, value), true)) ?? false;
  }

  remove(key: string): void {
    attempt(() => globalThis[this.name].removeItem(key));
  }
}

/** Stored until the customer clears the browser's data. */
export const deviceStore = new Store('localStorage');
/** Stored until the tab is closed. */
export const tabStore = new Store('sessionStorage');
