import { computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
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
