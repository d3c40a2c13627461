import { signal, type Signal, type WritableSignal } from '@angular/core';
import { reportException } from './report-exception';

/** Data of a page that is loaded from the server. */
export interface Loadable<Value> {
  /** The last reply, or what the page has set since. Unchanged when a refresh fails. */
  readonly value: WritableSignal<Value | undefined>;
  readonly state: Signal<'loading' | 'loaded' | 'failed'>;
  /** Clears the value and loads, for example after the customer has chosen another filter. */
  load(): void;
  /** Loads again while the current value stays visible. */
  refresh(): void;
}

/** `load` resolves to undefined if the server doesn't reply. If calls overlap, only the reply to the last one counts. */
export function loadable<Value>(load: () => Promise<Value | undefined>): Loadable<Value> {
  const value = signal<Value | undefined>(undefined);
  const state = signal<'loading' | 'loaded' | 'failed'>('loading');
  let latest = 0;
  const refresh = async () => {
    latest += 1;
    const current = latest;
    state.set('loading');
    const reply = await load().catch(reportException);
    if (current !== latest) return;
    if (reply !== undefined) value.set(reply);
    state.set(reply === undefined ? 'failed' : 'loaded');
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
