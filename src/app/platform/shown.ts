import { computed, DestroyRef, inject, Signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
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

/**
 * Each time the customer comes to the page being built, `enter` runs. What that returns, if it returns anything, runs
 * when he leaves.
 */
export function whileShown(enter: () => void | (() => void)): void {
  let leave: void | (() => void);
  const end = () => {
    leave?.();
    leave = undefined;
  };
  injectShown()
    .pipe(takeUntilDestroyed())
    .subscribe((shown) => {
      end();
      if (shown) leave = enter();
    });
  inject(DestroyRef).onDestroy(end);
}
