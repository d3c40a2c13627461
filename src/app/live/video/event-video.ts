import { Component, inject, input, output } from '@angular/core';
import { TrackingService } from '../../core/tracking/tracking.service';
import type { C_Evento } from '../../sportsbook/data/event';
import { Stream, streamIdOf, Streams } from './streams';
import { VideoPlace } from './video-place';

/**
 * The video of a running event, which starts when the element is created. The page removes the element on `closed`.
 *
 *     <button (click)="player.runAfterLogin(() => view.set('video'))">…</button>
 *     @if (view() === 'video') {
 *       <event-video [event]="event()" (closed)="view.set('scoreboard')" />
 *     }
 */
@Component({
  selector: 'event-video',
  imports: [VideoPlace],
  template: `
    <video-place
      [find]="find"
      [subject]="event()"
      [provider]="event().StreamingEnabled ?? ''"
      (found)="track($event)"
      (closed)="closed.emit()"
    />
  `,
})
export class EventVideo {
  readonly #streams = inject(Streams);
  readonly #tracking = inject(TrackingService);

  readonly event = input.required<C_Evento>();
  readonly closed = output();

  protected readonly find = () => this.#streams.ofEvent(this.event());

  protected track(stream: Stream | undefined): void {
    const { Name, SportHandle } = this.event();
    const id = streamIdOf(this.event());
    if (stream) this.#tracking.event('GetVideoStreaming', { id, second: Name, description: SportHandle });
  }
}
