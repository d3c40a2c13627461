import { Component, DestroyRef, effect, inject, Injector, input, OnInit, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, take, takeUntil } from 'rxjs';
import { Events } from '../../core/events';
import { injectShown } from '../../platform/shown';
import type { FoundStream, Stream } from './streams';
import { VideoPlayer, VideoSubject } from './video-player';

const placeId = 'video-container';

/**
 * Starts a video, and reserves the space that the player covers. The element must be in a part of the page that does
 * not scroll, since the player does not move with it.
 */
@Component({
  selector: 'video-place',
  host: { id: placeId },
  template: `<span class="spinner"></span>`,
  styles: `
    /* The maximum height keeps part of the page visible below the video. */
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

  /** Requests the stream. */
  readonly find = input.required<() => FoundStream>();
  readonly subject = input.required<VideoSubject>();
  readonly provider = input.required<string>();
  /** Emits the stream that is playing, or `undefined` if there is none. */
  readonly found = output<Stream | undefined>();
  /** The space is no longer needed: there is no video, or the player was closed or moved. */
  readonly closed = output();

  constructor() {
    this.#destroyed.onDestroy(this.#events.subscribe('videoplayer:close', () => this.closed.emit()));
    // The element may be removed while the video plays, as when another race is shown.
    this.#destroyed.onDestroy(() => {
      if (this.#player.position() === 'attached') this.#events.publish('videoplayer:toticket');
    });
    this.#left.pipe(take(1), takeUntilDestroyed()).subscribe(() => this.closed.emit());
  }

  /** Requests the stream. Leaving the page or closing the video cancels the request. */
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
    const closeIfMoved = () => {
      if (this.#player.position() !== 'attached') this.closed.emit();
    };
    effect(closeIfMoved, { injector: this.#injector });
  }
}
