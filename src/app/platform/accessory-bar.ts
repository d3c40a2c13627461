import { inject } from '@angular/core';
import { NativePlatform } from './native-platform';
import { whileShown } from './shown';

/**
 * Shows the bar with arrows and "done" above the iOS keyboard while the page of the calling component is shown. The
 * bar is needed for fields in iframes.
 */
export function showAccessoryBar(): void {
  const platform = inject(NativePlatform);
  whileShown(() => {
    platform.hideFormAccessoryBar(false);
    return () => platform.hideFormAccessoryBar(true);
  });
}
