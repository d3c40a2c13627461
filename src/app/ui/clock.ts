import { DestroyRef, inject, Signal, signal } from '@angular/core';

/** The value of `read`, updated several times a second until the component is destroyed. */
export function injectClock<Value>(read: () => Value): Signal<Value> {
  const value = signal(read());
  const timer = setInterval(() => value.set(read()), 300);
  inject(DestroyRef).onDestroy(() => clearInterval(timer));
  return value;
}
