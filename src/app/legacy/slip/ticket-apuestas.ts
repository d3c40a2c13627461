import { Component, computed, DestroyRef, effect, inject, signal, untracked } from '@angular/core';
import { TrackingService } from '../../core/tracking/tracking.service';
import { slipOfPage, SlipViews } from '../../betslip/slip-view';
import { TicketFacade } from '../../betslip/ticket.facade';
import type { BetTypeTab } from '../../betslip/bet-choices';
import { GlobalVars } from '../../core/global-vars';
import { Texts } from '../../core/texts';
import { TrackEvent } from '../../core/tracking/track-event';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { SbFilter } from '../../ui/bars/sb-filter';
import { DialogHead } from '../../ui/dialog-head/dialog-head';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { FreebetSwitch } from './freebet-switch';
import { olderSlip, olderTabs } from './older-slip';
import { SlipFooter } from './slip-footer';
import { SlipLines } from './slip-lines';
import { SlipReceipt } from '../../betslip/receipt/slip-receipt';

/** The older view of the bet slip, shown over the page. Both views show and change the same bet. */
@Component({
  selector: 'tolvan-ticket',
  imports: [
    DialogHead,
    ClickGuardDirective,
    SbFilter,
    SlipFooter,
    SlipLines,
    SlipReceipt,
    TrackEvent,
    TranslateAnyPipe,
    TranslatePipe,
  ],
  templateUrl: './ticket-apuestas.html',
  styleUrl: './ticket-apuestas.css',
})
export class TicketApuestas {
  readonly #globalVars = inject(GlobalVars);
  readonly #freebets = inject(FreebetSwitch);
  readonly #texts = inject(Texts);
  readonly #tracking = inject(TrackingService);
  readonly #views = inject(SlipViews);
  protected readonly slip = inject(TicketFacade);
  protected readonly page = injectPage();

  protected readonly withBankers = signal(false);
  protected readonly isPlaced = computed(() => this.slip.ticket.outcome === 'placed');
  protected readonly tabs = computed(() =>
    olderTabs(this.slip.ticket, this.#globalVars.licenseType).map((tab) => ({
      ...tab,
      name: this.#texts.of(tab.name),
    })),
  );
  protected readonly selectedTab = computed(() => this.tabs().find(({ selected }) => selected));

  constructor() {
    this.#tracking.event('AccessToTicket', { description: 'Acceso al ticket' });
    this.#views.current = olderSlip(() => this.page.close());
    // Applies a stake that the customer was entering in the slip of the page.
    this.slip.dispatch({ type: 'TICKET.CLOSE' });
    inject(DestroyRef).onDestroy(() => this.#onClose());
    this.#closeWhenDone();
  }

  protected changeType({ value }: Pick<BetTypeTab, 'value'>): void {
    this.#tracking.event('ChangeTypeBet', { description: 'Cambio de tipo de apuesta' });
    this.slip.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload: value });
  }

  protected toggleFreebet(event: Event): void {
    // The switch changes when the slip does.
    event.preventDefault();
    this.#freebets.toggle();
  }

  protected clear(): void {
    this.slip.dispatch({ type: 'TICKET.DELETE_ALL' });
    if (!this.slip.ticket.numberOfSelections) void this.page.close();
  }

  protected async openConditions(): Promise<void> {
    await this.page.close();
    this.#globalVars.rootScope.gotoPage('InformationPage', { type: 'condmadrid' }, 'push');
  }

  /**
   * Closes this view when it is empty, when the page changes, and when a trader has to approve the bet: the slip of the
   * page shows that.
   */
  #closeWhenDone(): void {
    const { gNav } = this.#globalVars;
    const pageBelow = untracked(() => gNav.top());
    let hadSelections = false;
    effect(() => {
      const { ticket, overaskActived } = this.slip;
      const isEmptied = hadSelections && !ticket.numberOfSelections;
      hadSelections = ticket.numberOfSelections > 0;
      if (isEmptied || overaskActived || ticket.awaitsNumber || gNav.top() !== pageBelow)
        void this.page.close();
    });
  }

  /** Applies a stake that is being entered, and clears the slip after a bet whose receipt the customer has seen. */
  #onClose(): void {
    const { outcome, awaitsNumber } = this.slip.ticket;
    this.slip.dispatch({ type: 'TICKET.CLOSE' });
    if (outcome === 'placed' && !awaitsNumber) this.slip.dispatch({ type: 'TICKET.DELETE_ALL' });
    this.#views.current = slipOfPage;
  }
}
