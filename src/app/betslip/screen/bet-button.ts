/*
 * Offers a single button whose label follows the state of the slip, while a click dispatches
 * `TICKET.PLACE_BET` in every state. The store therefore has to decide what the click means.
 * `aria-disabled` only announces that the slip is busy; the button still receives clicks.
 */
import { Component, computed, inject } from '@angular/core';
import { ParseStakeMoney } from '../../core/format/parse-money';
import { TranslatePipe } from '../../core/translate-pipe';
import { TicketFacade } from '../ticket.facade';
import { figuresOf } from './slip-state';

/** Places the bet, saves the stake that is being typed, or accepts the offer of the traders. */
@Component({
  selector: 'bet-button',
  imports: [ParseStakeMoney, TranslatePipe],
  template: `
    <button
      type="button"
      class="button"
      [class.button--main]="!slip.keyboard"
      [class.freebet]="slip.ticket.hasFreebet"
      [attr.aria-disabled]="(slip.busy && !slip.placing) || null"
      [attr.aria-busy]="slip.placing || null"
      (click)="slip.dispatch({ type: 'TICKET.PLACE_BET' })"
    >
      {{ label() | translate }}
      <small class="figures">{{ 'hDetailsGan' | translate }}: {{ winnings() | parseStakeMoney }}</small>
    </button>
  `,
  styles: `
    :host {
      display: grid;
    }

    button {
      flex-direction: column;
      gap: 0;
      min-height: 52px;
      line-height: 1.25;
      touch-action: manipulation;
    }

    .freebet {
      background: var(--freebet);
      color: var(--on-freebet);
    }

    small {
      font-size: var(--text-small);
      font-weight: 500;
    }
  `,
})
export class BetButton {
  protected readonly slip = inject(TicketFacade);
  /**
   * The order sets the priority: a bet being placed hides the other states, and an open keypad
   * comes before a freebet, because the click then concerns the stake.
   */
  protected readonly label = computed(() => {
    if (this.slip.placing) return 'placingBet';
    if (this.slip.keyboard) return 'setStake';
    return this.slip.ticket.hasFreebet ? 'placeFreebet' : 'placeBet';
  });
  /**
   * Recomputed from the current ticket, so it changes together with stake and odds.
   */
  protected readonly winnings = computed(() => figuresOf(this.slip.ticket).winnings);
}
