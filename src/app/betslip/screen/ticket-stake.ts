import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { TicketFacade } from '../ticket.facade';
import { StakeButton } from './stake-button';

/** The total stake. A click opens or closes the keypad for it. */
@Component({
  selector: 'ticket-stake',
  imports: [StakeButton, TranslatePipe],
  template: `
    <stake-button
      [amount]="slip.ticket.TotalLocal"
      [note]="isPerBet() ? ('eachBet' | translate) : ''"
      [selected]="typing()"
      [disabled]="slip.ticket.hasFreebet"
      (toggleKeypad)="toggleKeypad()"
    />
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class TicketStake {
  protected readonly slip = inject(TicketFacade);

  protected readonly typing = computed(() => {
    const { severalSingles, selectedLine } = this.slip.ticket;
    return this.slip.keyboard && !(severalSingles && selectedLine);
  });
  /** With several singles, the typed amount is the stake of each one, not their sum. */
  protected readonly isPerBet = computed(
    () => this.typing() && this.slip.ticket.severalSingles && Boolean(this.slip.typed),
  );

  protected toggleKeypad(): void {
    if (this.slip.keyboard && !this.typing()) this.slip.dispatch({ type: 'LINE_ITEM.UNSELECT' });
    else this.slip.toggleKeyboard(this.slip.typed);
  }
}
