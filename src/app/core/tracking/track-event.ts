import { Directive, inject, input } from '@angular/core';
import { LogService } from '../log.service';
import { NamedEvent, TrackingService } from './tracking.service';

/**
 * Reports clicks on an element, before the element's own click handler runs.
 *
 *     <button [track-event]="{ name: 'downloadApp', id: 'Android' }" (click)="download()">
 */
@Directive({ selector: '[track-event]', host: { '(click)': 'doTrackEvent()' } })
export class TrackEvent {
  readonly #log = inject(LogService);
  readonly #tracking = inject(TrackingService);

  readonly trackEventStr = input.required<NamedEvent>({ alias: 'track-event' });

  protected doTrackEvent(): void {
    const event = this.trackEventStr();
    this.#log.log('Track event', event);
    this.#tracking.event(event.name, event);
  }
}
