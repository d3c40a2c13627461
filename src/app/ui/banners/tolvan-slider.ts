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

/** So long each banner stands. */
const pause = 5000;

/**
 * A carousel of banners that moves on by itself, round and round, until the customer takes over. It is moved by its
 * arrows, or else by the finger.
 */
@Component({
  selector: 'tolvan-slider',
  imports: [TolvanIcon, TranslatePipe],
  templateUrl: './tolvan-slider.html',
  styleUrl: './tolvan-slider.css',
})
export class TolvanSliderComponent {
  readonly #texts = inject(Texts);

  /** Nothing while they are on their way: their place is kept. */
  readonly slides = input<readonly C_Banner[] | undefined>([]);
  readonly controls = input(false);
  readonly clickedSlide = output<C_Banner>();

  protected readonly names = computed(() =>
    (this.slides() ?? []).map((slide, index) => {
      const name = bannerName(slide);
      const place = `${this.#texts.of('promotions')} ${index + 1}`;
      return name && name !== 'promotions' ? `${place}: ${this.#texts.ofAny(name)}` : place;
    }),
  );
  protected readonly current = signal(0);
  /** There is more to see than fits in. */
  protected readonly moves = signal(false);
  protected readonly taken = signal(false);
  /** How many pictures have come, counted from the first. A later one would stand in the place of those before it. */
  protected readonly come = signal(0);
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
      if (!this.moves() || this.taken() || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
      const timer = setInterval(() => this.step(1), pause);
      onCleanup(() => clearInterval(timer));
    });
  }

  /** Banners are as wide as their pictures. While the carousel is hidden, nothing moves. */
  protected measure(): void {
    const frame = this.frame().nativeElement;
    this.moves.set(frame.scrollWidth > frame.clientWidth + 1);
    const pictures = [...frame.querySelectorAll('img')];
    const awaited = pictures.findIndex(({ complete }) => !complete);
    this.come.set(awaited < 0 ? pictures.length : awaited);
  }

  /** To the banner before or after the present one; from either end to the other. */
  protected step(by: 1 | -1): void {
    const atEnd = by > 0 ? this.#isAtEnd() : this.frame().nativeElement.scrollLeft < 2;
    const last = (this.slides()?.length ?? 0) - 1;
    this.show(atEnd ? (by > 0 ? 0 : last) : this.current() + by);
  }

  protected show(index: number): void {
    const frame = this.frame().nativeElement;
    frame.scrollTo({ left: this.#places()[index] });
  }

  protected follow(): void {
    const { scrollLeft } = this.frame().nativeElement;
    const places = this.#places();
    const distances = places.map((place) => Math.abs(place - scrollLeft));
    // The last one stands at the right, and never gets as far as its own place.
    const isLast = scrollLeft > 0 && this.#isAtEnd();
    this.current.set(isLast ? places.length - 1 : distances.indexOf(Math.min(...distances)));
  }

  #isAtEnd(): boolean {
    const { scrollLeft, scrollWidth, clientWidth } = this.frame().nativeElement;
    return scrollLeft + clientWidth > scrollWidth - 2;
  }

  #places(): number[] {
    const slides = [...this.frame().nativeElement.children] as HTMLElement[];
    return slides.map(({ offsetLeft }) => offsetLeft - slides[0].offsetLeft);
  }
}
