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
const isFinal = ({ isOpen, awaitsNumber }: C_TicketApuestas) => !isOpen && !awaitsNumber;

/** Refreshes the slip: odds change, and other tabs of the browser edit the same slip. */
@Service()
export class SlipRefresh {
  readonly #document = inject(DOCUMENT);
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #tabs = inject(OtherTabs);
  readonly #destroyed = inject(DestroyRef);

  /**
   * `shown` returns the slip as the customer sees it. The odds are not refreshed while `needsAnswer` returns true: the
   * customer has to answer a message first.
   */
  start(shown: () => C_TicketApuestas, needsAnswer: () => boolean): void {
    const { isDesktop, tk_desk_rt, tk_rt } = this.#globalVars;
    const untilDestroyed = takeUntilDestroyed<unknown>(this.#destroyed);
    const canRefresh = () => {
      const ticket = shown();
      return ticket.numberOfSelections > 0 && !needsAnswer() && !isFinal(ticket);
    };
    let previous: C_TicketApuestas | undefined;
    /** A new message stays for at least one interval, since the next reply may remove it. */
    const hasNewMessage = () => {
      const [before, { hasErrors, hasChangesInOdds }] = [previous, shown()];
      previous = this.#server.ticket();
      return previous !== before && (hasErrors || hasChangesInOdds);
    };
    const refresh = () =>
      this.#server.enqueue({
        isBackground: true,
        refreshesOdds: true,
        createRequest: () => (canRefresh() ? update() : undefined),
      });

    timer(0, isDesktop ? tk_desk_rt : tk_rt)
      .pipe(untilDestroyed)
      .subscribe(() => {
        if (!hasNewMessage() && !this.#server.steps().length && canRefresh()) refresh();
      });
    fromEvent(this.#document, 'visibilitychange')
      .pipe(untilDestroyed)
      .subscribe(() => {
        if (this.#document.hidden) return;
        this.#server.reload();
        refresh();
      });
    this.#tabs.on('slip:changed', () => {
      if (!this.#document.hidden) this.#server.reload();
    });
  }

  /** Loads the current odds when the customer asks for them. */
  refreshStep(): Step {
    return { refreshesOdds: true, createRequest: (ticket) => (isFinal(ticket) ? undefined : update()) };
  }
}
