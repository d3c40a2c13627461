import { Component, computed, inject } from '@angular/core';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { TolvanIcon } from '../../ui/icon/icon';
import { TicketFacade } from '../ticket.facade';
import { BetButton } from './bet-button';
import { errorOf, injectSlipState, mainActions, clickGuardValue } from './slip-state';
import { SlipKeypad } from './slip-keypad';
import { StakeButton } from './stake-button';
import { TicketStake } from './ticket-stake';

/** The stake and the main button, which places the bet or accepts an error or changed odds. */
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
  protected readonly guardValue = computed(() => clickGuardValue(this.slip));
  protected readonly error = computed(() => errorOf(this.slip.ticket));

  /** Runs the main action, which clears the error or accepts the changed odds. */
  protected runMainAction(): void {
    const type = mainActions[this.state()];
    if (type && !this.slip.busy) this.slip.dispatch({ type });
  }

  protected toggleFreebet(event: Event): void {
    // The switch shows the state of the slip, which changes with the server's reply.
    event.preventDefault();
    const { hasFreebet } = this.slip.ticket;
    this.slip.dispatch({ type: hasFreebet ? 'TICKET.CANCEL_FREEBET' : 'TICKET.TOGGLE_FREEBET' });
  }
}
