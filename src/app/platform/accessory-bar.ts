import { inject } from '@angular/core';
import { NativePlatform } from './native-platform';
import { whileShown } from './shown';

/**
 * Shows the bar with arrows and "done" above the iOS keyboard while the page under construction is shown. Fields in
 * iframes need it.
 */
export function showAccessoryBar(): void {
  const platform = inject(NativePlatform);
  whileShown(() => {
    platform.hideFormAccessoryBar(false);
    return () => platform.hideFormAccessoryBar(true);
  });
}
