import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TicketFacade } from '../ticket.facade';
import { StakeButton } from './stake-button';

/** The stake of the ticket; a tap opens the keypad for it, or closes it. */
@Component({
  selector: 'ticket-stake',
  imports: [StakeButton, TranslatePipe],
  template: `
    <stake-button
      [amount]="facade.ticket.TotalLocal"
      [note]="typesEach() ? ('eachBet' | translate) : ''"
      [selected]="typing()"
      [disabled]="facade.ticket.hasFreebet"
      (press)="toggleKeypad()"
    />
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class TicketStake {
  protected readonly facade = inject(TicketFacade);

  protected readonly typing = computed(() => {
    const { severalSingles, selectedLine } = this.facade.ticket;
    return this.facade.keyboard && !(severalSingles && selectedLine);
  });
  /** What is typed for several singles is the stake of every one, not their sum. */
  protected readonly typesEach = computed(
    () => this.typing() && this.facade.ticket.severalSingles && this.facade.typed !== '',
  );

  protected toggleKeypad(): void {
    if (this.facade.keyboard && !this.typing()) this.facade.dispatch({ type: 'LINE_ITEM.UNSELECT' });
    else this.facade.toggleKeyboard(this.facade.typed);
  }
}
