import { Component, inject, input, output } from '@angular/core';
import { TrackingService } from '../../frame/tracking/tracking.service';
import type { C_Evento } from '../../sportsbook/data/event';
import { Stream, Streams } from './streams';
import { VideoPlace } from './video-place';

/**
 * The video of a running event. It starts with the element; `closed` asks the page to take that away.
 *
 *     <button (click)="player.ask(() => view.set('video'))">…</button>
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
    const { NodeId, Name, SportHandle } = this.event();
    if (stream)
      this.#tracking.event('GetVideoStreaming', { id: NodeId, second: Name, description: SportHandle });
  }
}
