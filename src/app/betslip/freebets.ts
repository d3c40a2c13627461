import { inject, Service } from '@angular/core';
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
import { Answer, change, Step, TicketService } from './ticket.service';

/** How often the request that restores a stake is sent when its answers are lost. */
const tries = 5;

/** Adds and removes free bets. A free bet replaces the customer's own stake, which is restored when the free bet is removed. */
@Service()
export class Freebets {
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #dialogs = inject(SlipDialogs);
  readonly #tracking = inject(TrackingService);

  /** The customer's last stakes without a free bet, by the key of their entry. */
  readonly #own = new Map<string, number>();
  #ownTotal?: number;
  /** The customer has added or removed a free bet himself, so no message is needed when the free bet disappears. */
  #isWished = false;

  async choose(): Promise<void> {
    if (!this.#globalVars.user.logged && !(await this.#dialogs.login())) return;
    void this.#dialogs.chooseFreebet();
    this.#tracking.event('FreeBetToogle', { data: { freeBetActivated: true } });
  }

  add(voucher: string): Step {
    return change(() => this.#wished(addFreebet(voucher)), {
      after: ({ hasFreebet }) => {
        if (hasFreebet) return this.#server.ask(this.#stake());
        this.#dialogs.refuseFreebet();
        this.#server.ask(this.cancel());
      },
    });
  }

  cancel(): Step {
    return change(() => (this.#globalVars.user.logged ? this.#wished(removeFreebet()) : undefined));
  }

  #wished(request: OrderRequest): OrderRequest {
    this.#isWished = true;
    return request;
  }

  follow({ now, before }: Answer): void {
    const isWished = this.#isWished || !before.isOpen;
    this.#isWished = false;
    if (before.hasFreebet && !now.hasFreebet && now.isOpen) {
      this.#giveBack(now, before);
      if (!isWished && now.numberOfSelections) this.#dialogs.showFreebetGone();
    } else this.#remember(now);
  }

  #remember({ entries, FreebetInstance, Total }: C_TicketApuestas): void {
    if (!FreebetInstance) this.#ownTotal = Total;
    for (const entry of entries)
      if (entry.Amount !== FreebetInstance?.Amount) this.#own.set(keyOf(entry), entry.Amount);
  }

  /** Stakes the whole amount of the free bet, also below the minimum for the customer's own money. */
  #stake(): Step {
    return change(({ FreebetInstance }) => FreebetInstance && changeAmountBet(FreebetInstance.Amount));
  }

  /**
   * Restores the stakes, so that the amount of the free bet is not staked with the customer's own money. The server
   * stores a stake for combined bets even while the slip holds singles and does not show it.
   */
  #giveBack(now: C_TicketApuestas, before: C_TicketApuestas): void {
    // Another free bet may have been added before the request is sent.
    const ask = (send: NonNullable<Step['send']>) =>
      this.#server.ask(change((ticket) => (ticket.hasFreebet ? undefined : send(ticket)), { tries }));
    const total = this.#ownTotal ?? this.#globalVars.licence.leastStake;
    ask(() => changeAmountBet(total));
    if (now.BetType !== betTypes.single) return;
    for (const entry of now.entries) {
      const key = keyOf(entry);
      const own = (before.find(key) ? this.#own.get(key) : entry.Amount) ?? total;
      ask((ticket) => {
        const found = ticket.find(key);
        return found && found.Amount !== own ? setAmountSelection(found, own) : undefined;
      });
    }
  }
}
