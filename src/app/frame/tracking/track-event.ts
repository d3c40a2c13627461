import { Directive, inject, input } from '@angular/core';
import { LogService } from '../log.service';
import { EventList, TrackingService } from './tracking.service';

/**
 * Reports the taps on an element, before its own tap handler runs.
 *
 *     <button [track-event]="['downloadApp', 'Android', '', '', 'event']" (click)="download()">
 */
@Directive({ selector: '[track-event]', host: { '(click)': 'doTrackEvent()' } })
export class TrackEvent {
  readonly #log = inject(LogService);
  readonly #tracking = inject(TrackingService);

  readonly trackEventStr = input.required<EventList>({ alias: 'track-event' });

  protected doTrackEvent(): void {
    this.#log.log('Track event', this.trackEventStr());
    this.#tracking.trackEvent(this.trackEventStr());
  }
}
