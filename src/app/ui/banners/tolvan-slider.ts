import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { C_Banner } from '../../core/models/banner';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';
import { bannerName } from './banner-name';

/** The time that each banner is shown. */
const intervalMs = 5000;

/**
 * A carousel of banners. Advances automatically until the user interacts with it. Moved by arrows if `controls` is set,
 * otherwise by swiping.
 */
@Component({
  selector: 'tolvan-slider',
  imports: [TolvanIcon, TranslatePipe],
  templateUrl: './tolvan-slider.html',
  styleUrl: './tolvan-slider.css',
})
export class TolvanSliderComponent {
  readonly #texts = inject(Texts);

  /** Undefined while the banners are loading: the carousel reserves their space. */
  readonly slides = input<readonly C_Banner[] | undefined>([]);
  readonly controls = input(false);
  readonly clickedSlide = output<C_Banner>();

  protected readonly names = computed(() =>
    (this.slides() ?? []).map((slide, index) => {
      const name = bannerName(slide);
      const number = `${this.#texts.of('promotions')} ${index + 1}`;
      return name && name !== 'promotions' ? `${number}: ${this.#texts.ofAny(name)}` : number;
    }),
  );
  protected readonly current = signal(0);
  /** Whether the banners are wider than the carousel. */
  protected readonly overflows = signal(false);
  /** Whether the user has interacted, which stops the automatic movement. */
  protected readonly isStopped = signal(false);
  /** The number of loaded images before the first missing one. Later ones stay hidden, since they would move. */
  protected readonly loadedCount = signal(0);
  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      if (!('ResizeObserver' in globalThis)) return;
      const observer = new ResizeObserver(() => this.measure());
      observer.observe(this.frame().nativeElement);
      destroyed.onDestroy(() => observer.disconnect());
    });
    effect((onCleanup) => {
      if (!this.overflows() || this.isStopped() || matchMedia('(prefers-reduced-motion: reduce)').matches)
        return;
      const timer = setInterval(() => this.step(1), intervalMs);
      onCleanup(() => clearInterval(timer));
    });
  }

  /** To be called whenever an image or the carousel changes its size. */
  protected measure(): void {
    const frame = this.frame().nativeElement;
    this.overflows.set(frame.scrollWidth > frame.clientWidth + 1);
    const images = [...frame.querySelectorAll('img')];
    const firstMissing = images.findIndex(({ complete }) => !complete);
    this.loadedCount.set(firstMissing < 0 ? images.length : firstMissing);
  }

  /** Shows the next or previous banner, continuing at the other end. */
  protected step(by: 1 | -1): void {
    const atEnd = by > 0 ? this.#isAtEnd() : this.frame().nativeElement.scrollLeft < 2;
    const last = (this.slides()?.length ?? 0) - 1;
    this.show(atEnd ? (by > 0 ? 0 : last) : this.current() + by);
  }

  protected show(index: number): void {
    const frame = this.frame().nativeElement;
    frame.scrollTo({ left: this.#offsets()[index] });
  }

  protected onScroll(): void {
    const { scrollLeft } = this.frame().nativeElement;
    const offsets = this.#offsets();
    const distances = offsets.map((offset) => Math.abs(offset - scrollLeft));
    // The last banner can't scroll to the left edge.
    const isLast = scrollLeft > 0 && this.#isAtEnd();
    this.current.set(isLast ? offsets.length - 1 : distances.indexOf(Math.min(...distances)));
  }

  #isAtEnd(): boolean {
    const { scrollLeft, scrollWidth, clientWidth } = this.frame().nativeElement;
    return scrollLeft + clientWidth > scrollWidth - 2;
  }

  #offsets(): number[] {
    const slides = [...this.frame().nativeElement.children] as HTMLElement[];
    return slides.map(({ offsetLeft }) => offsetLeft - slides[0].offsetLeft);
  }
}
