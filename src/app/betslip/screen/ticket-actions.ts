import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GlobalVars } from '../../frame/global-vars';
import { PressMeans } from '../../ui/directives/press-means';
import { TolvanIcon } from '../../ui/icon/icon';
import { KeyBoardComponent } from '../../ui/keypad/key-board';
import { TicketFacade } from '../ticket.facade';
import { BetButton } from './bet-button';
import { injectSlipState, mainActions, meaningOf } from './slip-state';
import { StakeButton } from './stake-button';

const noneConfirmed = '51934';

/** The stake, and the way on: to bet, or past what keeps the customer from it. */
@Component({
  selector: 'ticket-actions',
  imports: [BetButton, KeyBoardComponent, PressMeans, StakeButton, TolvanIcon, TranslatePipe],
  templateUrl: './ticket-actions.html',
  styleUrl: './ticket-actions.css',
})
export class TicketActions {
  readonly #globalVars = inject(GlobalVars);
  protected readonly facade = inject(TicketFacade);

  protected readonly state = injectSlipState();
  protected readonly meaning = computed(() => meaningOf(this.facade));
  protected readonly wholeAmounts = computed(() => !this.#globalVars.licence.decimalKey);
  protected readonly typingTotal = computed(() => {
    const { severalSingles, selectedLine } = this.facade.ticket;
    return this.facade.keyboard && !(severalSingles && selectedLine);
  });
  /** What is typed for several singles is the stake of every one, not their sum. */
  protected readonly typesEach = computed(
    () => this.typingTotal() && this.facade.ticket.severalSingles && this.facade.typed !== '',
  );
  protected readonly error = computed(() => {
    const { OrderErrors, OrderErrorMessages } = this.facade.ticket;
    return Object.keys(OrderErrors)[0] === noneConfirmed
      ? 'Ninguna de las apuestas ha sido confirmada'
      : OrderErrorMessages[0];
  });

  /** Past what keeps the customer from his bet. */
  protected goOn(): void {
    const type = mainActions[this.state()];
    if (type && !this.facade.busy) this.facade.dispatch({ type });
  }

  protected toggleKeypad(): void {
    if (this.facade.keyboard && !this.typingTotal()) this.facade.dispatch({ type: 'LINE_ITEM.UNSELECT' });
    else this.facade.toggleKeyboard(this.facade.typed);
  }

  protected type(payload: string): void {
    this.facade.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload });
  }

  protected toggleFreebet(event: Event): void {
    // The switch follows the slip.
    event.preventDefault();
    const { hasFreebet } = this.facade.ticket;
    this.facade.dispatch({ type: hasFreebet ? 'TICKET.CANCEL_FREEBET' : 'TICKET.TOGGLE_FREEBET' });
  }
}
