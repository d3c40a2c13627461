import { Component, DestroyRef, effect, inject, Injector, input, OnInit, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, take, takeUntil } from 'rxjs';
import { Events } from '../../core/events';
import { injectShown } from '../../platform/shown';
import type { FoundStream, Stream } from './streams';
import { VideoPlayer, VideoSubject } from './video-player';

const placeId = 'video-container';

/**
 * Starts a video, and keeps the place that the player covers. It stands in a part of the page that does not scroll,
 * as the player does not move with it.
 */
@Component({
  selector: 'video-place',
  host: { id: placeId },
  template: `<span class="spinner"></span>`,
  styles: `
    /* Some of the page has to be seen below it. */
    :host {
      display: grid;
      place-items: center;
      height: min(56.25vw, 40vh);
      background: #000;
      color: var(--on-frame);
    }
  `,
})
export class VideoPlace implements OnInit {
  readonly #events = inject(Events);
  readonly #player = inject(VideoPlayer);
  readonly #destroyed = inject(DestroyRef);
  readonly #injector = inject(Injector);
  readonly #left = injectShown().pipe(filter((shown) => !shown));

  /** Asks for the stream. */
  readonly find = input.required<() => FoundStream>();
  readonly subject = input.required<VideoSubject>();
  readonly provider = input.required<string>();
  /** What plays now, or nothing when there is no stream. */
  readonly found = output<Stream | undefined>();
  /** The place is needed no longer: there is no video, or it was closed, or has gone elsewhere. */
  readonly closed = output();

  constructor() {
    this.#destroyed.onDestroy(this.#events.subscribe('videoplayer:close', () => this.closed.emit()));
    // Another race is shown in its place, for one.
    this.#destroyed.onDestroy(() => {
      if (this.#player.position() === 'attached') this.#events.publish('videoplayer:toticket');
    });
    this.#left.pipe(take(1), takeUntilDestroyed()).subscribe(() => this.closed.emit());
  }

  /** Who has gone to another page, or closed the video, no longer waits for it. */
  ngOnInit(): void {
    this.find()()
      .pipe(takeUntil(this.#left), takeUntilDestroyed(this.#destroyed))
      .subscribe((stream) => this.#play(stream));
  }

  #play(stream: Stream | undefined): void {
    this.found.emit(stream);
    if (!stream) return this.closed.emit();
    const topic = stream.isPage ? 'videoplayer:playIframe' : 'videoplayer:play';
    this.#events.publish(topic, stream.address, placeId, this.subject(), this.provider());
    const leave = () => {
      if (this.#player.position() !== 'attached') this.closed.emit();
    };
    effect(leave, { injector: this.#injector });
  }
}
