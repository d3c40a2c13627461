import { booleanAttribute, Component, computed, effect, inject, input, untracked } from '@angular/core';
import { PageStack } from '../../platform/page-stack';
import { TicketFacade } from '../ticket.facade';
import { TicketComponent } from './ticket';
import { TicketCollapsedComponent } from './ticket-collapsed';

/** What fits into the small bar. */
const fewSelections = 2;

/** The bet slip, in the form that the screen and its content ask for. */
@Component({
  selector: 'bet-slip',
  imports: [TicketCollapsedComponent, TicketComponent],
  template: `
    @if (column() || isLarge()) {
      <ticket [column]="column()" />
    } @else {
      <ticket-collapsed />
    }
  `,
})
export class BetSlip {
  readonly #facade = inject(TicketFacade);

  /** Beside the page instead of over it. */
  readonly column = input(false, { transform: booleanAttribute });
  protected readonly isLarge = computed(() => {
    const { Opened, numberOfSelections } = this.#facade.ticket;
    return Opened || numberOfSelections > fewSelections;
  });

  constructor() {
    const stack = inject(PageStack);
    // Whoever goes to another page, or back, wants to see it.
    effect(() => {
      if (stack.top() && !this.column()) untracked(() => this.#facade.dispatch({ type: 'TICKET.CLOSE' }));
    });
  }
}
