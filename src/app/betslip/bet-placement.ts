import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { silently } from '../frame/http/server-request';
import { isStill } from './is-still';
import { SlipTracking } from './slip-tracking';
import { C_TicketApuestas, reviewStatus } from './ticket';
import { closeBet } from './ticket-operations';
import { Step, TicketService } from './ticket.service';
import { TraderReview } from './trader-review';

/** Sends bets, and asks for the answer of the traders when they look at one. */
@Service()
export class BetPlacement {
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #review = inject(TraderReview);
  readonly #tracking = inject(SlipTracking);

  /** The bet that the customer sees, and no other. */
  place(seen: C_TicketApuestas): Step {
    const { customization } = this.#globalVars.user;
    return this.#placing({
      send: (ticket) => (isStill(seen, ticket, customization) ? closeBet(customization) : undefined),
    });
  }

  follow({ OveraskInfo }: C_TicketApuestas): void {
    this.#review.follow(OveraskInfo, () => this.#server.ask(this.#askTraders()));
  }

  /** The same request would take an offer of theirs, which only the customer may do. */
  #askTraders(): Step {
    const { user } = this.#globalVars;
    const waits = ({ OveraskInfo }: C_TicketApuestas) =>
      user.logged && OveraskInfo?.Status === reviewStatus.pending;
    return this.#placing({
      own: true,
      send: (ticket) => (waits(ticket) ? silently(closeBet(user.customization)) : undefined),
    });
  }

  #placing(step: Step): Step {
    return {
      ...step,
      places: true,
      reduce: (answer) => answer.filterConfirmation(),
      after: (now) => {
        if (now.isConfirmed || !now.OveraskInfo) this.#tracking.placement(now);
      },
    };
  }
}
