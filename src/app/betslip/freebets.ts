import { inject, Service } from '@angular/core';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { SlipDialogs } from './slip-dialogs';
import { TrackingService } from '../core/tracking/tracking.service';
import { betTypes, C_TicketApuestas, keyOf } from './ticket';
import {
  addFreebet,
  changeAmountBet,
  OrderRequest,
  removeFreebet,
  setAmountSelection,
} from './ticket-operations';
import { Answer, CreateRequest, editStep, Step, TicketService } from './ticket.service';

/** How often a request that restores a stake is sent at most, if its replies are lost. */
const maxAttempts = 5;

/** Adds and removes free bets. A free bet replaces the customer's own stake until the free bet is removed. */
@Service()
export class Freebets {
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #dialogs = inject(SlipDialogs);
  readonly #tracking = inject(TrackingService);
  readonly #events = inject(Events);

  /** The customer's last stakes without a free bet, by the key of their entry. */
  readonly #ownStakes = new Map<string, number>();
  #ownTotal?: number;
  /** The customer has added or removed a free bet himself, so no message is needed when the free bet disappears. */
  #isRequested = false;

  async choose(): Promise<void> {
    if (!this.#globalVars.user.logged && !(await this.#dialogs.login())) return;
    void this.#dialogs.chooseFreebet();
    this.#tracking.event('FreeBetToogle', { data: { freeBetActivated: true } });
  }

  add(voucher: string): Step {
    return editStep(() => this.#markRequested(addFreebet(voucher)), {
      onDone: ({ hasFreebet }) => {
        if (hasFreebet) return this.#server.enqueue(this.#stakeFreebet());
        this.#dialogs.refuseFreebet();
        this.#server.enqueue(this.cancel());
      },
    });
  }

  cancel(): Step {
    return editStep(() => (this.#globalVars.user.logged ? this.#markRequested(removeFreebet()) : undefined));
  }

  #markRequested(request: OrderRequest): OrderRequest {
    this.#isRequested = true;
    return request;
  }

  onAnswer({ now, before }: Answer): void {
    const isRequested = this.#isRequested || !before.isOpen;
    this.#isRequested = false;
    // The free bet has been used, so the menu counts one less.
    if (before.hasFreebet && now.isConfirmed && !before.isConfirmed) this.#events.publish('badges:refresh');
    if (before.hasFreebet && !now.hasFreebet && now.isOpen) {
      this.#restoreStakes(now, before);
      if (!isRequested && now.numberOfSelections) this.#dialogs.showFreebetGone();
    } else this.#storeOwnStakes(now);
  }

  #storeOwnStakes({ entries, FreebetInstance, Total }: C_TicketApuestas): void {
    if (!FreebetInstance) this.#ownTotal = Total;
    for (const entry of entries)
      if (entry.Amount !== FreebetInstance?.Amount) this.#ownStakes.set(keyOf(entry), entry.Amount);
  }

  /** Stakes the whole amount of the free bet, also below the minimum for the customer's own money. */
  #stakeFreebet(): Step {
    return editStep(({ FreebetInstance }) => FreebetInstance && changeAmountBet(FreebetInstance.Amount));
  }

  /**
   * Restores the stakes, so that the amount of the free bet is not staked with the customer's own money. The server
   * stores a stake for combined bets even while the slip holds singles and does not show it.
   */
  #restoreStakes(now: C_TicketApuestas, before: C_TicketApuestas): void {
    // Another free bet may have been added before the request is sent.
    const enqueue = (createRequest: CreateRequest) =>
      this.#server.enqueue(
        editStep((ticket) => (ticket.hasFreebet ? undefined : createRequest(ticket)), { maxAttempts }),
      );
    const total = this.#ownTotal ?? this.#globalVars.licence.minStake;
    enqueue(() => changeAmountBet(total));
    if (now.BetType !== betTypes.single) return;
    for (const entry of now.entries) {
      const key = keyOf(entry);
      const ownStake = (before.find(key) ? this.#ownStakes.get(key) : entry.Amount) ?? total;
      enqueue((ticket) => {
        const found = ticket.find(key);
        return found && found.Amount !== ownStake ? setAmountSelection(found, ownStake) : undefined;
      });
    }
  }
}
