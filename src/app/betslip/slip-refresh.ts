import { DOCUMENT } from '@angular/common';
import { DestroyRef, inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, timer } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { OtherTabs } from '../core/other-tabs';
import type { C_TicketApuestas } from './ticket';
import { update } from './ticket-operations';
import { Step, TicketService } from './ticket.service';

/** A bet that was sent is shown with the odds that it was sent with. */
const isAtRest = ({ isOpen, awaitsNumber }: C_TicketApuestas) => !isOpen && !awaitsNumber;

/** Keeps the slip on screen as the server holds it: odds move, and other tabs change it as well. */
@Service()
export class SlipRefresh {
  readonly #document = inject(DOCUMENT);
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #tabs = inject(OtherTabs);
  readonly #destroyed = inject(DestroyRef);

  /** `shown` is the slip as the customer sees it; `waits` tells whether he has to answer it first. */
  start(shown: () => C_TicketApuestas, waits: () => boolean): void {
    const { isDesktop, tk_desk_rt, tk_rt } = this.#globalVars;
    const whileAlive = takeUntilDestroyed<unknown>(this.#destroyed);
    const isMoving = () => {
      const ticket = shown();
      return ticket.numberOfSelections > 0 && !waits() && !isAtRest(ticket);
    };
    let known: C_TicketApuestas | undefined;
    /** What has just come up has to be read before the next answer takes it away. */
    const isNews = () => {
      const [before, { hasErrors, hasChangesInOdds }] = [known, shown()];
      known = this.#server.ticket();
      return known !== before && (hasErrors || hasChangesInOdds);
    };
    const refresh = () =>
      this.#server.ask({ own: true, newOdds: true, send: () => (isMoving() ? update() : undefined) });

    timer(0, isDesktop ? tk_desk_rt : tk_rt)
      .pipe(whileAlive)
      .subscribe(() => {
        if (!isNews() && !this.#server.steps().length && isMoving()) refresh();
      });
    fromEvent(this.#document, 'visibilitychange')
      .pipe(whileAlive)
      .subscribe(() => {
        if (this.#document.hidden) return;
        this.#server.read();
        refresh();
      });
    this.#tabs.on('slip:changed', () => {
      if (!this.#document.hidden) this.#server.read();
    });
  }

  /** Asks for the present odds at the customer's wish. */
  look(): Step {
    return { newOdds: true, send: (ticket) => (isAtRest(ticket) ? undefined : update()) };
  }
}
