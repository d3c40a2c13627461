import { inject } from '@angular/core';
import { NativePlatform } from './native-platform';
import { whileShown } from './shown';

/** Where a frame asks for typing, the keyboard keeps its own bar of arrows and "done" while the page is shown. */
export function keepAccessoryBar(): void {
  const platform = inject(NativePlatform);
  whileShown(() => {
    platform.hideFormAccessoryBar(false);
    return () => platform.hideFormAccessoryBar(true);
  });
}
