import { Directive, effect, ElementRef, inject, signal } from '@angular/core';
import { VideoPlayer } from './video-player';

/** A shorter movement is a tap. */
const minDragPx = 6;

/** Lets the customer drag the floating video to another corner of the screen. */
@Directive({
  host: {
    '[class.dragged]': 'dragged()',
    '[class.at-top]': '!corner().bottom',
    '[style.--right]': 'corner().right',
    '[style.--bottom]': 'corner().bottom',
    '[style.left.px]': 'dragged()?.left',
    '[style.top.px]': 'dragged()?.top',
    '(pointerdown)': 'grab($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'drop($event)',
    '(pointercancel)': 'grabbed = undefined; dragged.set(undefined)',
  },
})
export class Dragging {
  readonly #player = inject(VideoPlayer);
  readonly #element: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly corner = signal({ right: 0, bottom: 1 });
  protected readonly dragged = signal<{ left: number; top: number } | undefined>(undefined);
  /** Where the drag started, on the screen and within the video. */
  protected grabbed: { x: number; y: number; insideX: number; insideY: number } | undefined;

  constructor() {
    effect(() => {
      if (this.#player.position() !== 'free') this.corner.set({ right: 0, bottom: 1 });
    });
  }

  protected grab({ clientX: x, clientY: y }: PointerEvent): void {
    if (this.#player.position() !== 'free') return;
    const { left, top } = this.#element.getBoundingClientRect();
    this.grabbed = { x, y, insideX: x - left, insideY: y - top };
  }

  protected move({ clientX, clientY, pointerId, buttons }: PointerEvent): void {
    if (!this.grabbed) return;
    // The mouse button was released outside of the video, so that `pointerup` did not arrive.
    if (!buttons) {
      this.grabbed = undefined;
      return this.dragged.set(undefined);
    }
    const { x, y, insideX, insideY } = this.grabbed;
    if (!this.dragged() && Math.hypot(clientX - x, clientY - y) < minDragPx) return;
    this.#element.setPointerCapture(pointerId);
    this.dragged.set({ left: clientX - insideX, top: clientY - insideY });
  }

  protected drop({ clientX, clientY }: PointerEvent): void {
    this.grabbed = undefined;
    if (!this.dragged()) return;
    this.dragged.set(undefined);
    this.corner.set({
      right: Number(clientX >= innerWidth / 2),
      bottom: Number(clientY >= innerHeight / 2),
    });
  }
}
