import { inject } from '@angular/core';
import { whileShown } from '../../platform/shown';
import { TrackingService } from './tracking.service';

/** Reports `event` each time the page of the calling component is shown. */
export function reportEntries(...event: Parameters<TrackingService['event']>): void {
  const tracking = inject(TrackingService);
  whileShown(() => tracking.event(...event));
}
