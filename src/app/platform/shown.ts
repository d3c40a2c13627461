import { computed, DestroyRef, inject, Signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import { Dialogs } from './dialogs';
import { injectPage } from './page';
import { PageStack } from './page-stack';

/** True while the page of the calling component is on top of the page stack or open in a dialog. */
export function injectIsShown(): Signal<boolean> {
  const page = injectPage();
  const stack = inject(PageStack);
  const dialogs = inject(Dialogs);
  return computed(() => stack.top() === page || dialogs.pages().includes(page));
}

/** `injectIsShown` as an observable, which emits the current value first. */
export function injectShown(): Observable<boolean> {
  return toObservable(injectIsShown());
}

/**
 * Runs `enter` each time the page of the calling component is shown. `enter` may return a function, which runs when the
 * page is hidden or destroyed.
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
