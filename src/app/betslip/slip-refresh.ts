import { DOCUMENT } from '@angular/common';
import { DestroyRef, inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, timer } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { OtherTabs } from '../core/other-tabs';
import type { C_TicketApuestas } from './ticket';
import { update } from './ticket-operations';
import { Step, TicketService } from './ticket.service';

/** A bet that was sent keeps its odds, so there is nothing to refresh. */
const isAtRest = ({ isOpen, awaitsNumber }: C_TicketApuestas) => !isOpen && !awaitsNumber;

/** Refreshes the slip: odds change, and other tabs of the browser edit the same slip. */
@Service()
export class SlipRefresh {
  readonly #document = inject(DOCUMENT);
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #tabs = inject(OtherTabs);
  readonly #destroyed = inject(DestroyRef);

  /** `shown` returns the slip as the customer sees it, `needsAnswer` whether a message of it must be answered first. */
  start(shown: () => C_TicketApuestas, waits: () => boolean): void {
    const { isDesktop, tk_desk_rt, tk_rt } = this.#globalVars;
    const whileAlive = takeUntilDestroyed<unknown>(this.#destroyed);
    const isMoving = () => {
      const ticket = shown();
      return ticket.numberOfSelections > 0 && !waits() && !isAtRest(ticket);
    };
    let known: C_TicketApuestas | undefined;
    /** A new message stays for at least one interval, since the next reply may remove it. */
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

  /** Loads the current odds when the customer asks for them. */
  look(): Step {
    return { newOdds: true, send: (ticket) => (isAtRest(ticket) ? undefined : update()) };
  }
}
