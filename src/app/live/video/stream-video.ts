import { Component, effect, ElementRef, inject, input, viewChild } from '@angular/core';
import { ScriptService, StyleService } from '../../core/external-scripts';

interface PlayerInstance {
  remove(): void;
}

/** What the video provider's script puts into the page. */
interface LivePlayer {
  setup(options: object): PlayerInstance;
}

const look = {
  'icon-button-hover': '#79bf00',
  'label-active': '#79bf00',
  'toggle-button-active': '#79bf00',
  slider: '#79bf00',
  'toggle-button-text-active': '#000000',
};

/** Plays a stream with the provider's script, which knows more kinds of them than browsers do. */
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

  protected readonly types = ['application/x-mpegURL', 'application/smil', 'video/webm', 'video/mp4'];

  constructor() {
    effect((onCleanup) => {
      // It comes with the first drawing.
      const video = this.video()?.nativeElement;
      if (!video) return;
      let instance: PlayerInstance | undefined;
      let isOver = false;
      onCleanup(() => {
        isOver = true;
        instance?.remove();
      });
      void this.#load().then((kit) => {
        if (isOver) return;
        if (kit) instance = kit.setup({ id: 'video-player', allowFullScreen: false, skin: { colors: look } });
        // Without the script, browsers play what they can.
        else void video.play().catch(() => undefined);
      });
    });
  }

  async #load(): Promise<LivePlayer | undefined> {
    const name = 'betradarliveplayer';
    await Promise.allSettled([this.#scripts.load(name), this.#styles.load(name)]);
    return (globalThis as { livePlayer?: LivePlayer }).livePlayer;
  }
}
