import { effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NativePlatform } from './native-platform';
import { injectShown } from './shown';

/** Where a frame asks for typing, the keyboard keeps its own bar of arrows and "done" while the page is shown. */
export function keepAccessoryBar(): void {
  const platform = inject(NativePlatform);
  const shown = toSignal(injectShown());
  effect((onCleanup) => {
    if (!shown()) return;
    platform.hideFormAccessoryBar(false);
    onCleanup(() => platform.hideFormAccessoryBar(true));
  });
}
