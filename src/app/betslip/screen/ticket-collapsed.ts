import { Component, ElementRef, inject } from '@angular/core';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { TicketFacade } from '../ticket.facade';
import { SlipBetTypes } from './slip-bet-types';
import { SlipHandle } from './slip-handle';
import { SelectionList } from './selection-list';
import { TicketActions } from './ticket-actions';
import { TicketOutcome } from './ticket-outcome';

/** The slip of one or two selections on phones: a bar that opens to the height of its content. */
@Component({
  selector: 'ticket-collapsed',
  imports: [ClickGuardDirective, SlipBetTypes, SlipHandle, SelectionList, TicketActions, TicketOutcome],
  host: {
    '[class.active]': 'slip.ticket.Opened || !slip.ticket.isOpen',
    '[class.is-empty]': '!slip.ticket.numberOfSelections',
    '(document:touchmove)': 'closeOnScroll($event.target)',
  },
  template: `
    @if (slip.ticket.isOpen) {
      <slip-handle [panel]="element" />
      <div class="body" [inert]="!slip.ticket.Opened" [clickGuard]="slip.ticket.Opened">
        <div class="list">
          <selection-list />
        </div>
        @if (slip.ticket.numberOfSelections > 1) {
          <slip-bet-types [withSystem]="false" />
        }
        <ticket-actions />
      </div>
    } @else {
      <ticket-outcome (decline)="slip.clearOveraskCountdown()" />
    }
  `,
  styleUrl: './slip-panel.css',
})
export class TicketCollapsedComponent {
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly slip = inject(TicketFacade);

  /** Closes the slip when the customer scrolls the page, but not while he types a stake. */
  protected closeOnScroll(touched: EventTarget | null): void {
    const { ticket, keyboard } = this.slip;
    if (ticket.Opened && !keyboard && !this.element.contains(touched as Node))
      this.slip.dispatch({ type: 'TICKET.CLOSE' });
  }
}
