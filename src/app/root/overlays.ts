import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { TicketFacade } from '../betslip/ticket.facade';
import { Alerts } from '../platform/alerts';
import { Dialogs } from '../platform/dialogs';
import type { Page } from '../platform/page';
import { PageStack } from '../platform/page-stack';
import { BackHandlers } from '../platform/back-handlers';
import { SideMenus } from '../ui/side-menus';

interface Overlay {
  readonly isOpen: () => unknown;
  readonly close: () => void;
}

/** Closes the topmost overlay (alert, dialog, menu, bet slip) when the user presses "back". */
@Service()
export class Overlays {
  readonly #alerts = inject(Alerts);
  readonly #dialogs = inject(Dialogs);
  readonly #menus = inject(SideMenus);
  readonly #slip = inject(TicketFacade);
  readonly #stack = inject(PageStack);
  readonly #backHandlers = inject(BackHandlers);

  /** The topmost first. */
  readonly #overlays: readonly Overlay[] = [
    // "Back" does nothing while an alert needs an answer.
    { isOpen: () => this.#alerts.blocksBack(), close: () => this.#alerts.dismissButton()?.click() },
    {
      isOpen: () => this.#dialogs.pages().length,
      close: () => this.#goBackIn(this.#dialogs.pages().at(-1)!),
    },
    { isOpen: () => this.#backHandlers.latest(), close: () => this.#backHandlers.latest()?.() },
    { isOpen: () => this.#menus.drawer(), close: () => this.#menus.close(this.#menus.drawer()!) },
    // While traders review a bet, "back" does nothing.
    { isOpen: () => this.#slip.overaskActived, close: noop },
    {
      isOpen: () => !this.#menus.asColumns() && (this.#slip.ticket.Opened || this.#slip.keyboard),
      close: () => this.#slip.dispatch({ type: 'TICKET.CLOSE' }),
    },
    { isOpen: () => this.#stack.top()?.onBack, close: () => this.#stack.top()?.onBack?.() },
  ];

  #goBackIn(dialog: Page): void {
    if (dialog.onBack) dialog.onBack();
    else void dialog.close();
  }

  #top(): Overlay | undefined {
    return this.#overlays.find((overlay) => overlay.isOpen());
  }

  /** Includes alerts that "back" does not close, because they need an answer. */
  isOpen(): boolean {
    return this.#alerts.isOpen() || this.#top() !== undefined;
  }

  /** Returns false if no overlay was open. */
  closeTop(): boolean {
    const top = this.#top();
    top?.close();
    return top !== undefined;
  }
}
