import { Component, computed, inject, input } from '@angular/core';
import { SbFilter } from '../../ui/bars/sb-filter';
import type { BetTypeTab } from '../bet-choices';
import { betTypes } from '../ticket';
import { TicketFacade } from '../ticket.facade';

/** The tabs for the type of bet. */
@Component({
  selector: 'slip-bet-types',
  imports: [SbFilter],
  template: `
    <sb-filter
      [filters]="tabs()"
      [selected]="slip.selectedFilter"
      [switch]="true"
      [inert]="slip.keyboard"
      (filter)="choose($event)"
    />
  `,
})
export class SlipBetTypes {
  protected readonly slip = inject(TicketFacade);
  /** False in the collapsed bar, which holds too few selections for a system. */
  readonly withSystem = input(true);

  protected readonly tabs = computed(() =>
    this.slip.filters.filter(({ value }) => this.withSystem() || value !== betTypes.system),
  );

  protected choose({ value }: Pick<BetTypeTab, 'value'>): void {
    this.slip.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: value });
  }
}
