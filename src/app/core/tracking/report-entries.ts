import { inject } from '@angular/core';
import { whileShown } from '../../platform/shown';
import { TrackingService } from './tracking.service';

/** Reports the page being built each time the customer comes to it. */
export function reportEntries(...event: Parameters<TrackingService['event']>): void {
  const tracking = inject(TrackingService);
  whileShown(() => tracking.event(...event));
}
