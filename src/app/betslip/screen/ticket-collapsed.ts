import { Component, computed, ElementRef, inject, linkedSignal } from '@angular/core';
import { PressMeans } from '../../ui/directives/press-means';
import { TicketFacade } from '../ticket.facade';
import { SlipBetTypes } from './slip-bet-types';
import { SlipHandle } from './slip-handle';
import { SelectionList } from './selection-list';
import { TicketActions } from './ticket-actions';
import { TicketOutcome } from './ticket-outcome';

/** The slip of one or two selections on phones: a bar that opens to just the height that it needs. */
@Component({
  selector: 'ticket-collapsed',
  imports: [PressMeans, SlipBetTypes, SlipHandle, SelectionList, TicketActions, TicketOutcome],
  host: {
    '[class.active]': 'open() || !facade.ticket.isOpen',
    '[class.is-empty]': '!facade.ticket.numberOfSelections',
    '(document:touchmove)': 'leave($event.target)',
  },
  template: `
    @if (facade.ticket.isOpen) {
      <slip-handle [panel]="element" [(open)]="open" />
      <div class="body" [inert]="!open()" [pressMeans]="open()">
        <div class="list">
          <selection-list />
        </div>
        @if (facade.ticket.numberOfSelections > 1) {
          <slip-bet-types [withSystem]="false" />
        }
        <ticket-actions />
      </div>
    } @else {
      <ticket-outcome (decline)="facade.clearOveraskCountdown()" />
    }
  `,
  styleUrl: './slip-panel.css',
})
export class TicketCollapsedComponent {
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly facade = inject(TicketFacade);

  /**
   * How many selections the customer is building a bet of. Nothing until the server has told the slip, as what was
   * in it before is no news, nor while it shows what became of a bet.
   */
  readonly #count = computed(() => {
    const { isOpen, numberOfSelections } = this.facade.ticket;
    return this.facade.known && isOpen ? numberOfSelections : undefined;
  });
  /** The first selection opens the bar; the next one leaves the customer with the page. */
  protected readonly open = linkedSignal<number | undefined, boolean>({
    source: this.#count,
    computation: (count, before) => before?.source === 0 && count === 1,
  });

  /** Whoever scrolls the page wants to see it. */
  protected leave(touched: EventTarget | null): void {
    if (!this.facade.keyboard && !this.element.contains(touched as Node)) this.open.set(false);
  }
}
