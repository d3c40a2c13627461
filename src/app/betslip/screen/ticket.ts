/*
 * Assembles the parts of the slip and lets the classes of its host element follow the ticket. An
 * open ticket gives the class for the sheet, and a ticket that is no longer open counts as active
 * even when Opened is false. Declining and clearing both end in calls to the facade, which holds
 * the ticket.
 */
import { booleanAttribute, Component, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { TolvanIcon } from '../../ui/icon/icon';
import { TicketFacade } from '../ticket.facade';
import { SlipBetTypes } from './slip-bet-types';
import { SlipHandle } from './slip-handle';
import { SlipSummary } from './slip-summary';
import { SlipSystems } from './slip-systems';
import { SelectionList } from './selection-list';
import { TicketActions } from './ticket-actions';
import { TicketBonusComponent } from './ticket-bonus';
import { TicketOutcome } from './ticket-outcome';

/** The whole slip: a sheet over the page on phones, a column beside it on desktops. */
@Component({
  selector: 'ticket',
  imports: [
    ClickGuardDirective,
    SlipBetTypes,
    SlipHandle,
    SlipSummary,
    SlipSystems,
    SelectionList,
    TicketActions,
    TicketBonusComponent,
    TicketOutcome,
    TolvanIcon,
    TranslatePipe,
  ],
  host: {
    '[class.column]': 'column()',
    '[class.sheet]': 'slip.ticket.isOpen',
    '[class.active]': 'slip.ticket.Opened || !slip.ticket.isOpen',
  },
  templateUrl: './ticket.html',
  styleUrls: ['./slip-panel.css', './ticket.css'],
})
export class TicketComponent {
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly slip = inject(TicketFacade);

  /**
   * The transform lets the bare attribute count as true, while the text "false" gives false.
   */
  readonly column = input(false, { transform: booleanAttribute });

  /** Keeps the slip open when other singles have been placed, since the customer has to see them. */
  protected decline(): void {
    // A confirmed ticket only loses its countdown and remains in the slip. Any other ticket is
    // closed and emptied.
    if (this.slip.ticket.isConfirmed) this.slip.clearOveraskCountdown();
    else this.clear();
  }

  protected clear(): void {
    // Unlike clear in TicketOutcome, which only empties the slip, this closes it first.
    this.slip.dispatch({ type: 'TICKET.CLOSE' });
    this.slip.dispatch({ type: 'TICKET.DELETE_ALL' });
  }
}
