/*
 * Lists the system options of the slip in a panel that folds open, and shows nothing while the
 * slip has no systemOption. The heading is the text of the current system, and a click on an
 * option closes the panel and dispatches that option to the slip.
 */
import { Component, inject, signal } from '@angular/core';
import { SbGridFilter } from '../../ui/bars/sb-grid-filter';
import type { SystemBetOption } from '../bet-choices';
import { TicketFacade } from '../ticket.facade';

/** The choice of how many legs each bet of a system has. */
@Component({
  selector: 'slip-systems',
  imports: [SbGridFilter],
  template: `
    @if (slip.systemOption; as system) {
      <sb-grid-filter [title]="system.text" [blocked]="slip.systemsOptionsBlocked" [(open)]="isOpen">
        @for (option of slip.systemOptions; track option.value) {
          <button type="button" class="figures" (click)="choose(option)">{{ option.text }}</button>
        }
      </sb-grid-filter>
    }
  `,
  styles: `
    :host {
      flex: none;
    }

    sb-grid-filter {
      border-top: 1px solid var(--line);
    }

    button {
      width: 100%;
      min-height: var(--tap);
      padding: 0 var(--gap-3);
      border: 0;
      border-top: 1px solid var(--line);
      background: none;
      text-align: start;
      cursor: pointer;
    }
  `,
})
export class SlipSystems {
  protected readonly slip = inject(TicketFacade);
  /**
   * Bound in both directions: the panel's own heading can change it as well as choose.
   */
  protected readonly isOpen = signal(false);

  /**
   * The whole option is the payload, not just its value.
   */
  protected choose(payload: SystemBetOption): void {
    this.isOpen.set(false);
    this.slip.dispatch({ type: 'TICKET.SET_NEW_MULTIPLE_SELECTION', payload });
  }
}
