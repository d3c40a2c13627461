/*
 * Renders one ticket-selection for each entry of the slip, tracked by keyOf so that a row keeps
 * its component while its key stays the same.
 */
import { Component, inject } from '@angular/core';
import { keyOf } from '../ticket';
import { TicketFacade } from '../ticket.facade';
import { TicketSelectionComponent } from './ticket-selection';

@Component({
  selector: 'selection-list',
  imports: [TicketSelectionComponent],
  template: `
    @for (entry of slip.ticket.entries; track keyOf(entry)) {
      <ticket-selection [lineItem]="entry" />
    }
  `,
})
export class SelectionList {
  protected readonly slip = inject(TicketFacade);
  protected readonly keyOf = keyOf;
}
