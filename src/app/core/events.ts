import { Service } from '@angular/core';

/** Every topic of the application with the values it carries. */
export interface Topics {
  'loading:start': [];
  'loading:finish': [];
  'loader:dismiss': [];
  'user:login': [];
  'user:licenseChange': [];
  logout: [];
  'user:logout:soft': [];
  'user:sessionTimeout': [];
  /** An answer was meant for somebody else than the tab shows. */
  'user:other': [username: string];
  'user:serverfail': [];
  'user:serverfail:soft': [];
  'user:serverfailmaintenace': [];
  'user:refreshToken': [];
  'user:openLogin': [];
  'user:cordovaTouchIdLogin': [username: string, password: string];
  'badges:refresh': [];
  /** The lists of the page in front begin again, as after a failure that had ended them. */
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
  /** The customer's bets are no longer as the screen shows them, or may not be: one was cashed out or placed. */
  'ticket:statusChanged': [];
  'start:casino': [];
  'minigame:askclose': [];
  'minigame:closeFromSlots': [];
  'miniGame:launch': [game: unknown];
}

export type Topic = keyof Topics;
type Handler = (...values: never[]) => void;

/** Signals between the areas of the application, delivered at once and in the order of subscription. */
@Service()
export class Events {
  readonly #handlers = new Map<Topic, readonly Handler[]>();

  publish<T extends Topic>(topic: T, ...values: Topics[T]): void {
    for (const handler of this.#handlers.get(topic) ?? []) handler(...(values as never[]));
  }

  /** Returns the function that ends the subscription. */
  subscribe<T extends Topic>(topic: T, handler: (...values: Topics[T]) => void): () => void {
    // A wrapper of its own, so that the same handler subscribed twice is called, and removed, once each.
    const own: Handler = (...values: never[]) => handler(...(values as unknown as Topics[T]));
    this.#handlers.set(topic, [...(this.#handlers.get(topic) ?? []), own]);
    return () => {
      this.#handlers.set(
        topic,
        (this.#handlers.get(topic) ?? []).filter((other) => other !== own),
      );
    };
  }
}
