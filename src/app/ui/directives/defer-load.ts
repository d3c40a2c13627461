import {
  afterNextRender,
  Directive,
  ElementRef,
  inject,
  input,
  OnDestroy,
  output,
  signal,
} from '@angular/core';

/** A picture that is fetched when it comes into view, and fades in. Its address waits in `data-src`. */
@Directive({
  selector: 'img[deferLoad]',
  host: { '[class]': `shown() ? transition() : ''`, '[style.opacity]': 'shown() ? null : 0' },
})
export class DeferLoadDirective implements OnDestroy {
  /** Stands in for a picture that can't be loaded. */
  readonly placeholder = input('');
  /** The class that makes the picture appear. */
  readonly transition = input('fade-in');
  /** The picture, or what stands in for it, is shown. */
  readonly deferLoad = output();

  protected readonly shown = signal(false);
  readonly #picture = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
  #observer?: IntersectionObserver;

  constructor() {
    afterNextRender(() => {
      if (!('IntersectionObserver' in globalThis)) return this.#show(this.#address);
      this.#observer = new IntersectionObserver((entries) => {
        if (entries.some(({ isIntersecting }) => isIntersecting)) this.#load();
      });
      this.#observer.observe(this.#picture);
    });
  }

  ngOnDestroy(): void {
    this.#observer?.disconnect();
  }

  get #address(): string {
    return this.#picture.dataset['src'] ?? '';
  }

  /** In the background first, so that nobody sees half a picture. */
  #load(): void {
    this.#observer?.disconnect();
    const address = this.#address;
    const picture = new Image();
    picture.onload = () => this.#show(address);
    picture.onerror = () => this.#show(this.placeholder());
    picture.src = address;
  }

  #show(address: string): void {
    this.#picture.src = address;
    this.shown.set(true);
    this.deferLoad.emit();
  }
}
