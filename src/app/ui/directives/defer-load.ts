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

/** Loads an image from its `data-src` when it comes into view, and fades it in. */
@Directive({
  selector: 'img[deferLoad]',
  host: { '[class]': `shown() ? transition() : ''`, '[style.opacity]': 'shown() ? null : 0' },
})
export class DeferLoadDirective implements OnDestroy {
  /** The address of the image that is shown when loading fails. */
  readonly placeholder = input('');
  /** The CSS class of the loaded image. */
  readonly transition = input('fade-in');
  /** Emits when the image or its placeholder is shown. */
  readonly deferLoad = output();

  protected readonly shown = signal(false);
  readonly #image = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
  #observer?: IntersectionObserver;

  constructor() {
    afterNextRender(() => {
      if (!('IntersectionObserver' in globalThis)) return this.#show(this.#address);
      this.#observer = new IntersectionObserver((entries) => {
        if (entries.some(({ isIntersecting }) => isIntersecting)) this.#load();
      });
      this.#observer.observe(this.#image);
    });
  }

  ngOnDestroy(): void {
    this.#observer?.disconnect();
  }

  get #address(): string {
    return this.#image.dataset['src'] ?? '';
  }

  /** Preloads the image, so that it does not appear in parts. */
  #load(): void {
    this.#observer?.disconnect();
    const address = this.#address;
    const image = new Image();
    image.onload = () => this.#show(address);
    image.onerror = () => this.#show(this.placeholder());
    image.src = address;
  }

  #show(address: string): void {
    this.#image.src = address;
    this.shown.set(true);
    this.deferLoad.emit();
  }
}
