/*
 * Renders a muted video element for the address, then lets the provider's script set up its
 * player, or starts the browser's own playback if the script is not available. The template tracks
 * the address, so a new one replaces the video element. This changes the `video` query, and the
 * effect removes the old player and sets up the next.
 */
import { Component, effect, ElementRef, inject, input, viewChild } from '@angular/core';
import { ScriptService, StyleService } from '../../core/external-scripts';

interface PlayerInstance {
  remove(): void;
}

/** The global object that the script of the video provider defines. */
interface LivePlayer {
  setup(options: object): PlayerInstance;
}

const skinColors = {
  'icon-button-hover': '#79bf00',
  'label-active': '#79bf00',
  'toggle-button-active': '#79bf00',
  slider: '#79bf00',
  'toggle-button-text-active': '#000000',
};

/** Plays a stream with the script of the provider, which supports more formats than browsers do. */
@Component({
  selector: 'stream-video',
  template: `
    <div #box id="video-player" class="video-player">
      @for (source of [address()]; track source) {
        <video #video preload="none" autoplay playsinline muted [muted]="true" [controls]="controls()">
          @for (type of types; track type) {
            <source [src]="source" [type]="type" />
          }
        </video>
      }
    </div>
  `,
  styles: `
    div,
    video {
      display: block;
      width: 100%;
      height: 100%;
      object-position: bottom;
    }
  `,
})
export class StreamVideo {
  readonly #scripts = inject(ScriptService);
  readonly #styles = inject(StyleService);

  readonly address = input.required<string>();
  readonly controls = input(true);
  private readonly video = viewChild<ElementRef<HTMLVideoElement>>('video');

  /**
   * The format of the address is not known here, so the same address is offered once for each
   * type, and the browser skips types that it cannot play.
   */
  protected readonly types = ['application/x-mpegURL', 'application/smil', 'video/webm', 'video/mp4'];

  constructor() {
    effect((onCleanup) => {
      // `undefined` until the template has been rendered.
      const video = this.video()?.nativeElement;
      if (!video) return;
      let instance: PlayerInstance | undefined;
      let isCancelled = false;
      // Runs when the video element is replaced or the component is destroyed. A player that
      // exists is removed. If the script is still loading, the flag prevents a setup for an
      // element that is gone.
      onCleanup(() => {
        isCancelled = true;
        instance?.remove();
      });
      void this.#loadPlayer().then((livePlayer) => {
        if (isCancelled) return;
        if (livePlayer) {
          const skin = { colors: skinColors };
          instance = livePlayer.setup({ id: 'video-player', allowFullScreen: false, skin });
        }
        // Without the script, browsers play the formats that they support.
        else void video.play().catch(() => undefined);
      });
    });
  }

  async #loadPlayer(): Promise<LivePlayer | undefined> {
    const name = 'betradarliveplayer';
    // A failed download does not reject here: the global object alone decides whether the player
    // is used, so missing styles do not stop the video.
    await Promise.allSettled([this.#scripts.load(name), this.#styles.load(name)]);
    return (globalThis as { livePlayer?: LivePlayer }).livePlayer;
  }
}
