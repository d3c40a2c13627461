import { signal, type Signal, type WritableSignal } from '@angular/core';

/** What a page shows once the server has told it. */
export interface Loadable<Value> {
  /** The last answer, or what the page has learned since. It stays when the next one can't be had. */
  readonly value: WritableSignal<Value | undefined>;
  readonly state: Signal<'loading' | 'loaded' | 'failed'>;
  /** The customer has asked for something else: what is shown so far no longer counts. */
  load(): void;
  /** The same anew, while the customer keeps what he sees. */
  refresh(): void;
}

/** `ask` answers nothing when the server does not. Of several answers that of the latest question counts. */
export function loadable<Value>(ask: () => Promise<Value | undefined>): Loadable<Value> {
  const value = signal<Value | undefined>(undefined);
  const state = signal<'loading' | 'loaded' | 'failed'>('loading');
  let latest = 0;
  const refresh = async () => {
    latest += 1;
    const turn = latest;
    state.set('loading');
    const answer = await ask().catch(() => undefined);
    if (turn !== latest) return;
    if (answer !== undefined) value.set(answer);
    state.set(answer === undefined ? 'failed' : 'loaded');
  };
  return {
    value,
    state: state.asReadonly(),
    load() {
      value.set(undefined);
      void refresh();
    },
    refresh: () => void refresh(),
  };
}
