import { computed, effect, inject, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import { Dialogs } from './dialogs';
import { injectPage } from './page';
import { PageStack } from './page-stack';

/** Tells the page being built whether it is the one in front, or open in a dialog, now and whenever that changes. */
export function injectShown(): Observable<boolean> {
  const page = injectPage();
  const stack = inject(PageStack);
  const dialogs = inject(Dialogs);
  return toObservable(computed(() => stack.top() === page || dialogs.pages().includes(page)));
}

/** Each time the customer comes to the page being built, `enter` runs; what it returns runs when he leaves. */
export function whileShown(enter: () => () => void): void {
  const shown = toSignal(injectShown());
  effect((onCleanup) => {
    if (shown()) onCleanup(untracked(enter));
  });
}
