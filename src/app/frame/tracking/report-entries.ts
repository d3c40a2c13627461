import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { injectShown } from '../../platform/shown';
import { TrackingService } from './tracking.service';

/** Reports the page being built each time the customer comes to it. */
export function reportEntries(...event: Parameters<TrackingService['event']>): void {
  const tracking = inject(TrackingService);
  injectShown()
    .pipe(filter(Boolean), takeUntilDestroyed())
    .subscribe(() => tracking.event(...event));
}
