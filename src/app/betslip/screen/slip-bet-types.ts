import { Component, computed, inject, input } from '@angular/core';
import { SbFilter } from '../../ui/bars/sb-filter';
import type { BetTypeTab } from '../bet-choices';
import { betTypes } from '../ticket';
import { TicketFacade } from '../ticket.facade';

/** The ways to bet on the selections of the slip. */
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
  /** Systems need more selections than the small bar has room for. */
  readonly withSystem = input(true);

  protected readonly tabs = computed(() =>
    this.slip.filters.filter(({ value }) => this.withSystem() || value !== betTypes.system),
  );

  protected choose({ value }: Pick<BetTypeTab, 'value'>): void {
    this.slip.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: value });
  }
}
