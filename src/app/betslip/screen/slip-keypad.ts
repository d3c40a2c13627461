import { Component, computed, inject } from '@angular/core';
import { GlobalVars } from '../../frame/global-vars';
import { KeyBoardComponent } from '../../ui/keypad/key-board';
import { TicketFacade } from '../ticket.facade';

/** The keypad, while the customer types a stake on it. */
@Component({
  selector: 'slip-keypad',
  imports: [KeyBoardComponent],
  template: `
    @if (facade.keyboard) {
      <cd-keyboard
        [text]="facade.typed"
        [buttons]="facade.defaultAmounts"
        [disabledDot]="wholeAmounts()"
        (textChange)="facade.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload: $event })"
        (closeKeyBoard)="facade.toggleKeyboard($event)"
      />
    }
  `,
})
export class SlipKeypad {
  readonly #globalVars = inject(GlobalVars);
  protected readonly facade = inject(TicketFacade);
  protected readonly wholeAmounts = computed(() => !this.#globalVars.licence.decimalKey);
}
