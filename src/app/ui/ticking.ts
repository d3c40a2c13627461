import { DestroyRef, inject, Signal, signal } from '@angular/core';

/** What a clock shows: read again often enough for its seconds, as long as the component lives. */
export function injectTicking<Shown>(read: () => Shown): Signal<Shown> {
  const shown = signal(read());
  const timer = setInterval(() => shown.set(read()), 300);
  inject(DestroyRef).onDestroy(() => clearInterval(timer));
  return shown;
}
