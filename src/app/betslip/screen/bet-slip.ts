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

const latePanels = new LazyParts(() => import('./slip-panels'));

/** What fits into the small bar. */
const fewSelections = 2;

/** The bet slip, in the form that the screen and its content ask for. */
@Component({
  selector: 'bet-slip',
  imports: [RenderWhenIdle, NgComponentOutlet],
  template: `
    @if (panels(); as panel) {
      <ng-container *ngComponentOutlet="panel.SlipNews" />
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

  /** Beside the page instead of over it. */
  readonly column = input(false, { transform: booleanAttribute });

  protected readonly panels = latePanels.inject({ inView: inject(SideMenus).asColumns() });
  protected readonly ticket = computed(() => this.#slip.ticket);

  /** An open sheet stays one while selections are taken out of it. */
  protected readonly isLarge = linkedSignal<C_TicketApuestas, boolean>({
    source: () => this.#slip.ticket,
    computation: ({ Opened, numberOfSelections }, before) =>
      numberOfSelections > fewSelections || (Opened && before?.value === true),
  });
  /**
   * How many selections the customer is building a bet of. Nothing until the server has told the slip, as what was
   * in it before is no news, nor while it shows what became of a bet.
   */
  readonly #count = computed(() => {
    const { isOpen, numberOfSelections } = this.#slip.ticket;
    return this.#slip.known && isOpen ? numberOfSelections : undefined;
  });

  constructor() {
    // Whoever goes to another page, or back, wants to see it.
    effect(() => {
      if (this.#stack.top()) untracked(() => this.#show(false));
    });
    this.#onChange(this.#count, (count, before) => {
      if (count === undefined || before === undefined) return;
      // The first selection shows the slip; the next one leaves the customer with the page.
      if (count > before && before <= fewSelections) this.#show(before === 0 && count === 1);
      if (count < before && !this.isLarge()) this.#show(false);
    });
    // A bet that was refused must not look like one that was placed.
    this.#onChange(
      () => this.#slip.placing,
      (isPlacing) => {
        if (!isPlacing && this.#count()) this.#show(true);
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

  /** In the column all of it is always there. */
  #show(all: boolean): void {
    const { ticket } = this.#slip;
    if (!this.column() && ticket.Opened !== all)
      this.#slip.dispatch({ type: all ? 'TICKET.OPEN' : 'TICKET.CLOSE' });
  }
}
