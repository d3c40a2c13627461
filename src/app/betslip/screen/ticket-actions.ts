import { Component, computed, inject } from '@angular/core';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { TolvanIcon } from '../../ui/icon/icon';
import { TicketFacade } from '../ticket.facade';
import { BetButton } from './bet-button';
import { errorOf, injectSlipState, mainActions, meaningOf } from './slip-state';
import { SlipKeypad } from './slip-keypad';
import { StakeButton } from './stake-button';
import { TicketStake } from './ticket-stake';

/** The stake, and the way on: to bet, or past what keeps the customer from it. */
@Component({
  selector: 'ticket-actions',
  imports: [
    BetButton,
    ClickGuardDirective,
    SlipKeypad,
    StakeButton,
    TicketStake,
    TolvanIcon,
    TranslateAnyPipe,
    TranslatePipe,
  ],
  templateUrl: './ticket-actions.html',
  styleUrl: './ticket-actions.css',
})
export class TicketActions {
  protected readonly slip = inject(TicketFacade);

  protected readonly state = injectSlipState();
  protected readonly meaning = computed(() => meaningOf(this.slip));
  protected readonly error = computed(() => errorOf(this.slip.ticket));

  /** Past what keeps the customer from his bet. */
  protected goOn(): void {
    const type = mainActions[this.state()];
    if (type && !this.slip.busy) this.slip.dispatch({ type });
  }

  protected toggleFreebet(event: Event): void {
    // The switch follows the slip.
    event.preventDefault();
    const { hasFreebet } = this.slip.ticket;
    this.slip.dispatch({ type: hasFreebet ? 'TICKET.CANCEL_FREEBET' : 'TICKET.TOGGLE_FREEBET' });
  }
}
