/*
 * Drives one translateX transform from two sides, a horizontal drag and calls to open(). During a
 * drag the left edge follows the pointer without a transition; on release the panel glides to
 * fully shown or fully hidden. Each change of position also reports the covered share of the
 * screen, so a backdrop can keep pace with it.
 */
import { Directive, effect, ElementRef, inject, input, OnDestroy, output, signal } from '@angular/core';
import { GestureController } from '@ionic/angular/gesture-controller';

const shownTransform = 'translateX(0)';
const hiddenTransform = 'translateX(100%)';

/** A hidden panel that the user drags in from the right edge of the screen, and back out. */
@Directive({
  selector: '[panHorizontal]',
  host: {
    '[style.transform]': 'transform()',
    '[style.transition]': `isDragged() ? 'none' : 'transform 300ms ease'`,
  },
})
export class PanHorizontalDirective implements OnDestroy {
  /** Hides the panel when the value becomes true. */
  readonly closed = input(false);
  readonly onOpened = output<boolean>();
  /** The part of the screen that the panel covers, from 0 to 1. */
  readonly onBackground = output<number>();

  protected readonly transform = signal(hiddenTransform);
  protected readonly isDragged = signal(false);

  readonly #gesture = inject(GestureController).create({
    el: inject<ElementRef<HTMLElement>>(ElementRef).nativeElement,
    gestureName: 'pan-horizontal',
    direction: 'x',
    threshold: 20,
    onMove: ({ currentX }) => this.#onMove(currentX),
    onEnd: ({ currentX }) => this.#onEnd(currentX),
  });

  constructor() {
    this.#gesture.enable();
    // The effect reruns only when the input changes, so hiding a reopened panel needs closed to go
    // back to false first.
    effect(() => {
      if (!this.closed()) return;
      this.#hide();
      this.onOpened.emit(false);
    });
  }

  ngOnDestroy(): void {
    this.#gesture.destroy();
  }

  open(): void {
    this.transform.set(shownTransform);
    this.onBackground.emit(1);
    this.onOpened.emit(true);
  }

  #onMove(pointerX: number): void {
    const width = document.body.clientWidth;
    // Clamping keeps the share within 0 to 1: at a width of 400, a pointer at 100 reports 1 - 100
    // / 400 = 0.75.
    const x = Math.min(Math.max(pointerX, 0), width);
    this.isDragged.set(true);
    this.transform.set(`translateX(${x}px)`);
    this.onBackground.emit(1 - x / width);
  }

  #onEnd(pointerX: number): void {
    this.isDragged.set(false);
    // At a width of 400, a release at 201 hides the panel, while one at 200 opens it.
    if (pointerX > document.body.clientWidth / 2) return this.#hide();
    this.open();
  }

  #hide(): void {
    this.transform.set(hiddenTransform);
    this.onBackground.emit(0);
  }
}
