import { Service } from '@angular/core';

/** Every topic of the application, with its values. */
export interface Topics {
  'loading:start': [];
  'loading:finish': [];
  'loader:dismiss': [];
  'user:login': [];
  'user:licenseChange': [];
  logout: [];
  'user:logout:soft': [];
  'user:sessionTimeout': [];
  /** A reply was for another customer than the one shown in this tab. */
  'user:other': [username: string];
  'user:serverfail': [];
  'user:serverfail:soft': [];
  'user:serverfailmaintenace': [];
  'user:refreshToken': [];
  'user:openLogin': [];
  'user:cordovaTouchIdLogin': [username: string, password: string];
  'badges:refresh': [];
  /** The lists of the current page load again, for example after the customer has closed an error message. */
  'lists:restart': [];
  'card:refresh': [];
  'cookies:showAlert': [];
  imgStreamingFail: [];
  watchbetStreamingFail: [];
  'videoplayer:play': [address: string, placeId: string, subject: unknown, provider: string];
  'videoplayer:playIframe': Topics['videoplayer:play'];
  'videoplayer:close': [];
  'videoplayer:free': [];
  'videoplayer:toticket': [];
  /** The customer's bets have changed or may have changed: one was placed or cashed out. */
  'ticket:statusChanged': [];
  'start:casino': [];
  'minigame:askclose': [];
  'minigame:closeFromSlots': [];
  'miniGame:launch': [game: unknown];
}

export type Topic = keyof Topics;
type Handler = (...values: never[]) => void;

/** Events between the areas of the application. Handlers run synchronously, in the order of subscription. */
@Service()
export class Events {
  readonly #handlers = new Map<Topic, readonly Handler[]>();

  publish<T extends Topic>(topic: T, ...values: Topics[T]): void {
    for (const handler of this.#handlers.get(topic) ?? []) handler(...(values as never[]));
  }

  /** Returns a function that ends the subscription. */
  subscribe<T extends Topic>(topic: T, handler: (...values: Topics[T]) => void): () => void {
    // The wrapper allows the same handler to be subscribed twice and removed once.
    const wrapper: Handler = (...values: never[]) => handler(...(values as unknown as Topics[T]));
    this.#handlers.set(topic, [...(this.#handlers.get(topic) ?? []), wrapper]);
    return () => {
      this.#handlers.set(
        topic,
        (this.#handlers.get(topic) ?? []).filter((other) => other !== wrapper),
      );
    };
  }
}
