/*
 * Handles a click on the free bet control in one of three ways: it cancels the free bet that the
 * slip has, offers one to a logged-in customer, or opens the login and offers one afterwards. An
 * offer first asks the server for the free bets, and the reply decides between the dialog to
 * choose one and a notice about verification. All state is read from the ticket and the global
 * variables at the click, so nothing is kept here between two clicks.
 */
import { inject, Service } from '@angular/core';
import { SlipDialogs } from '../../betslip/slip-dialogs';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TicketFacade } from '../../betslip/ticket.facade';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { loadFreeBets } from '../../core/operations/promotions';
import { Prompts } from '../../core/prompts';
import { UserService } from '../../core/user.service';

/** Switches the free bet of the slip on and off. Free bets need a verified phone or identity. */
@Service()
export class FreebetSwitch {
  readonly #dialogs = inject(SlipDialogs);
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #slip = inject(TicketFacade);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);

  toggle(): void {
    const { hasFreebet } = this.#slip.ticket;
    const { rootScope, user } = this.#globalVars;
    this.#tracking.event('checkFreeBetTicket', { description: 'Comprobar Ticket FreeBet' });
    // Reports the state that the customer asks for, so it is sent even if the login or the request
    // then fails.
    this.#tracking.event('FreeBetToogle', { data: { freeBetActivated: !hasFreebet } });
    if (hasFreebet) this.#slip.dispatch({ type: 'TICKET.CANCEL_FREEBET' });
    else if (user.logged) this.#offer();
    else
      rootScope.openLogin(() => {
        // Reads the user again, because `user` above dates from before the login.
        if (this.#globalVars.user.logged) this.#offer();
      });
  }

  #offer(): void {
    this.#users.send(loadFreeBets()).subscribe({
      next: ({ success }) => {
        // Only an explicit false blocks the offer; a reply without `success` opens the dialog.
        if (success === false) void this.#showBlocked();
        else void this.#dialogs.chooseFreebet();
      },
      error: () => this.#events.publish('user:serverfail:soft'),
    });
  }

  async #showBlocked(): Promise<void> {
    const { licenseType, rootScope } = this.#globalVars;
    if (licenseType !== LicenseType.Mexico) return this.#prompts.inform('', 'fbvermobprom');
    if (await this.#prompts.confirm({ message: 'fbfreebets', ok: 'check' }))
      rootScope.gotoPage('DocumentVerificationPage');
  }
}
