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

/** How often a stake is given back whose answer is lost. */
const tries = 5;

/** Stakes free bets. One takes the place of the customer's own stake, which comes back when the free bet goes. */
@Service()
export class Freebets {
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #dialogs = inject(SlipDialogs);
  readonly #tracking = inject(TrackingService);

  /** The stakes that the customer last had without the free bet: of each entry, and of the ticket. */
  readonly #own = new Map<string, number>();
  #ownTotal?: number;
  /** The customer has asked for another free bet, or for none. */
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

  /** The free bet is staked as it is, also where the customer's own money has a higher minimum. */
  #stake(): Step {
    return change(({ FreebetInstance }) => FreebetInstance && changeAmountBet(FreebetInstance.Amount));
  }

  /**
   * The amount of the free bet must not stay as a stake of the customer's own money. The server keeps a stake for
   * combined bets even where it doesn't show.
   */
  #giveBack(now: C_TicketApuestas, before: C_TicketApuestas): void {
    // Unless another free bet has come by then.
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
