import { computed, effect, inject, Signal, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import { Dialogs } from './dialogs';
import { injectPage } from './page';
import { PageStack } from './page-stack';

/** Whether the page being built is the one in front, or open in a dialog. */
export function injectIsShown(): Signal<boolean> {
  const page = injectPage();
  const stack = inject(PageStack);
  const dialogs = inject(Dialogs);
  return computed(() => stack.top() === page || dialogs.pages().includes(page));
}

/** The same as news, now and whenever it changes. */
export function injectShown(): Observable<boolean> {
  return toObservable(injectIsShown());
}

/** Each time the customer comes to the page being built, `enter` runs; what it returns runs when he leaves. */
export function whileShown(enter: () => () => void): void {
  const shown = toSignal(injectShown());
  effect((onCleanup) => {
    if (shown()) onCleanup(untracked(enter));
  });
}
