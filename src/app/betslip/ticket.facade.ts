import { inject, Service } from '@angular/core';
import { TicketService } from './ticket.service';

/** Everything that can happen to the bet slip. */
export interface TicketAction {
  readonly type: 'TICKET.INIT';
}

/** The store of the bet slip: whatever changes it is an action. */
@Service()
export class TicketFacade {
  readonly #service = inject(TicketService);

  readonly #handlers: Record<TicketAction['type'], () => void> = {
    'TICKET.INIT': () => this.#service.init(),
  };

  dispatch({ type }: TicketAction): void {
    this.#handlers[type]();
  }
}
