import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { TicketFacade } from '../ticket.facade';
import { SlipSummary } from './slip-summary';

/** How far a finger may stray in a tap. */
const slack = 6;

interface Drag {
  readonly from: number;
  /** How far the panel was down when the drag began. */
  readonly start: number;
  readonly range: number;
  offset: number;
}

/** The top line of a panel that opens upwards from the edge of the screen: a tap or a drag opens and closes it. */
@Component({
  selector: 'slip-handle',
  imports: [SlipSummary, TolvanIcon, TranslatePipe],
  host: {
    // Otherwise a mouse may begin to drag a picture of the page below.
    '(mousedown)': '$event.preventDefault()',
    '(pointerdown)': 'begin($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'end()',
    '(pointercancel)': 'end()',
    '(click)': 'tap($event)',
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

  #drag?: Drag;
  #wasDragged = false;

  /** A mouse ends its drag with a click; those of a keyboard have no detail. */
  protected tap({ detail }: MouseEvent): void {
    const endsDrag = detail > 0 && this.#wasDragged;
    if (!endsDrag) this.#show(!this.open());
  }

  protected begin({ clientY, pointerId }: PointerEvent): void {
    this.#wasDragged = false;
    // However fast the finger leaves the handle.
    this.#element.setPointerCapture(pointerId);
    const range = this.panel().offsetHeight - this.#element.offsetHeight;
    const start = this.open() ? 0 : range;
    this.#drag = { from: clientY, start, range, offset: start };
  }

  protected move({ clientY }: PointerEvent): void {
    const drag = this.#drag;
    if (!drag) return;
    const moved = clientY - drag.from;
    if (!this.#wasDragged && Math.abs(moved) < slack) return;
    this.#wasDragged = true;
    drag.offset = Math.min(Math.max(drag.start + moved, 0), drag.range);
    this.panel().style.transition = 'none';
    this.panel().style.transform = `translateY(${drag.offset}px)`;
  }

  /** From where it was left, the panel goes on to the nearer end. */
  protected end(): void {
    const drag = this.#drag;
    this.#drag = undefined;
    if (!drag || !this.#wasDragged) return;
    this.panel().style.transition = '';
    this.panel().style.transform = '';
    this.#show(drag.offset < drag.range / 2);
  }

  #show(all: boolean): void {
    this.#slip.dispatch({ type: all ? 'TICKET.OPEN' : 'TICKET.CLOSE' });
  }
}
