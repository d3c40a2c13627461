import {
  afterNextRender,
  afterRenderEffect,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import Swiper from 'swiper';
import { Autoplay } from 'swiper/modules';
import type { C_Banner } from '../../frame/models/banner';
import { TolvanIcon } from '../icon/icon';

/**
 * An endless carousel of banners that moves on by itself, until the customer takes over. It is moved by its
 * arrows, or else by the finger.
 */
@Component({
  selector: 'tolvan-slider',
  imports: [TolvanIcon, TranslatePipe],
  templateUrl: './tolvan-slider.html',
  styleUrl: './tolvan-slider.css',
})
export class TolvanSliderComponent {
  readonly slides = input<readonly C_Banner[]>([]);
  readonly controls = input(false);
  readonly clickedSlide = output<C_Banner>();

  protected readonly current = signal(0);
  /** There is more to see than fits in. */
  protected readonly moves = signal(false);
  protected swiper?: Swiper;
  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  /** Nothing while the carousel is hidden. */
  readonly #width = signal(0);

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      if (!('ResizeObserver' in globalThis)) return;
      const observer = new ResizeObserver(([{ contentRect }]) => this.#width.set(contentRect.width));
      observer.observe(this.frame().nativeElement);
      destroyed.onDestroy(() => observer.disconnect());
    });
    afterRenderEffect({
      write: (onCleanup) => {
        if (!this.slides().length || !this.#width()) return;
        const end = new AbortController();
        onCleanup(() => end.abort());
        void this.#start(this.#width(), end.signal);
      },
    });
  }

  /** The slides are as wide as their pictures, so these come first. */
  async #start(width: number, end: AbortSignal): Promise<void> {
    const frame = this.frame().nativeElement;
    const pictures = [...frame.querySelectorAll('img')];
    await Promise.allSettled(pictures.map((picture) => picture.decode()));
    if (end.aborted) return;

    const widths = pictures.map((picture) => picture.offsetWidth);
    const hidden = widths.reduce((sum, width) => sum + width, 0) - width;
    this.moves.set(hidden > 0);
    if (hidden <= 0) return;
    // With too little out of sight to go round, the carousel runs back to its first banner.
    const endless = hidden >= Math.max(...widths);
    const swiper = new Swiper(frame, {
      modules: [Autoplay],
      initialSlide: this.current(),
      slidesPerView: 'auto',
      spaceBetween: 8,
      loop: endless,
      rewind: !endless,
      autoplay: matchMedia('(prefers-reduced-motion: reduce)').matches ? false : { delay: 5000 },
      allowTouchMove: !this.controls(),
      on: { realIndexChange: ({ realIndex }) => this.current.set(realIndex) },
    });
    this.swiper = swiper;
    end.addEventListener('abort', () => swiper.destroy());
  }
}
