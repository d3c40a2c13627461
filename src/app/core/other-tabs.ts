import { DestroyRef, inject, Service } from '@angular/core';
import { attempt } from './attempt';
import type { CookieConsent } from './globals';

/** What the tabs of one browser tell one another, with the values it carries. */
export interface TabMessages {
  /** Who is logged in from now on; an empty name after a logout. */
  'session:changed': [username: string];
  /** The bet slip, which the server holds for all of them. */
  'slip:changed': [];
  /** The balance has changed. */
  'money:moved': [];
  /** The server writes for all tabs in the language of one. */
  'language:changed': [language: string];
  /** The notice about cookies, with the kinds that the customer admits where the licence lets him choose. */
  'cookies:answered': [consent?: CookieConsent];
}

/** The other tabs of this browser that show the application. Old web views have none. */
@Service()
export class OtherTabs {
  readonly #channel = attempt(() => new BroadcastChannel('tolvan'));

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#channel?.close());
  }

  send<Name extends keyof TabMessages>(name: Name, ...values: TabMessages[Name]): void {
    this.#channel?.postMessage([name, ...values]);
  }

  on<Name extends keyof TabMessages>(name: Name, answer: (...values: TabMessages[Name]) => void): void {
    this.#channel?.addEventListener('message', ({ data: [told, ...values] }) => {
      if (told === name) answer(...(values as TabMessages[Name]));
    });
  }
}
