import { Component, computed, effect, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { ClickGuard } from '../../ui/directives/click-guard';
import { TolvanIcon } from '../../ui/icon/icon';
import { TicketFacade } from '../ticket.facade';
import { SlipSummary } from './slip-summary';

/** How far a finger may move during a tap, in pixels. */
const maxTapMove = 6;

interface Drag {
  readonly startY: number;
  /** The offset of the panel when the drag began, in pixels. */
  readonly startOffset: number;
  readonly range: number;
  offset: number;
}

/** The top line of the panel at the lower edge of the screen. A tap or a drag opens and closes the panel. */
@Component({
  selector: 'slip-handle',
  imports: [SlipSummary, TolvanIcon, TranslatePipe],
  host: {
    // Prevents the browser from starting its own drag, for example of an image on the page below.
    '(mousedown)': '$event.preventDefault()',
    '(pointerdown)': 'startDrag($event)',
    '(pointermove)': 'moveDrag($event)',
    '(pointerup)': 'endDrag()',
    '(pointercancel)': 'endDrag()',
    '(click)': 'onClick($event)',
  },
  template: `
    <button type="button" [attr.aria-expanded]="open()">
      <slip-summary [title]="title()" />
      @if (open()) {
        <span class="hidden-text">{{ 'close' | translate }}</span>
      }
      <tolvan-icon [name]="open() ? 'arrow-bottom' : 'arrow-top'" />
    </button>
  `,
  styleUrl: './slip-handle.css',
})
export class SlipHandle {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly #slip = inject(TicketFacade);

  readonly panel = input.required<HTMLElement>();
  protected readonly open = computed(() => this.#slip.ticket.Opened);

  protected readonly title = computed(() => {
    if (this.open()) return 'tTitle';
    return this.#slip.ticket.numberOfSelections === 1 ? 'oneSelection' : 'v2_selec';
  });

  readonly #guard = new ClickGuard();
  #drag?: Drag;
  #wasDragged = false;

  constructor() {
    effect(() => this.#guard.setAction(this.open()));
  }

  /** Ignores the click that follows a drag with the mouse. Clicks from the keyboard have a `detail` of 0. */
  protected onClick({ detail }: MouseEvent): void {
    const endsDrag = detail > 0 && this.#wasDragged;
    // The slip also opens by itself: a click at that moment was meant to open it, too.
    const isTooSoon = this.open() && !this.#guard.accepts();
    if (!endsDrag && !isTooSoon) this.#setOpen(!this.open());
  }

  protected startDrag({ clientY, pointerId }: PointerEvent): void {
    this.#wasDragged = false;
    // Continues the drag when the finger leaves the handle.
    this.#element.setPointerCapture(pointerId);
    const range = this.panel().offsetHeight - this.#element.offsetHeight;
    const startOffset = this.open() ? 0 : range;
    this.#drag = { startY: clientY, startOffset, range, offset: startOffset };
  }

  protected moveDrag({ clientY }: PointerEvent): void {
    const drag = this.#drag;
    if (!drag) return;
    const moved = clientY - drag.startY;
    if (!this.#wasDragged && Math.abs(moved) < maxTapMove) return;
    this.#wasDragged = true;
    drag.offset = Math.min(Math.max(drag.startOffset + moved, 0), drag.range);
    this.panel().style.transition = 'none';
    this.panel().style.transform = `translateY(${drag.offset}px)`;
  }

  /** After a drag, the panel opens or closes completely, whichever is nearer. */
  protected endDrag(): void {
    const drag = this.#drag;
    this.#drag = undefined;
    if (!drag || !this.#wasDragged) return;
    this.panel().style.transition = '';
    this.panel().style.transform = '';
    this.#setOpen(drag.offset < drag.range / 2);
  }

  #setOpen(isOpen: boolean): void {
    this.#slip.dispatch({ type: isOpen ? 'TICKET.OPEN' : 'TICKET.CLOSE' });
  }
}
