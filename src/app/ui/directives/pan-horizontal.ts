import { Directive, effect, ElementRef, inject, input, OnDestroy, output, signal } from '@angular/core';
import { GestureController } from '@ionic/angular/gesture-controller';

const inside = 'translateX(0)';
const outside = 'translateX(100%)';

/** A panel out of sight that the customer draws in from the right edge of the screen, and pushes back. */
@Directive({
  selector: '[panHorizontal]',
  host: {
    '[style.transform]': 'place()',
    '[style.transition]': `dragged() ? 'none' : 'transform 300ms ease'`,
  },
})
export class PanHorizontalDirective implements OnDestroy {
  /** Turning true sends the panel out. */
  readonly closed = input(false);
  readonly onOpened = output<boolean>();
  /** How much of the screen the panel covers, from 0 to 1. */
  readonly onBackground = output<number>();

  protected readonly place = signal(outside);
  protected readonly dragged = signal(false);

  readonly #gesture = inject(GestureController).create({
    el: inject<ElementRef<HTMLElement>>(ElementRef).nativeElement,
    gestureName: 'pan-horizontal',
    direction: 'x',
    threshold: 20,
    onMove: ({ currentX }) => this.#follow(currentX),
    onEnd: ({ currentX }) => this.#release(currentX),
  });

  constructor() {
    this.#gesture.enable();
    effect(() => {
      if (!this.closed()) return;
      this.#pushOut();
      this.onOpened.emit(false);
    });
  }

  ngOnDestroy(): void {
    this.#gesture.destroy();
  }

  /** Draws it in without a finger. */
  open(): void {
    this.place.set(inside);
    this.onBackground.emit(1);
    this.onOpened.emit(true);
  }

  #follow(finger: number): void {
    const width = document.body.clientWidth;
    const x = Math.min(Math.max(finger, 0), width);
    this.dragged.set(true);
    this.place.set(`translateX(${x}px)`);
    this.onBackground.emit(1 - x / width);
  }

  #release(finger: number): void {
    this.dragged.set(false);
    if (finger > document.body.clientWidth / 2) return this.#pushOut();
    this.open();
  }

  #pushOut(): void {
    this.place.set(outside);
    this.onBackground.emit(0);
  }
}
