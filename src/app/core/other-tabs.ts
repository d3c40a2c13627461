import { DestroyRef, inject, Service } from '@angular/core';
import { attempt } from './attempt';
import type { CookieConsent } from './globals';

/** The messages between the tabs of one browser, with their values. */
export interface TabMessages {
  /** The customer who is logged in from now on; the name is empty after a logout. */
  'session:changed': [username: string];
  /** The bet slip has changed, which the server stores for all tabs. */
  'slip:changed': [];
  /** The balance has changed. */
  'money:moved': [];
  /** The language has changed, which the server stores for all tabs. */
  'language:changed': [language: string];
  /** The cookie notice was answered. `consent` is only set for licences where the customer can choose. */
  'cookies:answered': [consent?: CookieConsent];
}

/** Sends messages to the other tabs with the application. Does nothing in old web views without `BroadcastChannel`. */
@Service()
export class OtherTabs {
  readonly #channel = attempt(() => new BroadcastChannel('tolvan'));

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#channel?.close());
  }

  send<Name extends keyof TabMessages>(name: Name, ...values: TabMessages[Name]): void {
    this.#channel?.postMessage([name, ...values]);
  }

  on<Name extends keyof TabMessages>(name: Name, handler: (...values: TabMessages[Name]) => void): void {
    this.#channel?.addEventListener('message', ({ data: [received, ...values] }) => {
      if (received === name) handler(...(values as TabMessages[Name]));
    });
  }
}
