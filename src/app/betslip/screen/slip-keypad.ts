/*
 * Shows the keypad while the slip's keyboard is on and keeps no text of its own. The keypad
 * displays slip.typed, each change goes back as a dispatched action, and closing goes through
 * toggleKeyboard.
 */
import { Component, computed, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { KeyBoardComponent } from '../../ui/keypad/key-board';
import { TicketFacade } from '../ticket.facade';

/** The keypad for stakes. */
@Component({
  selector: 'slip-keypad',
  imports: [KeyBoardComponent],
  template: `
    @if (slip.keyboard) {
      <cd-keyboard
        [text]="slip.typed"
        [buttons]="slip.defaultAmounts"
        [disabledDot]="wholeAmounts()"
        (textChange)="slip.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload: $event! })"
        (closeKeyBoard)="slip.toggleKeyboard($event)"
      />
    }
  `,
})
export class SlipKeypad {
  readonly #globalVars = inject(GlobalVars);
  protected readonly slip = inject(TicketFacade);
  /**
   * Turns off the decimal key where the licence has no decimalKey.
   */
  protected readonly wholeAmounts = computed(() => !this.#globalVars.licence.decimalKey);
}
