import { NgComponentOutlet } from '@angular/common';
import {
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import { LazyParts } from '../../platform/lazy-parts';
import { PageStack } from '../../platform/page-stack';
import { RenderWhenIdle } from '../../ui/directives/render-when-idle';
import { SideMenus } from '../../ui/side-menus';
import type { C_TicketApuestas } from '../ticket';
import { TicketFacade } from '../ticket.facade';

const lazyPanels = new LazyParts(() => import('./slip-panels'));

/** The highest number of selections that the collapsed bar can show. */
const maxCollapsed = 2;

/** The bet slip: a column on desktops, a sheet or a small bar on phones. */
@Component({
  selector: 'bet-slip',
  imports: [RenderWhenIdle, NgComponentOutlet],
  template: `
    @if (panels(); as panel) {
      <ng-container *ngComponentOutlet="panel.SlipAnnouncer" />
      @if (column() || isLarge()) {
        <ng-container *ngComponentOutlet="panel.TicketComponent; inputs: { column: column() }" />
      } @else {
        <ng-container *renderWhenIdle="ticket().numberOfSelections">
          <ng-container *ngComponentOutlet="panel.TicketCollapsedComponent" />
        </ng-container>
      }
    }
  `,
})
export class BetSlip {
  readonly #slip = inject(TicketFacade);
  readonly #stack = inject(PageStack);

  /** Shown beside the page instead of over it. */
  readonly column = input(false, { transform: booleanAttribute });

  protected readonly panels = lazyPanels.inject({ inView: inject(SideMenus).asColumns() });
  protected readonly ticket = computed(() => this.#slip.ticket);

  /** An open sheet stays a sheet while selections are removed from it. */
  protected readonly isLarge = linkedSignal<C_TicketApuestas, boolean>({
    source: () => this.#slip.ticket,
    computation: ({ Opened, numberOfSelections }, before) =>
      numberOfSelections > maxCollapsed || (Opened && before?.value === true),
  });
  /**
   * The number of selections while the customer edits the slip. Undefined until the slip has been loaded, so that its
   * first content does not count as a change, and while the slip shows the result of a bet.
   */
  readonly #count = computed(() => {
    const { isOpen, numberOfSelections } = this.#slip.ticket;
    return this.#slip.isLoaded && isOpen ? numberOfSelections : undefined;
  });

  constructor() {
    // After a navigation the slip must not cover the new page.
    effect(() => {
      if (this.#stack.top()) untracked(() => this.#setOpen(false));
    });
    this.#onChange(this.#count, (count, before) => {
      if (count === undefined || before === undefined) return;
      // The first selection opens the slip, so that the customer notices it. Further ones leave the page visible.
      if (count > before && before <= maxCollapsed) this.#setOpen(before === 0 && count === 1);
      if (count < before && !this.isLarge()) this.#setOpen(false);
    });
    // A closed slip after sending a bet looks like success, so a rejected bet opens the slip.
    this.#onChange(
      () => this.#slip.placing,
      (isPlacing) => {
        if (!isPlacing && this.#count()) this.#setOpen(true);
      },
    );
  }

  #onChange<T>(source: () => T, react: (now: T, before: T) => void): void {
    let before = untracked(source);
    effect(() => {
      const now = source();
      if (now !== before) untracked(() => react(now, before));
      before = now;
    });
  }

  /** Has no effect in the column, which always shows the whole slip. */
  #setOpen(isOpen: boolean): void {
    const { ticket } = this.#slip;
    if (!this.column() && ticket.Opened !== isOpen)
      this.#slip.dispatch({ type: isOpen ? 'TICKET.OPEN' : 'TICKET.CLOSE' });
  }
}
